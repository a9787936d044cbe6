using System.Numerics;

namespace Worbix.Account;

/// <summary>Arranges a screen about a player. Picture and name are above the other content, or beside it in a wide window.</summary>
public abstract class PlayerScreenLayout : ResponsiveView
{
    public required AnchorSwap m_playerInfoHolder { get; init; }

    public required ProfileViewPlayerInfo m_landscapePlayerInfo { get; init; }

    public required ProfileViewPlayerInfo m_portraitPlayerInfo { get; init; }

    public override void SetLayout(bool isLandscape)
    {
        m_playerInfoHolder.SetLayout(isLandscape);
        m_landscapePlayerInfo.SetActive(isLandscape);
        m_portraitPlayerInfo.SetActive(!isLandscape);
    }

    /// <summary>Two places for one part of the screen: for tall and for wide windows. The corners are fractions of the parent's size.</summary>
    public sealed record AnchorSwap(Box m_rectTransform, Vector2 m_anchorMinPort, Vector2 m_anchorMaxPort, Vector2 m_anchorMinLand, Vector2 m_anchorMaxLand)
    {
        public void SetLayout(bool isLandscape) => (m_rectTransform.AnchorMin, m_rectTransform.AnchorMax) =
            isLandscape ? (m_anchorMinLand, m_anchorMaxLand) : (m_anchorMinPort, m_anchorMaxPort);
    }
}

public sealed class ProfileControllerV2Layout : PlayerScreenLayout
{
    public required AnchorSwap m_tabs { get; init; }

    public required AnchorSwap m_bottomContent { get; init; }

    public override void SetLayout(bool isLandscape)
    {
        base.SetLayout(isLandscape);
        m_tabs.SetLayout(isLandscape);
        m_bottomContent.SetLayout(isLandscape);
    }
}

public sealed class PlayerDetailsV2Layout : PlayerScreenLayout
{
    public required AnchorSwap m_actionButtons { get; init; }

    public required AnchorSwap m_statsContent { get; init; }

    public override void SetLayout(bool isLandscape)
    {
        base.SetLayout(isLandscape);
        m_actionButtons.SetLayout(isLandscape);
        m_statsContent.SetLayout(isLandscape);
    }
}
