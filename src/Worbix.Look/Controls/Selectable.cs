namespace Worbix.Look;

/// <summary>A surface that is flat at rest and turns to thick ivory while something on it waits for the player.</summary>
public abstract class Selectable : Pressable
{
    /// <summary>Ivory: your turn, the selected row.</summary>
    public bool IsLive
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                InkContent();
                Invalidate();
            }
        }
    }

    private protected override bool IsIvory => IsLive || IsOnIvory;

    private protected override float EdgeHeight => IsLive ? Metrics.Edge : 0;
}
