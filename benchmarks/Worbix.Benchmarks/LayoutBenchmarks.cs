/*
 * Measures what the host does in a frame after a small change to a list or a table; nothing is
 * drawn here. Build puts both into the same layer, so each benchmark's frame has the two of them
 * in it, whichever one changes. The benchmarks share one host and the counter _turn, which gives
 * each call a new text, place or position.
 */
using BenchmarkDotNet.Attributes;
using Worbix.Engine;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Benchmarks;

/// <summary>Measures a frame before its drawing: 200 list rows in a scroll view, or a table of 10,000.</summary>
[MemoryDiagnoser]
public class LayoutBenchmarks
{
    /// <summary>
    /// Made beforehand, so that the time and memory for building the texts don't count.
    /// </summary>
    private readonly string[] _points = [.. Enumerable.Range(0, 100).Select(i => $"{i} points")];
    private HeadlessHost _host = null!;
    private PlainLabel _note = null!;
    private ScrollView _list = null!;
    private TableView _table = null!;
    private int _turn;

    [GlobalSetup]
    public void Build()
    {
        _host = new HeadlessHost();
        _note = Note("0 points");
        // The query makes new rows whenever it is run through. ToArray below does so just once,
        // which puts _note into a single row, the one at index 100.
        var rows = Enumerable.Range(0, 200).Select(i => ListRow(null, Name($"Player {i}"), i == 100 ? _note : Note("Online"), Chevron()));
        _list = Scroll(Column(12, rows.ToArray<Component>())).Fill();
        _table = new TableView { Source = new Rows() }.Fill();
        _host.Scenes.Active.Add(new Layer()).With(_table, _list);
        _host.Advance(0.5f);
    }

    [GlobalCleanup]
    public void Close() => _host.Dispose();

    [Benchmark]
    public void OneTextChanges()
    {
        _note.Text = _points[++_turn % _points.Length];
        _host.Frame();
    }

    [Benchmark]
    public void PointerMoves()
    {
        // Stays within x from 200 to 249 and y from 400 to 699.
        _host.Pointer.Move(new(200 + ++_turn % 50, 400 + _turn % 300));
        _host.Frame();
    }

    [Benchmark]
    public void ListScrolls()
    {
        _list.NormalisedPosition = new(0, ++_turn % 1000 / 1000f);
        _host.Frame();
    }

    [Benchmark]
    public void TableScrolls()
    {
        // Goes on by 3 rows a call and returns to row 0 after row 8,997, below the table's 10,000.
        _table.ScrollTo(++_turn * 3 % 9_000);
        _host.Frame();
    }

    private sealed class Rows : ITableSource
    {
        public int RowCount => 10_000;

        public float RowHeight(int row) => 140;

        /// <summary>
        /// A cell is made only when the table has none to reuse.
        /// </summary>
        public TableCell Cell(TableView table, int row) => table.Reuse<RowCell>() ?? new RowCell();
    }

    private sealed class RowCell : TableCell
    {
        public RowCell() => Object.AddChild(ListRow(null, Name("Player"), Note("Online"), Chevron()).Fill());
    }
}
