namespace Worbix.Look;

/// <summary>The background of a text field. Its rim shows whether the field has the focus, and whether its text has an error.</summary>
public sealed class FieldFace : Surface, IPointerDown
{
    private TextField? _field;

    public Sprite? Icon { get; set => Set(ref field, value); }

    /// <summary>Colours the rim red. A line of text below the field says what is wrong.</summary>
    public bool HasError { get; set => Set(ref field, value); }

    /// <summary>On an ivory surface, the field has a light colour, so its text must be dark.</summary>
    private protected override bool IsIvory => IsOnIvory;

    protected override void OnCreated()
    {
        base.OnCreated();
        _field = GetInChildren<TextField>();
        _field?.FocusChanged += _ => Invalidate();
    }

    /// <summary>A press on the rim or the icon also focuses the text field.</summary>
    void IPointerDown.PointerDown(PointerEvent pointer) => _field?.Focus();

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var area = SKRect.Create(size);
        canvas.Fill(area, Metrics.CellCorner, IsOnIvory ? Palette.Sand : Palette.Well);
        if (HasError || _field?.HasFocus == true)
        {
            canvas.Frame(area, Metrics.CellCorner, HasError ? IsOnIvory ? Palette.Bad : Palette.BadLight : Palette.Accent, 4);
        }
        if (Icon is { } icon)
        {
            canvas.Icon(icon, 50, size.Height / 2, 46, IsOnIvory ? Palette.Ink2 : Palette.Text2);
        }
    }
}
