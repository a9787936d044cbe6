/*
 * Checks that a TextureScreenGrabber keeps the picture it took: a red plate is grabbed, turned
 * blue beneath, and the middle pixel of the rendered 540 by 960 screen tells which colour shows.
 */
using SkiaSharp;

namespace Worbix.Tests.Ui;

public sealed class ScreenGrabberTests
{
    [Fact]
    public void The_screen_stays_as_it_was_while_it_changes_beneath()
    {
        using var host = new HeadlessHost(540, 960);
        var ground = new Plate { Colour = SKColors.Red, Corner = 0 }.Fill();
        var grabbed = new ScreenGrabberElement { m_screenGrabber = ground.Object.Add<TextureScreenGrabber>() }.Fill();
        host.Scenes.Active.Add(new Layer()).With(ground, grabbed);
        host.Frame();

        grabbed.Grab();
        ground.Colour = SKColors.Blue;
        host.Frame();
        Assert.Equal(SKColors.Red, Middle());
        // No frame runs between this grab and the check, so the new picture must show at once.
        grabbed.Grab();
        Assert.Equal(SKColors.Blue, Middle());

        SKColor Middle()
        {
            using var pixels = SKBitmap.FromImage(host.Renderer.Snapshot());
            return pixels.GetPixel(270, 480);
        }
    }
}
