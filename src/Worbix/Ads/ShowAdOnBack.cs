using Worbix.Round;

namespace Worbix.Ads;

/// <summary>An advertisement may follow when the player leaves this screen.</summary>
public sealed class ShowAdOnBack : ScreenBase
{
    private AdsManager _adsManager = null!;

    protected override void OnCreated() => Locator.LocateFirst(out _adsManager);

    protected override void OnStarted() => Controller.OnBackPressed += OnBackPressed;

    public void OnBackPressed() => _adsManager.AdsInterstitialManager?.Show(AbstractGameController.GetCurrentPlacement(), "OnBackPressed");
}
