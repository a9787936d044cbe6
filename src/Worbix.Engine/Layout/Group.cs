namespace Worbix.Engine;

/// <summary>Sets how visible a whole subtree is, and whether it reacts to the pointer.</summary>
public sealed class Group : Component
{
    public float Alpha
    {
        get;
        set
        {
            if (Fields.Replace(ref field, value))
            {
                Object.Redraw();
            }
        }
    } = 1;

    /// <summary>False disables all buttons and fields below.</summary>
    public bool IsInteractable
    {
        get;
        set
        {
            if (Fields.Replace(ref field, value))
            {
                foreach (var widget in Object.GetAllInChildren<Widget>())
                {
                    widget.RefreshUse();
                }
            }
        }
    } = true;

    /// <summary>False if a press goes through this subtree to the objects behind it.</summary>
    public bool BlocksPointer { get; set; } = true;
}
