using System.Numerics;

namespace Worbix.Round;

/// <summary>Players with large screens choose how large the board is.</summary>
public sealed partial class GameController
{
    private const string ScaleKey = "boardScaleSetting";
    private const float k_SmallScale = 1;
    private const float k_MediumScale = 1.5f;
    private const float k_BigScale = 2;

    public void OnBoardScaleButton()
    {
        Preferences.SetFloat(ScaleKey, GetReadableBoardScale() switch { k_SmallScale => k_MediumScale, k_MediumScale => k_BigScale, _ => k_SmallScale });
        _boardContainer.Object.ScaleTo(GetBoardScale(), 0.25f);
    }

    /// <summary>The largest board fills its place.</summary>
    public float GetBoardScale() => GetReadableBoardScale() switch { k_BigScale => 1, k_MediumScale => 0.75f, _ => 0.5f };

    /// <summary>The player's choice: 1, 1.5 or 2.</summary>
    public float GetReadableBoardScale()
    {
        if (Preferences.GetFloat(ScaleKey) == 0)
        {
            Preferences.SetFloat(ScaleKey, k_BigScale);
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
