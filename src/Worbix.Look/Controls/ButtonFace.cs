namespace Worbix.Look;

/// <summary>Draws a button. On an ivory surface, a secondary button is automatically sand-coloured.</summary>
public sealed class ButtonFace : Pressable, IMeasured
{
    private const float Padding = 36;

    public string Text { get; set => SetMeasured(ref field, value); } = "";

    /// <summary>The icon before the text. Without a text, it is in the middle.</summary>
    public Sprite? Icon { get; set => SetMeasured(ref field, value); }

    /// <summary>The price, shown as a coin and a number before the text.</summary>
    public int? Price { get; set => SetMeasured(ref field, value); }

    public ButtonKind Kind { get; set => Set(ref field, value); } = ButtonKind.Secondary;

    /// <summary>Replaces the normal colours of the button's kind, for example if the server chooses the colours.</summary>
    public Tone? Tone { get; set => Set(ref field, value); }

    /// <summary>True shows a circle, for small buttons in corners and on cards.</summary>
    public bool IsRound { get; set => Set(ref field, value); }

    /// <summary>Whether the button shows a price in coins, chips or play money.</summary>
    public bool HasPrice => Price is not null || Icon == InlineSprites.Coin || Icon == InlineSprites.Chip || Icon == InlineSprites.PlayMoney
        || this.GetInChildren<RichLabel>()?.Text.Contains("<sprite", StringComparison.Ordinal) == true;

    public float PreferredWidth => Text.Length == 0 && Price is null
        ? Metrics.Pressable
        : ContentWidth(StyleFor(Metrics.ButtonHeight)) + 2 * Metrics.CellCorner;

    public float PreferredHeight(float width) => Text.Length == 0 && Price is null ? Metrics.Pressable : Metrics.ButtonHeight;

    private bool IsBare => Kind is ButtonKind.Quiet or ButtonKind.Link;

    private protected override float EdgeHeight => IsBare || IsDisabled ? 0 : Box.Height >= 110 ? Metrics.ThickEdge : Metrics.Edge;

    private string Label => Price is { } price ? Numbers.Text(price) + Text : Text;

    private Tone OwnTone => Kind switch
    {
        _ when IsDisabled => IsOnIvory ? Tone.DisabledOnIvory : Tone.Disabled,
        _ when Tone is { } tone => tone,
        ButtonKind.Primary => Tone.Accent,
        ButtonKind.Danger => Tone.Bad,
        _ => IsOnIvory ? Tone.Sand : Tone.Second,
    };

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var tone = OwnTone;
        var corner = IsRound ? MathF.Min(size.Width, size.Height) / 2 : MathF.Min(size.Height / 3, 44);
        var face = SKRect.Create(size);
        if (IsBare)
        {
            // Moves the text up a little, so that it lines up with the texts of thick buttons beside this button.
            face.Bottom -= Kind == ButtonKind.Quiet ? Metrics.Edge : 0;
            PaintTouch(canvas, face, corner);
            PaintFocus(canvas, SKRect.Create(size), corner);
        }
        else if (IsDisabled)
        {
            face.Inflate(0, -Metrics.Edge / 2);
            canvas.Fill(face, corner, tone.Face);
        }
        else
        {
            face = PaintThick(canvas, size, tone, corner);
        }
        PaintContent(canvas, face, Kind != ButtonKind.Link ? tone.Label : IsOnIvory ? Palette.Ink2 : Palette.Text2, size.Height);
    }

    private void PaintContent(SKCanvas canvas, SKRect face, SKColor colour, float height)
    {
        if (Work >= 0)
        {
            PaintWork(canvas, face, colour);
            return;
        }
        if (Label.Length == 0)
        {
            if (Icon is { } icon)
            {
                canvas.Icon(icon, face.MidX, face.MidY, MathF.Min(face.Width, height) * (IsRound ? 0.68f : 0.52f), colour);
            }
            return;
        }
        var (text, style) = Lettering.Fit(Label, StyleFor(height), RoomForText(face.Width, height));
        var x = face.MidX - (Lettering.Width(text, style) + Mark(style.Size)) / 2;
        if (Icon is { } before)
        {
            canvas.Icon(before, x + style.Size * 0.6f, face.MidY, style.Size * 1.2f, colour);
        }
        else if (Price is not null)
        {
            Coin.Draw(canvas, x + style.Size * 0.56f, face.MidY, style.Size * 0.56f);
        }
        canvas.Write(text, x + Mark(style.Size), face.MidY, style, colour);
    }

    /// <summary>While the button is busy, it shows moving dots. So this hides the texts that lie on the button.</summary>
    private protected override void ShowWork()
    {
        foreach (var words in Object.Children.Where(static child => child.Get<Label>() is not null))
        {
            _ = Work >= 0 ? words.GetOrAdd<Group>().Alpha = 0 : words.Get<Group>()?.Alpha = 1;
        }
    }

    /// <summary>Three dots that rise one after another.</summary>
    private void PaintWork(SKCanvas canvas, SKRect face, SKColor colour)
    {
        var radius = MathF.Min(face.Height * 0.09f, face.Width * 0.07f);
        for (var dot = -1; dot <= 1; dot++)
        {
            var lift = MathF.Max(0, MathF.Sin((Work * 1.2f - dot * 0.14f) * MathF.Tau));
            canvas.Disc(face.MidX + dot * radius * 3.4f, face.MidY - lift * radius * 1.5f, radius, colour);
        }
    }

    /// <summary>The width at which the button shows its whole text. The text may be one size smaller than usual.</summary>
    public float LeastWidth(float height = Metrics.ButtonHeight)
    {
        var style = StyleFor(height);
        return MathF.Ceiling(Lettering.Width(Label, style with { Size = Styles.StepBelow(style.Size) }) + MarkWidth(height)) + Padding;
    }

    private float RoomForText(float width, float height) => width - MarkWidth(height) - Padding;

    private float ContentWidth(TextStyle style) => Lettering.Width(Label, style) + Mark(style.Size);

    private float MarkWidth(float height) => Mark(StyleFor(height).Size);

    /// <summary>The room that an icon or a coin takes before the text.</summary>
    private float Mark(float textSize) => Icon is not null ? textSize * 1.52f : Price is not null ? textSize * 1.45f : 0;

    private TextStyle StyleFor(float height) => Kind == ButtonKind.Link
        ? Styles.Note with { Weight = FontWeight.SemiBold }
        : new(height switch { >= 156 => 56, >= 140 => 48, >= 110 => 42, >= 80 => 36, _ => 32 }, FontWeight.Bold);
}

public enum ButtonKind
{
    /// <summary>For the next thing to do. Each screen or popup has only one primary button.</summary>
    Primary,

    Secondary,

    /// <summary>A text without a background: "Not now".</summary>
    Quiet,

    /// <summary>A small, quiet text that leads to another screen: "See all".</summary>
    Link,

    /// <summary>For the last step of deleting something.</summary>
    Danger,
}
