namespace Worbix.Account;

/// <summary>Puts one more row above the rows of a table. It scrolls along with them.</summary>
/// <param name="top">Returns the cell for the row at the top. The function gets the table, because it can reuse one of the table's cells.</param>
internal sealed class TopRow(ITableSource rows, float height, Func<TableView, TableCell> top) : ITableSource
{
    public int RowCount => rows.RowCount + 1;

    public float RowHeight(int row) => row == 0 ? height : rows.RowHeight(row - 1);

    public TableCell Cell(TableView table, int row) => row == 0 ? top(table) : rows.Cell(table, row - 1);
}
