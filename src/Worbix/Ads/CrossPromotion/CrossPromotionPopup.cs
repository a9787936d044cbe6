/*
 * Builds a popup that promotes another game, and fills it from a CrossPromotionConfig. The
 * constructor lays out the parts once; Initialize must follow before the popup is used, because
 * Click and Track read the config that it stores. The buttons and the scrim lead to Click and
 * Close, and views and clicks are reported through Track.
 */
namespace Worbix.Ads.CrossPromo;

/// <summary>Describes another game, and leads to it.</summary>
public sealed class CrossPromotionPopup : ScreenBase
{
    private readonly Picture _headerImage = new();
    private readonly Picture _backgroundImage = new Picture().Fill();
    private readonly PlainLabel _gameText = Name(alignment: Alignment.Centre);
    private readonly Button _closeButton;
    private readonly Button _actionButton;
    private CrossPromotionConfig _config = null!;

    public CrossPromotionPopup()
    {
        var picture = Area(_headerImage.Centred(792, 908)).Sized(height: 640);
        picture.Object.Add(new Clip { Corner = Metrics.CardCorner });
        // The backdrop fills the popup behind the rest, so the layout must not give it a place
        // among the other parts.
        _backgroundImage.Object.Add(new LayoutItem { IsIgnored = true });
        this.With(
            Scrim(Close),
            Popup(
                _backgroundImage, CrossPromotionRow.Header(Alignment.Centre).Sized(height: 52), picture, _gameText.Sized(height: 64),
                Buttons(_actionButton = PrimaryButton(Localize("CROSSPROMO_OPEN"), Click)),
                _closeButton = CloseButton(Close)));
    }

    public void Initialize(CrossPromotionConfig config)
    {
        // Must come first, because Track reads the config.
        _config = config;
        Track(Tracking.TrackCrossPromotionPopupView);
        _gameText.Text = Localize(config.TagLinePopupTag).InCapitals();
        (_headerImage.Sprite, _backgroundImage.Sprite) = (config.HeaderSprite, config.PopupBackdropSprite);
        _closeButton.Face.Icon = config.PopupCloseButtonSprite ?? Icons.Close;
        _actionButton.Face.Icon = config.PopupButtonSprite;
    }

    public void Click()
    {
        Track(Tracking.TrackCrossPromotionClicked);
        // Without an Android address, the click is still reported but nothing opens. Click doesn't
        // close the popup.
        if (_config.OstrevelData?.AndroidURL is { } address)
        {
            Links.Open(address);
        }
    }

    public void Close() => Navigation.Pop();

    private void Track(Action<int, string?, string?> track) =>
        track(_config.ApplicationId, _config.OstrevelData?.iOSURL, _config.OstrevelData?.AndroidURL);
}
