using Worbix.Wire.Games;

namespace Worbix.Ui;

/// <summary>A scrolling list whose rows can be of different kinds. It follows changes: the visible rows are filled again.</summary>
public class RowTable : BehaviourBase, ITableSource
{
    private readonly TableView _table;
    private List<CellDescription> _rows = [];

    public RowTable() => this.With((_table = Engine.Ui.Table(this)).Fill());

    int ITableSource.RowCount => _rows.Count;

    /// <summary>Does nothing if the list no longer exists. So this can be called after waiting for an answer.</summary>
    public void Show(IEnumerable<CellDescription> rows)
    {
        if (this.IsAlive())
        {
            _rows = [.. rows];
            Reload();
        }
    }

    public void Reload() => _table.Reload();

    public TableCell? VisibleCell(int row) => _table.VisibleCell(row);

    public void ScrollTo(int row) => _table.ScrollTo(row);

    /// <returns>False if the list doesn't contain the player.</returns>
    public bool ScrollTo(WorbixUser player)
    {
        var row = _rows.FindIndex(row => row.Player?.userId == player.userId);
        if (row >= 0)
        {
            _table.ScrollTo(row);
        }
        return row >= 0;
    }

    protected override void OnCreated() => this.FollowChanges(Reload);

    float ITableSource.RowHeight(int row) => _rows[row].Height;

    TableCell ITableSource.Cell(TableView table, int row) => _rows[row].Cell(table);
}

/// <param name="Cell">Returns a cell that shows the row. The function gets the table, because it can reuse one of the table's cells.</param>
/// <param name="Player">The player whom the row shows, if any.</param>
public sealed record CellDescription(float Height, Func<TableView, TableCell> Cell, WorbixUser? Player = null)
{
    /// <summary>Stands for rows that the server hasn't sent yet.</summary>
    public static CellDescription Awaited { get; } = Of(NobodyCell.Height, static () => new AwaitedCell());

    /// <summary>Explains in an empty list of players why it is empty. The parameters are keys of translated texts.</summary>
    public static CellDescription Nobody(string tiles, string title, string note) =>
        Of(NobodyCell.Height, static () => new NobodyCell(), cell => cell.Show(tiles, title, note));

    /// <summary>The rows below a title. Without rows, there is no title.</summary>
    public static IEnumerable<CellDescription> Section(string title, IEnumerable<CellDescription> rows) => rows.Any() ? rows.Prepend(Title(title)) : [];

    public static CellDescription Title(string key) =>
        Of(92, static () => new HeaderCellController(), header => header.SetTitle(key, headerColourSprite: null, hasClearAllGames: false));

    public static CellDescription Of<T>(float height, Func<T> create, Action<T>? fill = null) where T : TableCell => new(height, table =>
    {
        var cell = table.Reuse<T>() ?? create();
        fill?.Invoke(cell);
        return cell;
    });

    private sealed class AwaitedCell : TableCell
    {
        public AwaitedCell() => this.With(Kit.Loading().Centred(320, 110));
    }

    private sealed class NobodyCell : TableCell
    {
        public const float Height = 400;

        private Area? _content;

        public void Show(string tiles, string title, string note)
        {
            _content?.Object.Destroy();
            _content = Kit.EmptyState(Localize(tiles), Localize(title), Localize(note));
            this.With(_content.AlongTop(208, 120));
        }
    }
}
