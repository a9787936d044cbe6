namespace Worbix.Account;

/// <summary>Decides when the player is asked to rate the game: at most once for each version, and not too often.</summary>
public static class IncentivisedRateUsPopupController
{
    private const string LastTimeKey = "lastTimeRatedApp";

    public static bool TryShowRateUs()
    {
        var isDue = ShouldShowRateUs();
        if (isDue)
        {
            ShowRateUsPopup();
        }
        return isDue;
    }

    /// <summary>If the result is true, the caller must ask the player. The device has then already stored that they were asked.</summary>
    public static bool ShouldShowRateUs()
    {
        var shownKey = "didShowRateAppForThisVersion:" + App.Version;
        if (!RateUsController.IsOffered
            || !Backend.Settings.GetSetting("unityRateUsPopupEnabled", static text => bool.TryParse(text, out var isOn) && isOn, false)
            || WallClock.Today < WallClock.ReadDate(LastTimeKey)?.AddDays(Number("unityRateUsPopupDayInterval", 10))
            || FilePersistantManager.IsKeyOnValue(shownKey))
        {
            return false;
        }

        var isNewPlayer = Preferences.GetText("unityRegistrationVersion") == App.Version;
        var rounds = Number(isNewPlayer ? "unityRateUsPopupNewUserRoundInterval" : "unityRateUsPopupReturningUserRoundInterval", 0);
        if (Preferences.GetInt("userRoundsForThisVersion:" + App.Version) < rounds)
        {
            return false;
        }

        FilePersistantManager.SetKeyOnValue(shownKey);
        WallClock.WriteDate(LastTimeKey, WallClock.Today);
        return true;
    }

    public static void ShowRateUsPopup() => Locator.Get<RateUsController>().Open();

    public static void OpenAppStorePage() => Links.Open(AppStoreLinks.AndroidFreeUrl);

    private static int Number(string key, int fallback) => Backend.Settings.GetSetting(key, int.Parse, fallback);
}
