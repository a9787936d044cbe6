/*
 * Switches the heights, the board's scale and the grid of meters between portrait and landscape
 * values whenever SetLayout runs.
 */
using System.Numerics;

namespace Worbix.Round;

/// <summary>Sets the sizes of the best word and of the meters on the screen after a round.</summary>
public sealed class GameOverLayout : ResponsiveView
{
    public float m_middleHeightPortrait { get; init; } = 340;

    public float m_middleHeightLandscape { get; init; } = 320;

    /// <summary>
    /// Must match the rows that SetLayout gives the grid. Six meters in 2 columns make 3 rows: 3 *
    /// 270 plus 2 gaps of 24 is 858. In landscape, 3 columns make 2 rows: 2 * 270 + 24 = 564.
    /// </summary>
    public float m_statsHeightPortrait { get; init; } = 858;

    public float m_statsHeightLandscape { get; init; } = 564;

    public float m_miniBoardScalePortrait { get; init; } = 1;

    public float m_miniBoardScaleLandscape { get; init; } = 0.93f;

    public required Component m_middleContent { get; init; }

    public required Component m_statsContent { get; init; }

    public required Component m_miniBoard { get; init; }

    public required Grid m_statsGrid { get; init; }

    public override void SetLayout(bool isLandscape)
    {
        m_middleContent.Sized(height: isLandscape ? m_middleHeightLandscape : m_middleHeightPortrait);
        m_statsContent.Sized(height: isLandscape ? m_statsHeightLandscape : m_statsHeightPortrait);
        m_miniBoard.Box.Scale = new Vector2(isLandscape ? m_miniBoardScaleLandscape : m_miniBoardScalePortrait);
        (m_statsGrid.Columns, m_statsGrid.CellSize) = isLandscape ? (3, new Vector2(592, 270)) : (2, new Vector2(480, 270));
    }
}
