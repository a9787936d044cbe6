namespace Worbix.Engine;

/// <summary>A row's object, used again for other rows of the same kind.</summary>
public abstract class TableCell : Component
{
    /// <summary>Cells with the same identifier can stand in for each other.</summary>
    public virtual string ReuseIdentifier => GetType().Name;

    public int Row { get; internal set; } = -1;
}
