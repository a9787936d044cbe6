/*
 * Fills a home screen row with the texts and pictures of one CrossPromotionConfig. The constructor
 * hands the still empty label and pictures to the row, and Initialize later sets their contents on
 * the same objects, so the layout is built only once. Initialize must run before the first click,
 * because Click reads the stored config to open the popup.
 */
using SkiaSharp;

namespace Worbix.Ads.CrossPromo;

/// <summary>Shows another game on the home screen. A click opens the game's popup.</summary>
public sealed class CrossPromotionCell : ScreenBase
{
    private readonly PlainLabel _tagLineText = Name();
    private readonly Picture _headerImage = new Picture { Crop = new SKRect(0, 0.28f, 1, 0.79f) }.AtRight(0, 0, 260, 150);
    private readonly Picture _cellBackgroundImage = new Picture().Fill();
    private readonly Picture _gameIconImage = new();
    private readonly Picture _tileableBackdropImage = new Picture().Fill();
    private readonly Picture _leftSideBackdropImage = new Picture().AlongLeft(150);
    private readonly Picture _rightSideBackdropImage = new Picture().AtRight(0, 0, 150, 150);
    private readonly Picture _gradientImage = new Picture().Fill();
    private CrossPromotionConfig _config = null!;

    public CrossPromotionCell() => this.Sized(height: CrossPromotionRow.Height).With(new CrossPromotionRow(
        _gameIconImage, _tagLineText, Click,
        _cellBackgroundImage, _tileableBackdropImage, _leftSideBackdropImage, _rightSideBackdropImage, _headerImage, _gradientImage));

    public void Initialize(CrossPromotionConfig config)
    {
        _config = config;
        _tagLineText.Text = Localize(config.TagLineTag).InCapitals();
        _cellBackgroundImage.Sprite = config.CellBackgroundSprite;
        _headerImage.Sprite = config.HeaderSprite;
        _tileableBackdropImage.Sprite = config.TileableBackdropSprite;
        _leftSideBackdropImage.Sprite = config.LeftSideBackdropSprite;
        _rightSideBackdropImage.Sprite = config.RightSideBackdropSprite;
        _gameIconImage.Sprite = config.GameIconSprite;
        // The gradient has its own switch in the config; the other pictures are just assigned,
        // even if they are null.
        _gradientImage.SetActive(config.GradientEnabled);
        _gradientImage.Sprite = config.GradientSprite;
    }

    /// <summary>
    /// PopupPrefabName must name a view that provides a CrossPromotionPopup, because the result is
    /// used without a null check.
    /// </summary>
    public void Click() =>
        Views.OpenAndReturnModal(_config.PopupPrefabName).Get<CrossPromotionPopup>()!.Initialize(_config);
}
