namespace Worbix.Engine;

/// <summary>What a table shows.</summary>
public interface ITableSource
{
    int RowCount { get; }

    float RowHeight(int row);

    /// <summary>A filled cell for the row, taken with <see cref="TableView.Reuse{T}"/> when there is one to spare.</summary>
    TableCell Cell(TableView table, int row);
}

/// <summary>A row's object, used again for other rows of the same kind.</summary>
public abstract class TableCell : Component
{
    /// <summary>Cells with the same identifier can stand in for each other.</summary>
    public virtual string ReuseIdentifier => GetType().Name;

    public int Row { get; internal set; } = -1;
}

/// <summary>A scrolling list of any length that only holds the cells one can see.</summary>
public sealed class TableView : Component
{
    public ITableSource? Source { get; set; }

    public ScrollView Scroll { get; } = new();

    /// <summary>A cell that scrolled out of view, or null when a new one has to be made.</summary>
    public T? Reuse<T>(string? identifier = null) where T : TableCell => null;

    public void Reload()
    {
    }

    /// <summary>Keeps all cells and asks for the heights again.</summary>
    public void RowHeightsChanged()
    {
    }

    public void ScrollTo(int row)
    {
    }

    public int FirstVisibleRow => 0;

    public TableCell? VisibleCell(int row) => null;
}
