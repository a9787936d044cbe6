using System.Numerics;

namespace Worbix.Ui;

/// <summary>Hides the header's level and purse until the player's progress is known. In a wide window, the header and its buttons shrink.</summary>
public sealed class HeaderEnabler : ResponsiveView
{
    private IDisposable? _subscription;

    /// <summary>The player's level and purse. They are hidden until the server has sent the level.</summary>
    public required SceneObject m_header { get; init; }

    /// <summary>The bar that has less height in a wide window.</summary>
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
