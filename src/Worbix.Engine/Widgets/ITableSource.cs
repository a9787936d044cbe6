namespace Worbix.Engine;

/// <summary>The rows of a table.</summary>
public interface ITableSource
{
    int RowCount { get; }

    float RowHeight(int row);

    /// <summary>A filled cell for the row. <see cref="TableView.Reuse{T}"/> may have an old cell to fill.</summary>
    TableCell Cell(TableView table, int row);
}
