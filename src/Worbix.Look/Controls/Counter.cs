namespace Worbix.Look;

/// <summary>Shows how much money the player has. If the counter is also a button, a plus sign shows that the player can get more.</summary>
public sealed class Counter : Surface
{
    private Button? _button;

    public long Amount { get; set => Set(ref field, value); }

    /// <summary>Draws the currency's symbol. The parameters are the canvas, the middle (x and y) and the radius.</summary>
    public Action<SKCanvas, float, float, float> Currency { get; set => Set(ref field, value); } = Coin.Draw;

    protected override void OnCreated()
    {
        base.OnCreated();
        _button = Get<Button>();
        _button?.StateChanged += _ => Invalidate();
        TakesPointer = _button is not null;
    }

    public void CountTo(long amount)
    {
        Host.Current.Tweens.Kill(this);
        this.CountFrom(Amount, amount, Motion.Count, shown => Amount = shown);
    }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var middle = size.Height / 2;
        var radius = middle;
        canvas.Fill(new SKRect(radius / 3.6f, 0, size.Width, size.Height), middle, IsOnIvory ? Palette.Sand : Palette.Well.WithAlpha(220));
        Currency(canvas, radius, middle, radius);
        var right = size.Width - 16;
        if (_button is { } button)
        {
            var isHeld = button.State is ButtonState.Hovered or ButtonState.Pressed;
            canvas.Disc(size.Width - 36, middle, 24, isHeld ? Tone.Second.Top : Palette.Raised);
            canvas.Icon(Icons.Add, size.Width - 36, middle, 36, Palette.Text);
            right = size.Width - 62;
        }
        PaintFocus(canvas, SKRect.Create(size), middle);
        var left = radius * 2 + 10;
        var text = Numbers.Text(Amount);
        // A long number gets smaller. It must not be cut, because it would then show a wrong amount.
        var scale = MathF.Min(1, (right - left) / Lettering.Width(text, Styles.Count));
        canvas.Write(text, (left + right) / 2, middle, Styles.Count with { Size = MathF.Floor(Styles.Count.Size * scale) }, IsOnIvory ? Palette.Ink : Palette.Text, SKTextAlign.Center);
    }
}
