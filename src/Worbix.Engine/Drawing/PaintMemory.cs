using SkiaSharp;

namespace Worbix.Engine;

/// <summary>
/// Stores the drawing of a graphic, so that an unchanged graphic needn't be painted again. A graphic that has just changed is painted directly. If it
/// hasn't changed when the screen is drawn next, its drawing commands are recorded. Without a graphics card, a slow graphic is also stored as pixels.
/// </summary>
internal sealed class PaintMemory(Graphic graphic)
{
    // The recorded area reaches this far beyond the graphic, which is further than any shadow. The area costs no memory, because only drawing
    // commands are recorded.
    private const float RecordedMargin = 4000;

    private static readonly SKSize Nothing = new(-1, -1);

    private SKSize _size = Nothing;
    private SKPicture? _recording;
    private SKImage? _pixels;
    private SKMatrix _drawnWith;
    private SKPointI _corner;
    private bool _isWaiting;

    public void Draw(SKCanvas canvas, SKSize size, bool onProcessor)
    {
        if (_size != size)
        {
            Forget();
            _size = size;
            _drawnWith = canvas.TotalMatrix;
            Paint(canvas);
            if (onProcessor && graphic.IsCostly && !_isWaiting)
            {
                _isWaiting = true;
                Host.Current.Renderer.KeepLater(this);
            }
            return;
        }
        _recording ??= Record();
        if (!onProcessor || !graphic.IsCostly || !DrawPixels(canvas))
        {
            canvas.DrawPicture(_recording);
        }
    }

    /// <summary>Records the graphic and stores its pixels before they are needed. Called when a frame has spare time.</summary>
    public void Keep(SKCanvas scratch)
    {
        _isWaiting = false;
        if (_size == Nothing || _pixels is not null)
        {
            return;
        }
        _recording ??= Record();
        if (Rasterise(_drawnWith))
        {
            // Draws the image once, onto a surface of one pixel. This makes the drawing library create the image's pixels in advance.
            scratch.DrawImage(_pixels, 0, 0, SKSamplingOptions.Default);
        }
    }

    public void Forget()
    {
        _size = Nothing;
        _recording?.Dispose();
        _recording = null;
        ForgetPixels();
    }

    private void ForgetPixels()
    {
        _pixels?.Dispose();
        _pixels = null;
    }

    private SKPicture Record()
    {
        using var recorder = new SKPictureRecorder();
        Paint(recorder.BeginRecording(SKRect.Inflate(SKRect.Create(_size), RecordedMargin, RecordedMargin), useRTree: true));
        return recorder.EndRecording();
    }

    private void Paint(SKCanvas canvas)
    {
        var count = canvas.Save();
        try
        {
            graphic.Paint(canvas, _size);
        }
        catch (Exception exception)
        {
            Guard.Report(exception, graphic);
        }
        canvas.RestoreToCount(count);
    }

    /// <summary>Draws the stored pixels, which can only move by whole pixels. A graphic that grows or turns is drawn from its recording.</summary>
    private bool DrawPixels(SKCanvas canvas)
    {
        var matrix = canvas.TotalMatrix;
        if (!HasSameShape(matrix, _drawnWith))
        {
            _drawnWith = matrix;
            ForgetPixels();
            return false;
        }
        if (_pixels is null && !Rasterise(matrix))
        {
            return false;
        }
        canvas.SetMatrix(SKMatrix.CreateTranslation(
            _corner.X + MathF.Round(matrix.TransX - _drawnWith.TransX),
            _corner.Y + MathF.Round(matrix.TransY - _drawnWith.TransY)));
        canvas.DrawImage(_pixels, 0, 0, SKSamplingOptions.Default);
        canvas.SetMatrix(matrix);
        return true;
    }

    private static bool HasSameShape(SKMatrix a, SKMatrix b) =>
        a.ScaleX == b.ScaleX && a.ScaleY == b.ScaleY && a.SkewX == b.SkewX && a.SkewY == b.SkewY;

    private bool Rasterise(SKMatrix matrix)
    {
        var area = SKRectI.Ceiling(matrix.MapRect(_recording!.CullRect), outwards: true);
        var screen = Host.Current.Screen;
        // The pixels of a graphic much larger than the window would take too much memory.
        if (area.Width <= 0 || area.Height <= 0 || area.Width > screen.PixelWidth * 2 || area.Height > screen.PixelHeight * 2)
        {
            return false;
        }
        var place = matrix.PostConcat(SKMatrix.CreateTranslation(-area.Left, -area.Top));
        (_pixels, _corner, _drawnWith) = (SKImage.FromPicture(_recording, area.Size, place), area.Location, matrix);
        return true;
    }
}
