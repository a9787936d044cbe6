using System.Numerics;

namespace Worbix.Look;

/// <summary>One result of a round: its name, its value, and a bar that shows how good it is. A personal best is golden.</summary>
public sealed class Meter : Graphic
{
    private readonly Tag _praise = new() { Tone = Tone.Gold, Icon = Icons.Best, Side = SKTextAlign.Right };

    public Meter() => this.With(_praise.AlongTop(46, -20, margin: 32));

    public Sprite? Icon { get; set => Set(ref field, value); }

    public string Label { get; set => Set(ref field, value); } = "";

    public string Value { get; set => Set(ref field, value); } = "";

    public string Unit { get; set => Set(ref field, value); } = "";

    /// <summary>A text to compare the value with, such as the player's record. It is shown at the right edge.</summary>
    public string Goal { get; set => Set(ref field, value); } = "";

    /// <summary>How visible the value and the goal are, 0 to 1.</summary>
    public float Presence { get; set => Set(ref field, value); } = 1;

    /// <summary>0 to 1.</summary>
    public float Fill { get; set => Set(ref field, value); }

    /// <summary>The words on the tag of a personal best; empty for all other results.</summary>
    public string Praise
    {
        get => _praise.Text;
        set
        {
            _praise.Text = value;
            Invalidate();
        }
    }

    /// <summary>Sets <see cref="Praise"/>, and shows its tag with an animation, like a stamp.</summary>
    public void Stamp(string praise)
    {
        Praise = praise;
        _praise.Box.Scale = new Vector2(1.4f);
        _praise.Object.ScaleTo(1, Motion.Stamp).With(Motion.Out);
    }

    protected override bool IsCostly => true;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var isBest = Praise.Length > 0;
        var area = SKRect.Create(size);
        canvas.Fill(area, Metrics.CardCorner, Palette.Surface);
        canvas.TopLight(area, Metrics.CardCorner, 2, 0.13f, size.Height, 0.04f);
        if (isBest)
        {
            canvas.Frame(area, Metrics.CardCorner, Palette.Gold, 4);
        }

        canvas.Fill(SKRect.Create(28, 32, 72, 72), Metrics.PlateCorner, isBest ? Palette.Gold : Tone.Second.Face);
        if (Icon is { } icon)
        {
            canvas.Icon(icon, 64, 68, 46, isBest ? Tone.Gold.Label : Palette.Text);
        }
        var (label, labelStyle) = Lettering.Fit(Label, Styles.Unit, size.Width - 148);
        canvas.Write(label, 120, 68, labelStyle, Palette.Text2);

        var baseLine = size.Height - 80;
        var presence = (byte)(255 * Presence);
        canvas.WriteOn(Value, 28, baseLine, Styles.Score, Palette.Text.WithAlpha(presence));
        canvas.WriteOn(Unit, 40 + Lettering.Width(Value, Styles.Score), baseLine, Styles.Unit, Palette.Text2.WithAlpha(presence));
        canvas.WriteOn(Goal, size.Width - 28, baseLine, Styles.Note, Palette.Text3.WithAlpha(presence), SKTextAlign.Right);
        ProgressBar.Draw(canvas, SKRect.Create(28, size.Height - 48, size.Width - 56, 16), Fill, isBest ? Palette.Gold : Palette.Good, Palette.Well);
    }
}
