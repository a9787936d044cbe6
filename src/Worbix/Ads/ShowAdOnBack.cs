using Worbix.Round;

namespace Worbix.Ads;

/// <summary>Shows an advertisement, if one is due, when the player leaves this screen.</summary>
public sealed class ShowAdOnBack : ScreenBase
{
    protected override void OnStarted() => Controller.OnBackPressed += OnBackPressed;

    public void OnBackPressed() => Locator.Get<AdsManager>().AdsInterstitialManager?.Show(AbstractGameController.GetCurrentPlacement(), "OnBackPressed");
}
