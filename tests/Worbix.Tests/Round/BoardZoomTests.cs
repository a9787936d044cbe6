/*
 * Checks at which window widths the board offers a zoom button, and which sizes it goes through.
 * Each case opens a practice round in a window of one width, resizes it, and then presses the
 * button until four sizes are noted or there is no button.
 */
namespace Worbix.Tests.Round;

public sealed class BoardZoomTests
{
    /// <summary>
    /// The width after resizing decides: 1080 offers no zoom and 1300 does, whatever the width was
    /// before.
    /// </summary>
    [Theory]
    [InlineData(540, 540, false)]
    [InlineData(1080, 1080, false)]
    [InlineData(1300, 1300, true)]
    [InlineData(540, 1300, true)]
    [InlineData(1300, 540, false)]
    public void A_large_board_can_be_made_smaller(int widthBefore, int width, bool isOffered)
    {
        using var window = new Window(widthBefore);
        window.Host.Resize(width, width * 16 / 9);
        var sizes = window.PressZoom();
        Assert.Equal(isOffered ? [1, 0.5f, 0.75f, 1] : [1], sizes);
    }

    private sealed class Window(int width) : PracticeRoundTest(width, width * 16 / 9)
    {
        /// <returns>How large the board is before and after each press.</returns>
        public List<float> PressZoom()
        {
            var sizes = new List<float> { Size() };
            while (sizes.Count < 4 && Controller.Object.GetAllInChildren<ButtonFace>().FirstOrDefault(static face => face.Icon == Icons.ZoomIn) is { } zoom)
            {
                Host.Click(zoom);
                Host.Advance(0.5f);
                sizes.Add(Size());
            }
            return sizes;
        }

        /// <summary>
        /// M11 is the horizontal scale of the board's transform, so 1 is full size and 0.5 half.
        /// </summary>
        private float Size() => Picture.Box.ToWorld.M11;
    }
}
