namespace Worbix.Engine;

/// <summary>The object that shows a row. It is used again for other rows of the same kind.</summary>
public abstract class TableCell : Component
{
    /// <summary>Cells with the same identifier can be used for the same rows.</summary>
    public virtual string ReuseIdentifier => GetType().Name;

    public int Row { get; internal set; } = -1;
}
