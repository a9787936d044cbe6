namespace Worbix.Look;

/// <summary>A flat surface that becomes thick and ivory while it is selected or needs the player's attention.</summary>
public abstract class Selectable : Pressable
{
    /// <summary>True makes the surface ivory, for example when it is the player's turn or a row is selected.</summary>
    public bool IsLive { get; set => Recolour(ref field, value); }

    private protected override bool IsIvory => IsLive || IsOnIvory;

    private protected override float EdgeHeight => IsLive ? Metrics.Edge : 0;
}
