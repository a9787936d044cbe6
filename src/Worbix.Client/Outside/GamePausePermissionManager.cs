namespace Worbix.Client;

/// <summary>Decides when the game asks for the permission to pause a round during phone calls.</summary>
public static class GamePausePermissionManager
{
    private const string PopupLaterClicked = "showGamePausePopupLater";
    private const long Week = 7 * 24 * 60 * 60 * 1000;

    static GamePausePermissionManager() => Host.Resetting += static () => OnPauseInfoDisplayed = null;

    /// <summary>Raised to open the popup that asks for the permission to detect phone calls.</summary>
    public static event Action? OnPauseInfoDisplayed;

    /// <param name="afterAppIsSuspended">
    /// True after a phone call. The popup then asks for the permission to detect calls, even if the player has recently pressed "later".
    /// </param>
    public static bool TryShowGamePausePopup(bool afterAppIsSuspended)
    {
        var isDue = IsDue(afterAppIsSuspended);
        if (isDue)
        {
            OnPauseInfoDisplayed?.Invoke();
        }
        return isDue;
    }

    /// <inheritdoc cref="TryShowGamePausePopup"/>
    public static bool IsDue(bool afterAppIsSuspended) =>
        (afterAppIsSuspended || Now - Preferences.GetLong(PopupLaterClicked) > Week) && ShouldShowPopup();

    public static bool ShouldShowPopup() =>
        !FilePersistantManager.IsKeyOnValue("neverShowReadPhoneStatePermissionAgain")
        && !PermissionUtils.HasPermission(PermissionType.READ_PHONE_STATE)
        && CoreSessionPlayerPersistedData.Instance.GetUserProgressRequestObject() is { userExperienceLevel: >= 3 }
        && Preferences.GetInt("userRoundsForThisVersion:" + App.Version)
            >= Backend.Settings.GetSetting("unityPermissionPopupRoundsPlayed", int.Parse, 3);

    public static void ShowPopupLaterClicked() => Preferences.SetLong(PopupLaterClicked, Now);

    private static long Now => WallClock.Source.GetUtcNow().ToUnixTimeMilliseconds();
}
