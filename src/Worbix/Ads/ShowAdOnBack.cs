using Worbix.Round;

namespace Worbix.Ads;

/// <summary>Lets an advertisement follow when the player leaves this screen.</summary>
public sealed class ShowAdOnBack : ScreenBase
{
    protected override void OnStarted() => Controller.OnBackPressed += OnBackPressed;

    public void OnBackPressed() => Locator.Get<AdsManager>().AdsInterstitialManager?.Show(AbstractGameController.GetCurrentPlacement(), "OnBackPressed");
}
