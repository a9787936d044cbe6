/*
 * Holds what happens after the two popups about an email address, once for the main view and once
 * for a logout. A RequestEmailPopupConfig belongs to the question: its OnMailEstablished opens the
 * thanks popup with the matching RequestEmailThanksPopupConfig, and its OnDismiss postpones the
 * next question. Both popups compare their config with the static LogoutAccount instance, so
 * callers must pass these shared instances and not equal copies.
 */
namespace Worbix.Account;

public sealed class RequestEmailPopupConfig
{
    public static readonly RequestEmailPopupConfig MainView = new()
    {
        OnMailEstablished = static () => RequestEmailThanksPopupConfig.MainView.Open("Main-View"),
        OnDismiss = static () => RequestEmailThanksPopupConfig.Postpone("Main-View"),
    };

    /// <summary>Asks before a logout, because a player without an email address can't reset a forgotten password.</summary>
    public static readonly RequestEmailPopupConfig LogoutAccount = new()
    {
        OnMailEstablished = static () => RequestEmailThanksPopupConfig.LogoutAccount.Open("Logout-View"),
        OnDismiss = static () =>
        {
            // Postponing sends the new check-in time to the server for the current player, so it
            // comes before the logout starts.
            RequestEmailThanksPopupConfig.Postpone("Logout-View");
            RequestEmailThanksPopupConfig.LogOut();
        },
    };

    public required Action OnMailEstablished { get; init; }

    public required Action OnDismiss { get; init; }
}

public sealed class RequestEmailThanksPopupConfig
{
    public static readonly RequestEmailThanksPopupConfig MainView = new() { OnAccept = static () => { }, OnDismiss = UpdateCheckInTime };

    /// <summary>
    /// Here OnDismiss means that the player stays logged in after all. Only OnAccept logs out.
    /// </summary>
    public static readonly RequestEmailThanksPopupConfig LogoutAccount = new() { OnAccept = LogOut, OnDismiss = UpdateCheckInTime };

    public required Action OnAccept { get; init; }

    public required Action OnDismiss { get; init; }

    internal void Open(string place)
    {
        // The config goes along with the view, whose Initialize picks the buttons from it.
        Locator.Get<InstantiatedViews>().OpenViewOnClick(typeof(RequestEmailThanks), this);
        Tracking.TrackAddEmailByRequest(place, "Set-Email");
    }

    internal static void Postpone(string place)
    {
        UpdateCheckInTime();
        Tracking.TrackAddEmailByRequest(place, "Dismiss");
    }

    internal static void LogOut() => SettingsAccountController.LogOut().LogFailure();

    /// <summary>
    /// Without an EmailRequesterManager, nothing is postponed, but Postpone still tracks the
    /// dismissal.
    /// </summary>
    private static void UpdateCheckInTime() => Locator.FindReference<EmailRequesterManager>()?.UpdateCheckInTime();
}

/// <summary>The reward for an email address. The values come from a product of the shop.</summary>
public sealed record RequestEmailRewardsConfig(
    [property: Newtonsoft.Json.JsonProperty("m_ChipsAmount")] int ChipsAmount,
    [property: Newtonsoft.Json.JsonProperty("m_CoinsAmount")] int CoinsAmount,
    [property: Newtonsoft.Json.JsonProperty("m_AvatarProductName")] string? AvatarProductName);
