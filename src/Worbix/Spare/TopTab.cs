/*
 * Places a picture and a text anew each time SetLayout is told the orientation. The Horz values
 * apply in landscape and the Vert values otherwise; every anchor and offset is set in both cases,
 * so nothing remains from the former layout.
 */
using System.Numerics;

namespace Worbix.Spare;

/// <summary>A tab with a picture and a text: one above the other, or side by side in a wide window.</summary>
public sealed class TopTab : ResponsiveView
{
    private static readonly Vector2 Middle = new(0.5f);

    public required Box m_ImageRect { get; init; }

    public required Box m_TextRect { get; init; }

    public float m_HorzImagePadding { get; init; }

    public float m_HorzTextPadding { get; init; }

    public float m_HorzTextHeight { get; init; }

    public float m_VertImageYPos { get; init; }

    public float m_VertTextYPos { get; init; }

    public float m_VertTextHeight { get; init; }

    public override void SetLayout(bool isLandscape)
    {
        // With X at 0, the picture's left edge is measured from the tab's left edge; otherwise its
        // centre is measured from the tab's centre.
        m_ImageRect.AnchorMin = m_ImageRect.AnchorMax = m_ImageRect.Pivot = isLandscape ? Middle with { X = 0 } : Middle;
        m_ImageRect.Anchored = isLandscape ? new(m_HorzImagePadding, 0) : new(0, m_VertImageYPos);

        // The text spans the tab's width, less the left padding in landscape. Its height lies
        // evenly around y: a y of -30 and a height of 40 give offsets of -50 and -10.
        var (left, y, height) = isLandscape ? (m_HorzTextPadding, 0f, m_HorzTextHeight) : (0f, m_VertTextYPos, m_VertTextHeight);
        (m_TextRect.AnchorMin, m_TextRect.AnchorMax, m_TextRect.Pivot) = (Middle with { X = 0 }, Middle with { X = 1 }, Middle);
        (m_TextRect.OffsetMin, m_TextRect.OffsetMax) = (new(left, y - height / 2), new(0, y + height / 2));
    }
}
