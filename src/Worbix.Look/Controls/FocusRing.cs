namespace Worbix.Look;

/// <summary>Rings a shape while the keyboard works the widget there. Of its own only on what can be pressed but has no surface.</summary>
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
