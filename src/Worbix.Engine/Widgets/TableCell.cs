namespace Worbix.Engine;

/// <summary>The object that shows a row. It is used again for other rows of the same kind.</summary>
public abstract class TableCell : Component
{
    /// <summary>Names the kind of cell. A row can only use an old cell of its own kind.</summary>
    public virtual string ReuseIdentifier => GetType().Name;

    public int Row { get; internal set; } = -1;
}
