namespace Worbix.Look;

/// <summary>The background of a message. The sender's picture is beside it.</summary>
public sealed class SpeechBubble : Surface
{
    private const float Tip = 8;

    /// <summary>True if the player wrote the message. Their picture is then on the right.</summary>
    public bool IsOwn { get; init; }

    /// <summary>True for the last of several messages in a row. One corner of its bubble points to the sender.</summary>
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
