/*
 * Sets scales and positions from values given at creation, one set per layout. The base class
 * calls SetLayout when this object is enabled and when the window's size changes, so values set
 * elsewhere on these boxes are overwritten then.
 */
using System.Numerics;

namespace Worbix.Ui;

/// <summary>Arranges the screen that is shown while the game starts: pattern, logo and busy sign.</summary>
public sealed class SplashScreenLayout : ResponsiveView
{
    public SceneObject? m_backgroundPattern { get; init; }

    public float m_backgroundScale4by3 { get; init; } = 1;

    public float m_backgroundScale2by1 { get; init; } = 1;

    public required SceneObject m_WorbixLogo { get; init; }

    public required Vector2 m_logoPosPortrait { get; init; }

    public required Vector2 m_logoPosLandscape { get; init; }

    public float m_logoScalePortrait { get; init; } = 1;

    public float m_logoScaleLandscape { get; init; } = 1;

    public required SceneObject m_loadingSpinner { get; init; }

    public required Vector2 m_spinnerPosPortrait { get; init; }

    public required Vector2 m_spinnerPosLandscape { get; init; }

    public override void SetLayout(bool isLandscape)
    {
        var size = Host.Current.Screen.Size;
        // The pattern follows the window's own proportions, not isLandscape. A square window, such
        // as 1000 × 1000, counts as wide here and gets m_backgroundScale2by1. Without a pattern,
        // this step is skipped.
        m_backgroundPattern?.Box.Scale = new Vector2(size.X < size.Y ? m_backgroundScale4by3 : m_backgroundScale2by1);
        m_WorbixLogo.Box.Scale = new Vector2(isLandscape ? m_logoScaleLandscape : m_logoScalePortrait);
        m_WorbixLogo.Box.Anchored = isLandscape ? m_logoPosLandscape : m_logoPosPortrait;
        m_loadingSpinner.Box.Anchored = isLandscape ? m_spinnerPosLandscape : m_spinnerPosPortrait;
    }
}
