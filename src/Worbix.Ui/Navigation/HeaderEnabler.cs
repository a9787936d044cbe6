using System.Numerics;

namespace Worbix.Ui;

/// <summary>
/// Keeps the header's level and purse away until the player's progress is known. Where the screen lies on its side, it makes the
/// bar lower and the buttons in its corners smaller.
/// </summary>
public sealed class HeaderEnabler : ResponsiveView
{
    private IDisposable? _subscription;

    /// <summary>What waits for the progress.</summary>
    public required SceneObject m_header { get; init; }

    /// <summary>The bar.</summary>
    public required SceneObject m_topRect { get; init; }

    public required float m_topHeightPortrait { get; init; }

    public required float m_topHeightLandscape { get; init; }

    public required SceneObject m_topLeftButton { get; init; }

    public required SceneObject m_topRightButton { get; init; }

    public required float m_cornerButtonScaleLanscape { get; init; }

    protected override void OnStarted()
    {
        m_header.SetActive(false);
        _subscription = Backend.Player.OnUserProgressRefreshed.Subscribe(_ => m_header.CustomActivate(true));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _subscription?.Dispose();
    }

    public override void SetLayout(bool isLandscape)
    {
        m_topRect.Box.Height = isLandscape ? m_topHeightLandscape : m_topHeightPortrait;
        m_topLeftButton.Box.Scale = m_topRightButton.Box.Scale = new Vector2(isLandscape ? m_cornerButtonScaleLanscape : 1);
    }
}
