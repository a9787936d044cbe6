using SkiaSharp;

namespace Worbix.Ui;

/// <summary>Covers the screen with a picture of the screen, so that the player doesn't see changes behind the picture.</summary>
public sealed class ScreenGrabberElement : Graphic
{
    public required TextureScreenGrabber m_screenGrabber { get; init; }

    public void Grab() => m_screenGrabber.StartGrabScreen();

    protected override void OnCreated() => m_screenGrabber.Changed += Invalidate;

    protected override void OnDestroyed() => m_screenGrabber.Changed -= Invalidate;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        if (m_screenGrabber.Texture is { } picture)
        {
            var scale = Host.Current.Screen.Scale;
            var (width, height) = (picture.Width / scale, picture.Height / scale);
            canvas.DrawImage(picture, SKRect.Create((size.Width - width) / 2, (size.Height - height) / 2, width, height), SKSamplingOptions.Default);
        }
    }
}
