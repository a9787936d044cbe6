using Worbix.Ads;

namespace Worbix.Help;

/// <summary>Where in the game the player may be asked whether advertisers can recognise the device.</summary>
public enum ATTPlacement
{
    NewUser = 0,
    LoginView = 1,
    StartNewGame = 2,
    WatchRewardedVideo = 4,
    LevelUp = 8,
}

/// <summary>
/// Asks the player whether advertisers may recognise the device. New players are asked at the start. The server's settings can name one more place in
/// the game where players are asked.
/// </summary>
public static class TrackingRequestManager
{
    /// <summary>Passed to <see cref="AdsManager.Acquire"/>, which blocks banners while the player is asked about tracking.</summary>
    private static readonly object Acquirer = new();

    internal static ATTPlacement ActivePlacement => (ATTPlacement)Setting("ATTActivePlacement");

    /// <param name="finished">Called after the player's answer, or at once if the player isn't asked about tracking.</param>
    public static void TryOpen(ATTPlacement placement, Action? finished)
    {
        if (!IsAllowed(placement) || TovCenter.Tracking?.ShouldBePresented() != true)
        {
            SetFacebookTrackingFlag(TovCenter.Tracking?.GetFanAdvertiserTrackingEnabledFlag() == true);
            finished?.Invoke();
            return;
        }
        var ads = Locator.FindReference<AdsManager>();
        ads?.Acquire(Acquirer);
        TovCenter.Tracking.Open(WorbixTovCenter.GameLanguage, status =>
        {
            ads?.Release(Acquirer);
            SetFacebookTrackingFlag(status == AuthorizationStatus.Authorized);
            finished?.Invoke();
        });
    }

    public static void SetFacebookTrackingFlag(bool trackingEnabled) => Outside.DataCollection.AdvertiserTrackingEnabled = trackingEnabled;

    private static bool IsAllowed(ATTPlacement placement) =>
        (placement == ATTPlacement.NewUser || placement == ActivePlacement)
        && Backend.Player.corePlayerData.GetUserLevel() >= Setting("AdTrackingPermissionLevel");

    private static int Setting(string key) => Backend.Settings.GetSetting(key, int.Parse, 0);
}
