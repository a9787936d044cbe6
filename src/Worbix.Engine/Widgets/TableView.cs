using System.Numerics;

namespace Worbix.Engine;

/// <summary>A scrolling list of any length. It only has cells for the visible rows.</summary>
public sealed class TableView : Component
{
    private readonly Area _rows = new Area().AlongTop(0);
    private readonly List<TableCell> _cells = [];
    private readonly List<TableCell> _spare = [];

    /// <summary>Where each row begins, from the top. The last entry is the end of the last row.</summary>
    private float[] _tops = [0];

    private bool _isOutdated;

    public TableView()
    {
        Scroll.Fill();
        Scroll.Content = _rows.Object;
        Scroll.Scrolled += _ => ShowRows();
    }

    /// <summary>The source of the rows. A new source is shown in the next frame, or at once after <see cref="Reload"/>.</summary>
    public ITableSource? Source
    {
        get;
        set
        {
            field = value;
            _isOutdated = true;
        }
    }

    public ScrollView Scroll { get; } = new();

    /// <summary>True for lists that grow at their end, such as a chat. If the view becomes shorter, a visible last row stays visible.</summary>
    public bool HoldsEnd { get; set; }

    public int FirstVisibleRow => RowAt(_rows.Box.Anchored.Y);

    public TableCell? VisibleCell(int row)
    {
        for (var i = 0; i < _cells.Count; i++)
        {
            if (_cells[i].Row == row)
            {
                return _cells[i];
            }
        }
        return null;
    }

    /// <summary>Returns a cell that isn't visible any more, or null if a new cell must be created.</summary>
    public T? Reuse<T>(string? identifier = null) where T : TableCell
    {
        for (var i = _spare.Count - 1; i >= 0; i--)
        {
            if (_spare[i] is T cell && cell.IsAlive() && (identifier is null || cell.ReuseIdentifier == identifier))
            {
                _spare.RemoveAt(i);
                return cell;
            }
        }
        return null;
    }

    /// <summary>Asks the source for all rows again. The list keeps its scroll position, if it is still long enough.</summary>
    public void Reload()
    {
        _isOutdated = false;
        // Each row must get the same cell as before, because the player may be pressing a cell right now. Rows take their cells from the end of the
        // spare cells, so the cell of the first row must come last.
        _cells.Sort(static (one, other) => other.Row.CompareTo(one.Row));
        for (var i = 0; i < _cells.Count; i++)
        {
            Spare(_cells[i]);
        }
        _cells.Clear();
        RowHeightsChanged();
    }

    /// <summary>Reads all heights from the source again, and keeps the cells.</summary>
    public void RowHeightsChanged()
    {
        ReadHeights();
        Attach();
        Host.Current.Layout.RunNow(Object);
        for (var i = 0; i < _cells.Count; i++)
        {
            Place(_cells[i]);
        }
        MoveTo(_rows.Box.Anchored.Y);
    }

    /// <summary>Puts the row at the top, or as near as the list's end allows.</summary>
    public void ScrollTo(int row)
    {
        Scroll.Velocity = Vector2.Zero;
        MoveTo(_tops[Math.Clamp(row, 0, _tops.Length - 1)]);
    }

    protected internal override void OnCreated() => Attach();

    protected internal override void OnResized()
    {
        // If the last row was visible before the change of height, it stays visible. The cells aren't updated yet, so they show whether it was.
        if (HoldsEnd && VisibleCell(_tops.Length - 2) is not null)
        {
            MoveTo(_tops[^1]);
        }
        else
        {
            ShowRows();
        }
    }

    protected internal override void OnLateUpdate()
    {
        if (_isOutdated)
        {
            Reload();
        }
    }

    private void Attach()
    {
        if (Scroll.Object.Parent is null)
        {
            Scroll.Object.SetParent(Object);
        }
    }

    private void ReadHeights()
    {
        var count = Source?.RowCount ?? 0;
        if (_tops.Length != count + 1)
        {
            _tops = new float[count + 1];
        }
        var end = 0d;
        for (var row = 0; row < count; row++)
        {
            end += Source!.RowHeight(row);
            _tops[row + 1] = (float)end;
        }
        _rows.Box.ExtraSize = new Vector2(0, _tops[^1]);
    }

    private void MoveTo(float top)
    {
        _rows.Box.Anchored = new Vector2(0, Math.Clamp(top, 0, MathF.Max(0, _tops[^1] - Box.Height)));
        ShowRows();
    }

    private int RowAt(float top)
    {
        var found = Array.BinarySearch(_tops, top);
        return Math.Clamp(found >= 0 ? found : ~found - 1, 0, Math.Max(0, _tops.Length - 2));
    }

    private void ShowRows()
    {
        var top = _rows.Box.Anchored.Y;
        var bottom = top + Box.Height;
        var first = RowAt(top);
        for (var i = _cells.Count - 1; i >= 0; i--)
        {
            var row = _cells[i].Row;
            if (!_cells[i].IsAlive() || row < first || row >= _tops.Length - 1 || _tops[row] >= bottom)
            {
                Spare(_cells[i]);
                _cells.RemoveAt(i);
            }
        }
        var isNew = false;
        for (var row = first; row < _tops.Length - 1 && _tops[row] < bottom; row++)
        {
            if (VisibleCell(row) is null)
            {
                Show(row);
                isNew = true;
            }
        }
        // The Tab key follows the order of the tree. So the cells get the same order as their rows.
        for (var row = first; isNew && VisibleCell(row) is { } cell; row++)
        {
            cell.Object.MoveToFront();
        }
        // Hides the cells that no row has used again.
        for (var i = 0; i < _spare.Count; i++)
        {
            _spare[i].SetActive(false);
        }
    }

    private void Show(int row)
    {
        try
        {
            var cell = Source!.Cell(this, row);
            cell.Row = row;
            _cells.Add(cell);
            cell.Object.SetParent(_rows.Object);
            Place(cell);
            cell.SetActive(true);
        }
        catch (Exception exception)
        {
            Guard.Report(exception, this);
        }
    }

    private void Place(TableCell cell)
    {
        if (cell.Row < _tops.Length - 1)
        {
            cell.AlongTop(_tops[cell.Row + 1] - _tops[cell.Row], _tops[cell.Row]);
        }
    }

    private void Spare(TableCell cell)
    {
        cell.Row = -1;
        if (cell.IsAlive())
        {
            _spare.Add(cell);
        }
    }
}
