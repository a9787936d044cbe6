using System.Numerics;

namespace Worbix.Round;

/// <summary>Players with large screens choose how large the board is.</summary>
public sealed partial class GameController
{
    private const string ScaleKey = "boardScaleSetting";
    private const float Small = 1;
    private const float Medium = 1.5f;
    private const float Big = 2;

    public void OnBoardScaleButton()
    {
        Preferences.SetFloat(ScaleKey, GetReadableBoardScale() switch { Small => Medium, Medium => Big, _ => Small });
        _boardContainer.Object.ScaleTo(GetBoardScale(), 0.25f);
    }

    /// <summary>The largest board fills its place.</summary>
    public float GetBoardScale() => GetReadableBoardScale() switch { Big => 1, Medium => 0.75f, _ => 0.5f };

    /// <summary>The player's choice: 1, 1.5 or 2.</summary>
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
        var isOffered = TOVUtils.IsTablet() || Preferences.GetInt("showBoardZoomButton") == 1;
        _zoom.SetActive(isOffered);
        _boardContainer.Box.Scale = new Vector2(isOffered ? GetBoardScale() : 1);
    }
}
