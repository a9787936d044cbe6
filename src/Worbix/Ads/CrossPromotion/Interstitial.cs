namespace Worbix.Ads.CrossPromo;

/// <summary>An advertisement for another game, in one of the forms of <see cref="UnitType"/>.</summary>
public interface IUnit
{
    /// <param name="promise">Completed when the player accepts or closes the advertisement.</param>
    /// <param name="userAttributionUrl">The address where the player can get the promoted game.</param>
    void SetupForShowing(
        TaskCompletionSource<CrossPromoResult> promise, AssetData assetData, string? appIdOrScheme, string? userAttributionUrl,
        ICrossPromoUtils crossPromoUtils);

    Picture GetOverlayImage();

    Picture GetCreativeImage();

    void Dismiss();
}

/// <summary>Promotes another game on the whole screen.</summary>
public sealed partial class Interstitial : BehaviourBase, IUnit
{
    private TaskCompletionSource<CrossPromoResult> _promiseBeingShown = new();
    private ICrossPromoUtils _crossPromoUtils = null!;
    private string? _appIdOrScheme;
    private string? _userAttributionUrl;

    /// <summary>General pictures, which are shown until the pictures of the promoted game are downloaded.</summary>
    private (Sprite? Creative, Sprite? Overlay)? _fallbacks;

    public void SetupForShowing(
        TaskCompletionSource<CrossPromoResult> promise, AssetData assetData, string? appIdOrScheme, string? userAttributionUrl,
        ICrossPromoUtils crossPromoUtils)
    {
        (_promiseBeingShown, _appIdOrScheme, _userAttributionUrl, _crossPromoUtils) = (promise, appIdOrScheme, userAttributionUrl, crossPromoUtils);
        _closeButton.Clicked += Dismiss;
        _ctaButton.Clicked += OnCta;
        _ctaButton.Face.Text = assetData.CtaText ?? "";
        _titleText.Text = assetData.TitleText ?? "";
        _descriptionText.Text = assetData.DescriptionText ?? "";
        (_creativeImage.Sprite, _overlayImage.Sprite) = _fallbacks ??= (_creativeImage.Sprite, _overlayImage.Sprite);
    }

    public Picture GetOverlayImage() => _overlayImage;

    public Picture GetCreativeImage() => _creativeImage;

    public void Dismiss() => Close(new CrossPromoResult(CrossPromoResultStatus.Dismissed, OpenedApp: false));

    public void OnCta() => _crossPromoUtils.TryOpenApplication(_appIdOrScheme, CanOpenApp);

    public void CanOpenApp(bool canOpen)
    {
        Close(new CrossPromoResult(CrossPromoResultStatus.Converted, canOpen));
        if (!canOpen && _userAttributionUrl is { } link)
        {
            Links.Open(link);
        }
    }

    private void Close(CrossPromoResult result)
    {
        _closeButton.Clicked -= Dismiss;
        _ctaButton.Clicked -= OnCta;
        _promiseBeingShown.TrySetResult(result);
    }
}
