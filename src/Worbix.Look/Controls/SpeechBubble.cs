namespace Worbix.Look;

/// <summary>The background of a message. The person who said it stands beside it.</summary>
public sealed class SpeechBubble : Surface
{
    private const float Tip = 8;

    /// <summary>Said by the player: the speaker is on the right.</summary>
    public bool IsOwn { get; init; }

    /// <summary>The last of several messages in a row. One of its corners points to the speaker.</summary>
    public bool IsClosing { get; set => Set(ref field, value); }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var (area, colour) = (SKRect.Create(size), IsOwn ? Palette.SurfaceLead : Palette.Surface);
        canvas.Fill(area, Metrics.CellCorner, colour);
        if (IsClosing)
        {
            var corner = SKRect.Create(IsOwn ? size.Width - Metrics.CellCorner : 0, size.Height - Metrics.CellCorner, Metrics.CellCorner, Metrics.CellCorner);
            canvas.Fill(corner, Tip, colour);
        }
    }
}
