namespace Worbix.Engine;

public interface ITableSource
{
    int RowCount { get; }

    float RowHeight(int row);

    /// <summary>Returns a cell that shows this row. <see cref="TableView.Reuse{T}"/> gives cells of rows that are no longer visible.</summary>
    TableCell Cell(TableView table, int row);
}
