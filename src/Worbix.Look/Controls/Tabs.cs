/*
 * Draws a row of titles over a sliding thumb, and turns clicks and arrow keys into a selection.
 * Both inputs go through Select, which stores the tab and then raises Changed. The Selected setter
 * starts the slide, which moves only the thumb's position, while the title colours follow Selected
 * at once.
 */
namespace Worbix.Look;

/// <summary>Two or more tabs, of which one is selected. With the keyboard's focus, the arrow keys select the next tab.</summary>
public sealed class Tabs : Surface, IPointerClick, IKeyReceiver
{
    private const float Inset = 8;
    /// <summary>
    /// The thumb's position, counted in tabs. It is fractional during a slide: 0.5 is halfway
    /// between the first two tabs.
    /// </summary>
    private float _thumb;

    public Tabs() => TakesPointer = true;

    /// <summary>The player chose another tab.</summary>
    public event Action<int>? Changed;

    public IReadOnlyList<string> Titles { get; set => Set(ref field, value); } = [];

    /// <summary>
    /// Setting this moves the thumb but doesn't raise Changed, so code can set the tab without
    /// being notified of its own change.
    /// </summary>
    public int Selected
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Slide();
            }
        }
    }

    public void Select(int tab)
    {
        if (tab != Selected)
        {
            Selected = tab;
            Changed?.Invoke(tab);
        }
    }

    public void PointerClick(PointerEvent pointer)
    {
        var x = Box.WorldToLocal(pointer.Position).X - Box.Min.X;
        // With three tabs on a width of 600, a click at 450 gives 2.25, so tab 2. The right edge
        // gives 3, which is clamped to 2. Titles must not be empty here, because Math.Clamp throws
        // if the maximum is below the minimum.
        Select(Math.Clamp((int)(x / Box.Width * Titles.Count), 0, Titles.Count - 1));
    }

    bool IKeyReceiver.KeyPressed(Key key, KeyModifiers modifiers)
    {
        var step = key switch { Key.Left => -1, Key.Right => 1, _ => 0 };
        if (Selected + step >= 0 && Selected + step < Titles.Count)
        {
            Select(Selected + step);
        }
        // An arrow key counts as handled even at the first or last tab, where the selection stays.
        return step != 0;
    }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        canvas.Fill(SKRect.Create(size), size.Height * 0.36f, IsOnIvory ? Tone.Sand.Face : Palette.Well.WithAlpha(230));
        if (Titles.Count == 0)
        {
            return;
        }
        var width = (size.Width - 2 * Inset) / Titles.Count;
        var thumb = SKRect.Create(Inset + _thumb * width, Inset, width, size.Height - 2 * Inset);
        PaintThumb(canvas, thumb, size.Height * 0.3f);
        PaintFocus(canvas, thumb, size.Height * 0.3f);
        for (var tab = 0; tab < Titles.Count; tab++)
        {
            var isUp = tab == Selected;
            var (text, style) = Lettering.Fit(Titles[tab], Styles.Count, width - 24);
            var colour = isUp ? Palette.Ink : IsOnIvory ? Palette.Ink2 : Palette.Text2;
            canvas.Write(text, Inset + (tab + 0.5f) * width, size.Height / 2 - (isUp ? 3 : 0), style, colour, SKTextAlign.Center);
        }
    }

    private static void PaintThumb(SKCanvas canvas, SKRect area, float corner)
    {
        canvas.Fill(area, corner, Tone.Ivory.Edge);
        area.Bottom -= Metrics.ThinEdge;
        canvas.Fill(area, corner, Tone.Ivory.Top, Tone.Ivory.Face);
        canvas.TopLight(area, corner, 3, Tone.Ivory.TopLight, area.Height / 2);
    }

    private void Slide()
    {
        if (!IsActiveAndEnabled)
        {
            MoveThumb(Selected);
            return;
        }
        // Ends a running slide first, so that two tweens don't both move the thumb. The new one
        // starts wherever the thumb is now.
        Host.Current.Tweens.Kill(this);
        Tweens.Value(this, () => _thumb, MoveThumb, Selected, Motion.PressUp).With(Motion.Out);
    }

    private void MoveThumb(float tab)
    {
        _thumb = tab;
        Invalidate();
    }
}
