using SkiaSharp;

namespace Worbix.Engine;

/// <summary>A component that draws. The canvas is at the upper left corner of its box, y pointing down, one unit a reference unit.</summary>
public abstract class Graphic : Component
{
    // Far beyond any shadow; the recording finds out what is really covered.
    private const float RecordedMargin = 4000;

    private SKPicture? _recording;
    private SKSize _paintedSize = new(-1, -1);

    /// <summary>What <see cref="Paint"/> draws with, or tints its picture by.</summary>
    public SKColor Colour { get; set => Set(ref field, value); } = SKColors.White;

    /// <summary>Whether the pointer can hit this graphic.</summary>
    public bool TakesPointer { get; set; }

    /// <summary>Moves the object's children in the picture only, as on a button pressed in: neither layout nor the pointer notices. y points down.</summary>
    public SKPoint ContentShift { get; protected set => Set(ref field, value); }

    /// <summary>Draws the component below the object's children.</summary>
    protected internal abstract void Paint(SKCanvas canvas, SKSize size);

    /// <summary>For properties that <see cref="Paint"/> reads: a new value has the graphic drawn anew.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Invalidate();
        }
    }

    /// <summary>
    /// Paints, or plays back what was painted before. Only what stays the same is worth recording: a graphic that changes with
    /// every picture is painted straight away.
    /// </summary>
    internal void Draw(SKCanvas canvas, SKSize size)
    {
        if (_paintedSize != size)
        {
            ForgetPaint();
            _paintedSize = size;
            PaintGuarded(canvas, size);
            return;
        }
        canvas.DrawPicture(_recording ??= Record(size));
    }

    internal void ForgetPaint()
    {
        _paintedSize = new SKSize(-1, -1);
        _recording?.Dispose();
        _recording = null;
    }

    private SKPicture Record(SKSize size)
    {
        using var recorder = new SKPictureRecorder();
        PaintGuarded(recorder.BeginRecording(SKRect.Inflate(SKRect.Create(size), RecordedMargin, RecordedMargin), useRTree: true), size);
        return recorder.EndRecording();
    }

    private void PaintGuarded(SKCanvas canvas, SKSize size)
    {
        var count = canvas.Save();
        try
        {
            Paint(canvas, size);
        }
        catch (Exception exception)
        {
            Guard.Report(exception, this);
        }
        canvas.RestoreToCount(count);
    }
}
