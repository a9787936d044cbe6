/*
 * Adapts the game's own services to the small interfaces that the advertising code expects.
 */
using Worbix.Help;

namespace Worbix.Ads;

public sealed class SkylanceUserId(UserMethodsExtended userMethods) : IUserId
{
    public long GetUserId() => userMethods.corePlayerData.GetUserId();
}

public sealed class TovCenterTrackingConsent : ITrackingConsent
{
    /// <summary>
    /// Without a privacy centre, the answer is no consent.
    /// </summary>
    public bool HasConsented() => TovCenter.Instance?.PrivacyManager.HasConsented() == true;
}

/// <summary>Calls its listeners whenever new settings arrive, until the player logs out.</summary>
public sealed class CommonSettingsUpdated(CommonMethodsExtended commonMethods) : ISettingsUpdated
{
    public void AddListener(Action? call)
    {
        var subscriptions = new CompositeDisposable();
        commonMethods.OnSettingsReceived.Subscribe(_ => call?.Invoke()).AddTo(subscriptions);
        // This subscription joins the same group, so logging out ends both, and a later login
        // needs a new AddListener call.
        SignalBroker.Default.Listen<Signals.OnUserLogOut>(_ => subscriptions.Dispose()).AddTo(subscriptions);
    }
}
