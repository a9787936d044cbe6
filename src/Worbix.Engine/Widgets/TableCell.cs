namespace Worbix.Engine;

/// <summary>The object that shows a row. It is used again for other rows of the same kind.</summary>
public abstract class TableCell : Component
{
    /// <summary>A row can only use the cell of another row if both cells have the same identifier.</summary>
    public virtual string ReuseIdentifier => GetType().Name;

    public int Row { get; internal set; } = -1;
}
