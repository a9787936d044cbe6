namespace Worbix.Engine;

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>True if a click on the chosen toggle switches it off.</summary>
    public bool AllowsNone { get; set; }

    public Toggle? Selected { get; internal set; }

    internal void Select(Toggle toggle, bool isSilent)
    {
        var before = Selected;
        Selected = toggle;
        if (before != toggle)
        {
            before?.Turn(false, isSilent);
        }
    }
}
