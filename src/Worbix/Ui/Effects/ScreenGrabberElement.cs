using SkiaSharp;

namespace Worbix.Ui;

/// <summary>Shows the whole screen as it was at one moment, so that what lies beneath can change unseen.</summary>
public sealed class ScreenGrabberElement : Graphic
{
    private SKImage? _picture;

    /// <summary>Takes the picture as it stands now, without this element's last one.</summary>
    public void Grab()
    {
        Forget();
        _picture = Host.Current.Renderer.Snapshot();
        Invalidate();
    }

    protected override void OnDestroyed() => Forget();

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        if (_picture is not null)
        {
            var scale = Host.Current.Screen.Scale;
            var (width, height) = (_picture.Width / scale, _picture.Height / scale);
            canvas.DrawImage(_picture, SKRect.Create((size.Width - width) / 2, (size.Height - height) / 2, width, height), SKSamplingOptions.Default);
        }
    }

    private void Forget()
    {
        // The graphic may have kept a recording that holds the picture.
        Invalidate();
        _picture?.Dispose();
        _picture = null;
    }
}
