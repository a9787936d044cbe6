namespace Worbix.Look;

/// <summary>Two players' points as one bar: the player's own from the left, the opponent's from the right.</summary>
public sealed class BalanceBar : Graphic
{
    private const float Gap = 8;

    /// <summary>The player's share of both players' points, from 0 to 1.</summary>
    public float Share { get; set => Set(ref field, value); } = 0.5f;

    /// <summary>True if the opponent has no points yet. Their part of the bar is then empty.</summary>
    public bool IsOpen { get; set => Set(ref field, value); }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var corner = size.Height / 2;
        var room = size.Width - Gap;
        var own = Math.Clamp(room * Share, size.Height, room - size.Height);
        canvas.Fill(SKRect.Create(own, size.Height), corner, Palette.Accent);
        canvas.Fill(new SKRect(own + Gap, 0, size.Width, size.Height), corner, IsOpen ? Palette.Well : Palette.Sky);
    }
}
