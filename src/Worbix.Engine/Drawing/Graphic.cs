using SkiaSharp;

namespace Worbix.Engine;

/// <summary>
/// A component that draws. Drawing starts at the upper left corner of the component's box, and y points down. Lengths aren't pixels, but units of
/// <see cref="Screen.Reference"/>.
/// </summary>
public abstract class Graphic : Component
{
    private readonly PaintMemory _memory;

    protected Graphic() => _memory = new PaintMemory(this);

    /// <summary>The colour that <see cref="Paint"/> draws with, or tints its picture with.</summary>
    public SKColor Colour { get; set => Set(ref field, value); } = SKColors.White;

    /// <summary>Whether the pointer can hit this graphic.</summary>
    public bool TakesPointer { get; set; }

    /// <summary>
    /// Moves only the drawing of the object's children, such as the text on a pressed button. Layout and pointer still use the children's real
    /// places. y points down.
    /// </summary>
    public SKPoint ContentShift { get; protected set => Set(ref field, value); }

    /// <summary>
    /// True if <see cref="Paint"/> is slow, for example because of shadows, but its result seldom changes. The result can then be stored as pixels.
    /// </summary>
    protected internal virtual bool IsCostly => false;

    /// <summary>The graphic whose stored drawing is used for this one. It can be another graphic that looks exactly the same.</summary>
    protected virtual Graphic Twin => this;

    /// <summary>Draws the component. The object's children are drawn afterwards, on top.</summary>
    protected internal abstract void Paint(SKCanvas canvas, SKSize size);

    /// <summary>Sets a property that <see cref="Paint"/> reads. After a change, the graphic is drawn again.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (Fields.Replace(ref field, value))
        {
            Invalidate();
        }
    }

    /// <summary>Sets a property that also changes the size of the graphic's content.</summary>
    protected void SetMeasured<T>(ref T field, T value)
    {
        if (Fields.Replace(ref field, value))
        {
            Box.InvalidateLayout();
            Invalidate();
        }
    }

    internal void Draw(SKCanvas canvas, SKSize size, bool onProcessor) => Twin._memory.Draw(canvas, size, onProcessor);

    internal void ForgetPaint() => _memory.Forget();
}
