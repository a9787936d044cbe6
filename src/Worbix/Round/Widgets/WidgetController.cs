namespace Worbix.Round;

/// <summary>Keeps the widgets of one layout informed. Those that are not shown hear nothing.</summary>
public sealed class WidgetController : BehaviourBase
{
    public required BaseWidgetController[] widgets { get; init; }

    /// <summary>Thirty times a second while the clock runs.</summary>
    public void Tick()
    {
        foreach (var widget in widgets)
        {
            if (widget.IsActiveAndEnabled)
            {
                widget.Tick();
            }
        }
    }

    public void WordFound(string word, int wordScore)
    {
        foreach (var widget in widgets)
        {
            if (widget.IsActiveAndEnabled)
            {
                widget.WordFound(word, wordScore);
            }
        }
    }
}
