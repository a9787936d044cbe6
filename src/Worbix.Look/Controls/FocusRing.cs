namespace Worbix.Look;

/// <summary>Draws a ring around a widget without a surface while the widget has the keyboard's focus. Surfaces draw their own ring.</summary>
public sealed class FocusRing : Graphic
{
    public FocusRing() => Colour = Palette.Text;

    protected override void Paint(SKCanvas canvas, SKSize size) => Paint(canvas, Object, SKRect.Create(size), size.Height * 0.3f, Colour);

    internal static void Paint(SKCanvas canvas, SceneObject widget, SKRect shape, float corner, SKColor colour)
    {
        if (Host.Current.Keyboard.Focus is Component focused && focused.Object == widget)
        {
            shape.Inflate(10, 10);
            canvas.Frame(shape, corner + 10, colour, 4);
        }
    }
}
