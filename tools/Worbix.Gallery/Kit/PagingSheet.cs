/*
 * Builds a strip of five snapping pages with dots and a ring of eight cells that repeats. The
 * scroll views come first, then the behaviours on their objects, because the dots and the ring are
 * initialised with content that must already exist. Both strips are moved shortly afterwards to
 * show them away from their start.
 */
namespace Worbix.Gallery;

/// <summary>Pages to swipe through, with their dots, and a row that continues with its first entry after the last one.</summary>
internal static class PagingSheet
{
    [Gallery("Pages")]
    public static Component Build()
    {
        var pages = Scroll(Row(0, [.. Enumerable.Range(1, 5).Select(Page)])).AlongTop(700, 120);
        pages.Object.Add<ResponsivePagingResolutionScaler>();
        pages.Object.Add(new ScrollViewSnapper { maxSnapAhead = 1 });
        var dots = new PageIndicatorController().AlongTop(60, 840);
        // The 5 must equal the number of pages made above.
        dots.Init(5, pages.Content!);

        var ring = Scroll(Row(24, [.. Enumerable.Range(0, 8).Select(Cell)])).AlongTop(240, 1100);
        ring.Object.Add(new ScrollViewSnapper());
        ring.Object.Add<InfiniteHorizontalScroll>().Init(ring, ring.Content!.Children);
        // The offsets wait 0.1 seconds so that they are set after the screen has been assembled,
        // not while it is being built.
        pages.Invoke(() =>
        {
            pages.Content!.Box.Anchored = new(-900, 0);
            ring.Content.Box.Anchored = new(300, 0);
        }, 0.1f);
        return Screen(pages, dots, Section("FOR EVER").AlongTop(52, 1020, Metrics.Margin), ring);
    }

    /// <summary>
    /// The row has no gap, so the margin on both sides of the card is what separates two
    /// neighbouring pages.
    /// </summary>
    private static Area Page(int number) => Area(Card(
        Tiles("PAGE", 120, 14).AlongTop(160, 150),
        Heading($"Page {number}").AlongTop(80, 380, Metrics.Margin),
        Note("Swipe to go on", Alignment.Centre).AlongTop(60, 470, Metrics.Margin)).Fill(Metrics.Margin, 0, Metrics.Margin, 0));

    private static Card Cell(int character) => Card(Avatar(character).Centred(150, 150)).Sized(width: 240);
}
