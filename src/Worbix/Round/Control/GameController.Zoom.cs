using System.Numerics;

namespace Worbix.Round;

/// <summary>On a large board, the hand has to move far for a long word. So players can make the board smaller.</summary>
public sealed partial class GameController
{
    private const string ScaleKey = "boardScaleSetting";

    /// <summary>From this width in pixels, players can make the board smaller. The first window's board is narrower, even on a display of 2560 × 1440.</summary>
    private const float LargeBoard = 1150;
    private const float Small = 1;
    private const float Medium = 1.5f;
    private const float Big = 2;

    public void OnBoardScaleButton()
    {
        Preferences.SetFloat(ScaleKey, GetReadableBoardScale() switch { Small => Medium, Medium => Big, _ => Small });
        _boardContainer.Object.ScaleTo(GetBoardScale(), 0.25f);
    }

    /// <summary>The size of the board, as a part of its largest size.</summary>
    public float GetBoardScale() => GetReadableBoardScale() switch { Big => 1, Medium => 0.75f, _ => 0.5f };

    /// <summary>The player's setting for the board's size: 2 is the largest size, 1.5 is three quarters of it, and 1 is half of it.</summary>
    public float GetReadableBoardScale()
    {
        if (Preferences.GetFloat(ScaleKey) == 0)
        {
            Preferences.SetFloat(ScaleKey, Big);
        }
        return Preferences.GetFloat(ScaleKey);
    }

    private void ShowZoom()
    {
        var screen = Host.Current.Screen;
        var side = _boardContainer.Box.Width * _boardContainer.Object.Parent!.Box.ToWorld.M11 * screen.Scale / screen.DesktopScale;
        var isOffered = side >= LargeBoard || Preferences.GetInt("showBoardZoomButton") == 1;
        _zoom.SetActive(isOffered);
        _boardContainer.Box.Scale = new Vector2(isOffered ? GetBoardScale() : 1);
    }
}
