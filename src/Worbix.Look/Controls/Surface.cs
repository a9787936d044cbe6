namespace Worbix.Look;

/// <summary>
/// The background of texts and icons. Layouts give all texts and icons light colours (<see cref="Palette.Text"/>, <see cref="Palette.Text2"/>),
/// because most backgrounds are green. An ivory surface changes them to dark colours.
/// </summary>
public abstract class Surface : Graphic
{
    private static readonly (SKColor OnGreen, SKColor OnIvory)[] Inks =
    [
        (Palette.Text, Palette.Ink),
        (Palette.Text2, Palette.Ink2),
        (Palette.Text3, Palette.Ink2),
    ];

    protected override bool IsCostly => true;

    /// <summary>Whether this surface lies on an ivory surface, and so needs other colours.</summary>
    public bool IsOnIvory { get; internal set => Recolour(ref field, value); }

    /// <summary>Whether this surface is ivory, so that texts and icons on it are dark.</summary>
    private protected virtual bool IsIvory => false;

    protected override void OnCreated()
    {
        IsOnIvory = Object.Parent?.GetInParents<Surface>()?.IsIvory == true;
        if (IsIvory)
        {
            InkContent();
        }
    }

    /// <summary>Stores a value on which the colours of the surface and its content depend.</summary>
    private protected void Recolour(ref bool field, bool value)
    {
        if (field != value)
        {
            field = value;
            InkContent();
            Invalidate();
        }
    }

    /// <summary>Gives the texts and icons on this surface readable colours. Only needed if they were added after the surface appeared.</summary>
    public void InkContent() => Ink(Object, IsIvory);

    private static void Ink(SceneObject ground, bool isIvory)
    {
        foreach (var child in ground.Children)
        {
            if (child.Get<Surface>() is { } surface)
            {
                surface.IsOnIvory = isIvory;
                continue;
            }
            foreach (var component in child.Components)
            {
                if (component is Graphic graphic)
                {
                    graphic.Colour = Inked(graphic.Colour, isIvory);
                }
            }
            Ink(child, isIvory);
        }
    }

    /// <summary>Draws a ring around a shape while the widget on this surface has the keyboard's focus.</summary>
    private protected void PaintFocus(SKCanvas canvas, SKRect shape, float corner) =>
        FocusRing.Paint(canvas, Object, shape, corner, IsOnIvory ? Palette.Ink : Palette.Ivory);

    private static SKColor Inked(SKColor colour, bool isIvory)
    {
        foreach (var (onGreen, onIvory) in Inks)
        {
            if (colour == (isIvory ? onGreen : onIvory))
            {
                return isIvory ? onIvory : onGreen;
            }
        }
        return colour;
    }
}
