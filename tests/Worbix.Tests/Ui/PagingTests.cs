/*
 * Checks how rows of pages move under swipes, taps, the wheel, the keys and the focus, and which
 * page they settle on. Most tests open a row, send input through the host, let time pass for the
 * movement to end, and compare the reported pages with the row's position. The window is 1080
 * units wide, so with pages of that width, page n rests at -1080 * n. The number of frames given
 * to a drag sets its speed: 3 or 4 make a swipe, 240 a slow drag.
 */
using System.Numerics;
using static Worbix.Engine.Ui;

namespace Worbix.Tests.Ui;

public sealed class PagingTests() : GameTest(1080, 1920)
{
    [Theory]
    [InlineData(1, 1)]
    [InlineData(0, 2)]
    public void A_swift_swipe_passes_no_more_pages_than_allowed(int maxSnapAhead, int least)
    {
        var pages = Pages(count: 6, width: 1080);
        var snapper = pages.Object.Add(new ScrollViewSnapper { maxSnapAhead = maxSnapAhead });
        var dots = new PageIndicatorController();
        dots.Init(6, pages.Content!);
        pages.With(dots);
        // Stays at -1 if the end of the movement is never reported, which the range check below
        // then catches.
        var reached = -1;
        snapper.onMoveToSnapFinished += page => reached = page;
        Host.Frame();

        Host.Drag(new Vector2(500, 0), new Vector2(-500, 0), frames: 4);
        Host.Advance(3);

        // Zero means no limit. The swipe must then pass at least two pages and may go up to 5, the
        // last of six. With a limit of 1 it must land on page 1 exactly.
        Assert.InRange(reached, least, maxSnapAhead == 0 ? 5 : maxSnapAhead);
        Assert.Equal(reached, dots.GetActivePage());
        Assert.Equal(-1080 * reached, pages.Content!.Box.Anchored.X, tolerance: 0.01f);
    }

    [Fact]
    public void An_endless_row_is_full_in_both_directions()
    {
        var row = Pages(count: 8, width: 200);
        row.Object.Add<InfiniteHorizontalScroll>().Init(row, row.Content!.Children);
        Host.Advance(0.1f);
        foreach (var step in new[] { 90f, -90f })
        {
            // Sixty steps of 90 make 5400 units each way, more than three times the 1600 that the
            // eight cells cover. The cells must therefore change ends several times.
            for (var i = 0; i < 60; i++)
            {
                row.Content!.Box.Anchored += new Vector2(step, 0);
                Host.Frame();
                var places = row.Content.Children.Select(cell => cell.Box.WorldCentre.X).Order().ToArray();
                // The window reaches from -540 to 540 and a cell is 200 wide. A centre at 440 or
                // beyond puts the cell's outer edge on or past the window's edge, so no gap shows.
                Assert.True(places[0] <= -440 && places[^1] >= 440, $"from {places[0]} to {places[^1]}");
                Assert.All(places.Zip(places.Skip(1)), pair => Assert.Equal(200, pair.Second - pair.First, tolerance: 0.1f));
            }
        }
    }

    [Fact]
    public void A_pager_turns_by_tap_swipe_and_slow_drag()
    {
        var pages = Pages(count: 3, width: 1080);
        var pager = pages.Object.Add<PagingScrollView>();
        Host.Frame();
        var reached = new List<int>();
        pager.PageChanged += reached.Add;

        Host.Click(pages);
        Host.Advance(0.5f);
        Host.Drag(new Vector2(0, 0), new Vector2(100, 0), frames: 3);
        Host.Advance(0.5f);
        Host.Drag(new Vector2(400, 0), new Vector2(-300, 0), frames: 240);
        Host.Advance(0.5f);
        Host.Drag(new Vector2(0, 0), new Vector2(-100, 0), frames: 240);
        Host.Advance(0.5f);

        // The tap turns to page 1 and the swift drag of only 100 units back to 0. The slow drag of
        // 700 passes the middle of a page and turns to 1. The slow one of 100 doesn't, so the row
        // returns to page 1 and reports it again.
        Assert.Equal([1, 0, 1, 1], reached);
        Assert.Equal(-1080, pages.Content!.Box.Anchored.X, tolerance: 0.01f);
    }

    [Fact]
    public void Pages_turn_by_the_wheel_the_arrow_keys_and_the_dots()
    {
        var pages = new PageRow().Fill();
        var dots = pages.Dots.AlongBottom(60);
        var reached = new List<int>();
        pages.Reached += reached.Add;
        Open(new Area().Fill().With(pages, dots));
        pages.Show([.. Enumerable.Range(0, 6).Select(static _ => new Area())]);
        Host.Advance(1);
        // Drops whatever was reported while the pages were first shown, so that the list holds
        // only turns made by input.
        reached.Clear();

        // On a touchpad, one movement of the hand is many notches. It turns one page, though it takes longer than the page. So does each single notch.
        foreach (var (notch, seconds) in Enumerable.Repeat((-1, 0.05f), 10).Concat([(-1, 1), (1, 1), (-1, 1)]))
        {
            Host.Pointer.Turn(new Vector2(500, 900), new Vector2(0, notch));
            Host.Advance(seconds);
        }
        Host.Keyboard.Press(Key.Right);
        Host.Advance(1);
        PressDots(dots.GetOffset(5));
        // This place lies to the left of the first dot and hits none, so it turns one page back
        // instead of jumping to a dot.
        PressDots(dots.GetOffset(0) - 50);
        Host.Keyboard.Press(Key.Left);
        Host.Keyboard.Release(Key.Left);
        Host.Advance(1);
        // The first single notch follows the ten so closely that it still belongs to their
        // movement, and all eleven turn to page 1. The next two give 0 and 1, the right arrow 2,
        // the last dot 5, the press beside the dots 4 and the left arrow 3.
        Assert.Equal([1, 0, 1, 2, 5, 4, 3], reached);

        pages.TurnToLast();
        Host.Advance(1);
        Assert.Equal(5, pages.Dots.activePage);

        void PressDots(float x)
        {
            var place = dots.Box.WorldCentre + new Vector2(x, 0);
            Host.Drag(place, place, frames: 1);
            Host.Advance(1);
        }
    }

    [Fact]
    public void The_focus_takes_a_row_along_and_leaves_an_endless_one()
    {
        var buttons = Array.ConvertAll(new[] { 0, 1, 2, 3, 4 }, static _ => Kit.Button("", static () => { }));
        var pages = Scroll(Row(0, [.. buttons[..4].Select(static button => button.Sized(1000, 400))])).Fill();
        var snapper = pages.Object.Add(new ScrollViewSnapper { maxSnapAhead = 1 });
        Open(new Area().Fill().With(pages.AlongTop(400), buttons[4].AlongBottom(100)));
        Host.Advance(1);

        PressTab(3);
        // The third Tab focuses the third button, so the row must have moved along to index 2 to
        // show it.
        Assert.Equal(2, snapper.CurrentSnapIndex());

        pages.Object.Add<InfiniteHorizontalScroll>().Init(pages, pages.Content!.Children);
        PressTab(1);
        // The fourth button of the row would be next. Once the row is endless, Tab leaves it for
        // the button below.
        Assert.Same(buttons[4].Object, ((Component)Host.Keyboard.Focus!).Object);

        void PressTab(int times)
        {
            for (var i = 0; i < times; i++)
            {
                Host.Keyboard.Press(Key.Tab);
                Host.Keyboard.Release(Key.Tab);
                Host.Advance(0.1f);
            }
            Host.Advance(1);
        }
    }

    /// <summary>
    /// Opens a row without gaps between its cells, so the distance from one cell to the next equals
    /// the width.
    /// </summary>
    private ScrollView Pages(int count, float width)
    {
        var pages = Scroll(Row(0, [.. Enumerable.Range(0, count).Select(_ => new Area().Sized(width, 400))])).Fill();
        Open(pages);
        return pages;
    }
}
