namespace Worbix.Engine;

/// <summary>What a table shows.</summary>
public interface ITableSource
{
    int RowCount { get; }

    float RowHeight(int row);

    /// <summary>A filled cell for the row, taken with <see cref="TableView.Reuse{T}"/> when there is one to spare.</summary>
    TableCell Cell(TableView table, int row);
}
