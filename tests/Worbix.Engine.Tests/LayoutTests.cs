/*
 * Checks the sizes and places that rows, columns, grids, fitted and stretched boxes get. Each test
 * hangs a tree under the shared layer, lets Host.Frame or a forced pass lay it out, and then reads
 * the boxes. The screen is 1080 by 1920 units with the origin in its middle and y pointing up, so
 * the upper left corner is at -540, 960. Words has a size that is easily worked out by hand from
 * its number of letters.
 */
using System.Numerics;
using static Worbix.Engine.Ui;

namespace Worbix.Engine.Tests;

public sealed class LayoutTests : EngineTest
{
    private readonly Layer _layer;

    public LayoutTests() => _layer = Host.Scenes.Active.Add(new Layer());

    [Fact]
    public void Nested_rows_and_columns_share_out_the_room_and_grow_with_wrapped_text()
    {
        var picture = new Area().Sized(80, 40);
        var title = new Words("a title of thirty five letters wraps");
        var score = new Words("12");
        var row = Row(20, picture, Column(10, title, new Words("below")).Grow(), score);
        row.Padding = new Insets(10);
        var footer = new Area().Sized(height: 50);
        var list = Column(5, row, footer);
        list.Object.Add(new FitContent());
        // Puts the pivot in the upper left corner, so that the list grows downwards from the top
        // of the screen when FitContent replaces its height of 1.
        list.Box.Pivot = new Vector2(0, 1);
        _layer.With(list.At(0, 0, 360, 1));

        Host.Frame();

        // The row is 360 units wide. Padding, gaps, the picture and the score leave 200 units for the title. Its 36 letters of 10 units need two
        // lines.
        Assert.Equal(200, title.Box.Width, tolerance: 0.1f);
        Assert.Equal(40, title.Box.Height);
        // The row stretches its children: the score needs 20 units but gets the 70 of the column
        // beside it (40 + 10 + 20). Padding makes that 90 for the row, and the gap of 5 and the
        // footer of 50 make 145 for the list.
        Assert.Equal(new Vector2(20, 70), score.Box.Size);
        Assert.Equal(new Vector2(360, 90), row.Box.Size);
        Assert.Equal(new Vector2(360, 145), list.Box.Size);
        Assert.Equal(new Vector2(-540 + 10 + 40, 960 - 45), picture.Box.WorldCentre);
        // The world position is the middle of the footer, so half its height leads to its lower
        // edge, which is also that of the list.
        Assert.Equal(960 - 145, footer.Box.World.Y - 25);

        // Five letters fit on one line. That takes 20 units off the title and, through column and
        // row, off the list.
        title.Text = "short";
        Host.Frame();
        Assert.Equal(145 - 20, list.Box.Height);
    }

    [Fact]
    public void Too_little_room_narrows_texts_but_not_what_has_a_smallest_size()
    {
        // Icon and text would like 100 + 300 units but get 250. The whole shortage falls on the
        // text, as only the icon has a fixed size.
        var (icon, text) = (new Area().Sized(100, 100), new Words("thirty letters of running text"));
        _layer.With(Row(0, icon, text).At(0, 0, 250, 100));

        Host.Frame();

        Assert.Equal(100, icon.Box.Width);
        Assert.Equal(150, text.Box.Width, tolerance: 0.1f);
    }

    [Fact]
    public void Inactive_and_ignored_children_take_no_room_and_a_group_switched_off_leaves_its_children()
    {
        var parts = Enumerable.Range(0, 4).Select(_ => new Area().Sized(100, 100)).ToArray();
        parts[1].SetActive(false);
        parts[2].Get<LayoutItem>()!.IsIgnored = true;
        var row = Row(10, parts).At(0, 0, 1000, 100);
        _layer.With(row);
        Host.Frame();
        // Only the first and the last part count, so they are neighbours: 100 units and a gap of
        // 10.
        Assert.Equal(110, parts[3].Box.World.X - parts[0].Box.World.X);

        parts[1].SetActive(true);
        Host.Frame();
        Assert.Equal(220, parts[3].Box.World.X - parts[0].Box.World.X);

        row.IsEnabled = false;
        parts[0].SetActive(false);
        Host.Frame();
        Assert.Equal(110, parts[3].Box.World.X - parts[1].Box.World.X);
    }

    /// <summary>
    /// Without a number of columns, as many as fit are used: four cells take 4 * 100 + 3 * 20 = 460
    /// of 470 units. Seven cells then make two rows, 2 * 60 + 30 = 150, or four rows with two
    /// columns, 4 * 60 + 3 * 30 = 330.
    /// </summary>
    [Theory]
    [InlineData(0, 4, 150)]
    [InlineData(2, 2, 330)]
    public void A_grid_fills_rows_of_cells_and_fits_its_height(int columns, int expectedColumns, float expectedHeight)
    {
        var cells = Enumerable.Range(0, 7).Select(_ => new Area()).ToArray();
        var grid = new Grid { CellSize = new(100, 60), Gap = new(20, 30), Columns = columns }.With(cells).At(0, 0, 470, 0);
        _layer.With(Column(0, grid).At(0, 0, 470, 1000));

        Host.Frame();

        Assert.Equal(expectedHeight, grid.Box.Height);
        // The cell with this index is the first of the second row, so it lies one cell and one
        // gap, 60 + 30, below the first.
        Assert.Equal(cells[0].Box.World - new Vector2(0, 90), cells[expectedColumns].Box.World);
    }

    [Fact]
    public void A_forced_pass_gives_right_sizes_at_once_also_under_inactive_parents()
    {
        var text = new Words("hello");
        var bubble = Column(0, text);
        bubble.Padding = new Insets(10);
        bubble.Object.Add(new FitContent { Width = true });
        _layer.With(new Area().Fill().With(bubble).Hidden());
        Host.Frame();

        text.Text = "hello there";
        // No frame runs between the new text and the check, so the size of 11 * 10 + 20 by 20 + 20
        // can only come from this call.
        Host.Layout.RunNow(bubble.Object);

        Assert.Equal(new Vector2(130, 40), bubble.Box.Size);
    }

    [Fact]
    public void A_new_window_size_reaches_stretched_boxes_and_is_reported_once()
    {
        var sizes = new List<Vector2>();
        _layer.With(new Area().Fill(bottom: 100).With(new Sized(sizes).Fill()));
        Host.Frame();
        // A second frame without a change must not report the size again. The same holds for the
        // pair after the resize.
        Host.Frame();

        // The width stays 1080 units whatever the window, so 540 by 1200 pixels are 2400 units
        // high, less the 100 that are left free at the bottom.
        Host.Screen.Resize(540, 1200);
        Host.Frame();
        Host.Frame();

        Assert.Equal([new Vector2(1080, 1820), new Vector2(1080, 2300)], sizes);
    }

    /// <summary>A text whose letters are 10 units wide and 20 units high.</summary>
    private sealed class Words(string text) : Component, IMeasured
    {
        public string Text
        {
            get;
            set
            {
                field = value;
                // A text that is set later may need another size. The initial text goes straight
                // into the field and doesn't pass through here.
                Box.InvalidateLayout();
            }
        } = text;

        public float PreferredWidth => Text.Length * 10;

        /// <summary>
        /// Counts full and begun lines: 360 units of text in a width of 200 are 1.8, so two lines
        /// or 40 units.
        /// </summary>
        public float PreferredHeight(float width) => MathF.Ceiling(PreferredWidth / width) * 20;
    }

    private sealed class Sized(List<Vector2> sizes) : Component
    {
        protected internal override void OnResized() => sizes.Add(Box.Size);
    }
}
