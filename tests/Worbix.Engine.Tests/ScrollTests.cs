/*
 * Drives scroll views and tables through a test host with pointer, wheel and keys, then compares
 * content positions, clicks and cell counts. The tests put a view in the layer that the
 * constructor adds to the active scene and run a frame before they read boxes. Input is queued
 * first and then played out by a frame or a stretch of time. World coordinates start at the centre
 * of the screen and grow upwards. Content that has scrolled towards its end has a positive
 * vertical or a negative horizontal position.
 */
using System.Numerics;
using static Worbix.Engine.Ui;

namespace Worbix.Engine.Tests;

public sealed class ScrollTests : EngineTest
{
    private readonly Layer _layer;

    public ScrollTests() => _layer = Host.Scenes.Active.Add(new Layer());

    [Fact]
    public void A_flick_glides_on_and_a_list_pulled_too_far_comes_back()
    {
        // The rows are 200 high, so the content is 10,000 units tall and the flick below stays far
        // from its end.
        var scroll = List(rows: 50);
        // A normalised position of 1 is the top of the content and 0 the bottom.
        Assert.Equal(1, scroll.NormalisedPosition.Y);

        Host.Drag(Vector2.Zero, new Vector2(0, 300), frames: 5);
        var released = scroll.Content!.Box.Anchored.Y;
        // The content follows the finger's 300 units. The range leaves room for what the release
        // itself adds.
        Assert.InRange(released, 280, 400);
        Host.Advance(0.5f);
        Assert.True(scroll.Content.Box.Anchored.Y > released + 100);

        // Back to the top, so that pulling down has nothing left to reveal.
        scroll.NormalisedPosition = Vector2.One;
        Host.Pointer.Press(Host.Screen.WorldToPixel(Vector2.Zero));
        Host.Pointer.Move(Host.Screen.WorldToPixel(new Vector2(0, -300)));
        Host.Frame();
        // The finger went down 300 units, but the content follows by 250 at most: beyond its edge,
        // a list gives way less than the finger moves.
        Assert.InRange(scroll.Content.Box.Anchored.Y, -250, -50);

        Host.Pointer.Release(Host.Screen.WorldToPixel(new Vector2(0, -300)));
        Host.Advance(2);
        Assert.Equal(0, scroll.Content.Box.Anchored.Y, tolerance: 0.01f);
        // The velocity has to be exactly zero, not merely small, or the list would never count as
        // resting.
        Assert.Equal(Vector2.Zero, scroll.Velocity);
    }

    [Fact]
    public void A_press_on_a_moving_list_holds_it_and_clicks_nothing()
    {
        var clicks = 0;
        var scroll = Scroll(Column(0, Enumerable.Range(0, 50).Select(_ => new Area().Sized(height: 100).OnClick(() => clicks++)).ToArray<Component>())).Fill();
        _layer.With(scroll);
        Host.Frame();

        Host.Drag(Vector2.Zero, new Vector2(0, 300), frames: 5);
        // Long enough to get past the release, short enough that the list is still gliding when
        // the next press comes.
        Host.Advance(0.2f);
        // A quick finger comes and leaves within a frame.
        Host.Pointer.Press(Host.Screen.WorldToPixel(Vector2.Zero));
        Host.Pointer.Release(Host.Screen.WorldToPixel(Vector2.Zero));
        Host.Pointer.Leave();
        Host.Frame();
        // The position is read after the frame that handled the press. Half a second later it must
        // be the same, which shows that the glide has ended and not just paused.
        var held = scroll.Content!.Box.Anchored;
        Host.Advance(0.5f);
        Assert.Equal((0, held), (clicks, scroll.Content.Box.Anchored));

        // The list now rests, so the same kind of press does count. This shows that the zero above
        // came from the movement and not from areas that can't be clicked.
        Host.Click(scroll);
        Assert.Equal(1, clicks);

        Host.Pointer.Turn(Host.Screen.WorldToPixel(Vector2.Zero), new Vector2(0, -1));
        Host.Advance(0.2f);
        // A drag that ends where it starts is a press and release in place. So soon after a turn
        // of the wheel, it must not click either.
        Host.Drag(new Vector2(20, 0), new Vector2(20, 0), frames: 1);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void The_wheel_goes_to_the_view_that_can_move_its_way()
    {
        // Nine areas of 300 make the strip 2700 wide but no taller than its view, so it can only
        // move sideways. The list around it can only move up and down.
        var strip = Scroll(Row(0, Enumerable.Range(0, 9).Select(_ => new Area().Sized(300, 200)).ToArray<Component>())).Sized(height: 200);
        var list = Scroll(Column(0, [strip, .. Enumerable.Range(0, 20).Select(_ => new Area().Sized(height: 200))])).Fill();
        _layer.With(list);
        Host.Frame();

        Host.Pointer.Turn(Host.Screen.WorldToPixel(strip.Box.WorldCentre), new Vector2(0, -1));
        Host.Frame();
        // One notch is 120 units. The strip lies under the pointer but can't move vertically, so
        // the list takes the turn.
        Assert.Equal((0, 120), (strip.Content!.Box.Anchored.X, list.Content!.Box.Anchored.Y));

        // The list has moved up by 120, which puts the strip's centre at 980, above the screen's
        // top edge at 960. Aiming 50 lower, at 930, hits the part that still shows.
        Host.Pointer.Turn(Host.Screen.WorldToPixel(strip.Box.WorldCentre - new Vector2(0, 50)), new Vector2(-1, 0));
        Host.Frame();
        Assert.Equal((-120, 120), (strip.Content.Box.Anchored.X, list.Content.Box.Anchored.Y));

        // The arrow keys scroll the strip and the list, even if the pointer is elsewhere.
        Host.Pointer.Move(new Vector2(-1000, -1000));
        // A key moves as far as a notch: Up takes the list from 120 back to 0, and Right takes the
        // strip from -120 to -240.
        Host.Keyboard.Press(Key.Up);
        Host.Frame();
        Host.Keyboard.Press(Key.Right);
        Host.Frame();
        Assert.Equal((-240, 0), (strip.Content.Box.Anchored.X, list.Content.Box.Anchored.Y));
        Host.Keyboard.Press(Key.End);
        Host.Frame();
        Assert.Equal((-240, 0), (strip.Content.Box.Anchored.X, list.NormalisedPosition.Y));
    }

    [Fact]
    public void A_list_shorter_than_its_view_stays_at_the_top_and_a_press_that_slips_still_clicks()
    {
        var clicks = 0;
        // Two rows are 400 units, far less than the view, so neither the wheel nor the drag below
        // may move them.
        var scroll = List(rows: 2);
        var row = scroll.Object.GetInChildren<Button>()!;
        row.Clicked += () => clicks++;

        Host.Pointer.Turn(Host.Screen.WorldToPixel(Vector2.Zero), new Vector2(0, -3));
        Host.Advance(0.5f);
        // A slip of 30 units, within the row's height of 200, still has to count as a click.
        Host.Drag(row.Box.WorldCentre, row.Box.WorldCentre - new Vector2(0, 30));

        Assert.Equal((1, 0), (clicks, scroll.Content!.Box.Anchored.Y));
    }

    [Fact]
    public void A_long_table_holds_only_the_cells_one_sees_and_uses_them_again()
    {
        var source = new Numbers { RowCount = 10_000 };
        var table = new TableView { Source = source }.Fill();
        _layer.With(table);
        Host.Frame();

        // Every second row is 200 units high, the others 100. 14 rows cover the screen's height of 1920 units.
        Assert.Equal(14, source.Made);
        // The screen's top is at 960. Row 0 takes 100 units, and the centre of row 1 lies another
        // 100 below that.
        Assert.Equal(960 - 100 - 100, table.VisibleCell(1)!.Box.WorldCentre.Y);

        for (var i = 0; i < 200; i++)
        {
            Host.Pointer.Turn(Host.Screen.WorldToPixel(Vector2.Zero), new Vector2(0, -1));
            Host.Frame();
        }
        // 200 notches of 120 are 24,000 units. Rows average 150, so row 160 starts exactly there.
        Assert.Equal(120 * 200 / 150, table.FirstVisibleRow);
        Assert.Equal("160", ((Numbers.Cell)table.VisibleCell(160)!).Text);
        Assert.Null(table.VisibleCell(0));

        // After scrolling up a little, the cells are still in the order of their rows. The Tab key needs this order.
        table.ScrollTo(150);
        // No frame runs between scrolling and reading, so ScrollTo has to place the cells itself.
        var rows = table.Object.GetAllInChildren<TableCell>().Select(cell => cell.Row).ToArray();
        Assert.Equal(Enumerable.Range(150, rows.Length), rows);

        table.ScrollTo(9_999);
        Assert.NotNull(table.VisibleCell(9_999));
        // At most 15 rows can show at once, when a sliver of a 200 unit row is left at the top.
        // One cell beyond the first 14 is therefore allowed, however far the table scrolls.
        Assert.InRange(source.Made, 14, 15);
        Assert.InRange(CellsOf(table), 13, 15);

        // The table stands at its far end when nearly all rows vanish, so reloading must also
        // bring the position back into range.
        source.RowCount = 3;
        table.Reload();
        Host.Frame();
        Assert.Equal(0, table.FirstVisibleRow);
        Assert.Equal(3, CellsOf(table));
    }

    [Fact]
    public void Rows_keep_their_cells_when_heights_or_contents_change()
    {
        var source = new Numbers { RowCount = 10 };
        var table = new TableView { Source = source }.Fill();
        _layer.With(table);
        Host.Frame();
        var (first, third) = (table.VisibleCell(0), table.VisibleCell(2));

        source.Extra = 50;
        table.RowHeightsChanged();

        Assert.Same(first, table.VisibleCell(0));
        Assert.Same(third, table.VisibleCell(2));
        // With 50 more each, rows 0 and 1 are 150 and 250 high, so row 2 starts 400 below the top
        // instead of 300.
        Assert.Equal(-400, third!.Box.Anchored.Y);

        table.Reload();
        Assert.Same(first, table.VisibleCell(0));
        Assert.Same(third, table.VisibleCell(2));
    }

    [Fact]
    public void Resting_hovering_and_scrolling_allocate_nothing()
    {
        var scroll = List(rows: 50);
        // A first drag gets one-time allocations out of the way before the counting starts.
        Host.Drag(new Vector2(0, -500), new Vector2(0, 500), frames: 60);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Host.Advance(1);
        var rest = GC.GetAllocatedBytesForCurrentThread();
        Host.Drag(new Vector2(0, 500), new Vector2(0, -500), frames: 60);
        Host.Advance(1);
        var end = GC.GetAllocatedBytesForCurrentThread();

        // The counter covers this thread only, and all three readings are taken before the
        // assertion, whose own allocations are thus left out.
        Assert.Equal((0, 0), (rest - before, end - rest));
        Assert.InRange(scroll.NormalisedPosition.Y, 0.5f, 1);
    }

    private static int CellsOf(TableView table) => table.Object.GetAllInChildren<TableCell>().Count();

    /// <summary>
    /// Adds a list of 200 unit high buttons that fills the screen, and runs one frame before
    /// handing it over.
    /// </summary>
    private ScrollView List(int rows)
    {
        var scroll = Scroll(Column(0, Enumerable.Range(0, rows).Select(_ => new Button().Sized(height: 200)).ToArray<Component>())).Fill();
        _layer.With(scroll);
        Host.Frame();
        return scroll;
    }

    private sealed class Numbers : ITableSource
    {
        /// <summary>
        /// Counts the cells created, not those handed out, so it stays low as long as the table
        /// gives old cells back.
        /// </summary>
        public int Made { get; private set; }

        public float Extra { get; set; }

        public int RowCount { get; set; }

        public float RowHeight(int row) => (row % 2 == 0 ? 100 : 200) + Extra;

        TableCell ITableSource.Cell(TableView table, int row)
        {
            // Null means that the table has no spare cell, and only then is a new one made.
            var cell = table.Reuse<Cell>();
            if (cell is null)
            {
                cell = new Cell();
                Made++;
            }
            // A reused cell still carries the text of its former row, so the text is set in both
            // cases.
            cell.Text = $"{row}";
            return cell;
        }

        public sealed class Cell : TableCell
        {
            public string Text { get; set; } = "";
        }
    }
}
