/*
 * Runs the request for tracking permission from start to answer. Open with a callback stores the
 * callback and then chooses by Privacy.IdfaPopupType: it asks at once, shows a plate and asks, or
 * waits for the button of the explanation page. All three ways end in ProcessAuthorizationResult,
 * which reports the answer and calls the stored callback. While the view is enabled, it updates
 * its pages whenever new server settings arrive. Privacy is reached through TovCenter.Instance,
 * which must exist before these methods are called.
 */
namespace Worbix.Help;

/// <summary>
/// Makes the operating system ask whether advertisers may recognise the device. Depending on the server's settings, the game explains the question
/// first, shows a text above it, or adds nothing.
/// </summary>
public sealed class TrackingWrapper : AbstractViewWrapper
{
    private readonly OverlayBackground _overlay = new OverlayBackground().Fill();
    private readonly TrackingPopupContainer _customPopupContainer = new TrackingPopupContainer().DownTheMiddle().Hidden();
    private readonly TrackingPlateContainer _platePopupContainer = new TrackingPlateContainer().DownTheMiddle().Hidden();
    /// <summary>
    /// Set by each Open that takes a callback and kept after the answer, so only the latest caller
    /// is told.
    /// </summary>
    private AuthorizationEvent? _authorizationStatusCallback;

    public TrackingWrapper()
    {
        _customPopupContainer.OnApproved += AskForPermission;
        this.With(_overlay, _customPopupContainer, _platePopupContainer);
    }

    private static PrivacyManager Privacy => TovCenter.Instance!.PrivacyManager;

    public bool ShouldBePresented() => Privacy.ShouldPresentTracking();

    public bool HasConsented() => Privacy.HasConsented();

    /// <summary>Whether advertising networks may recognise the device.</summary>
    public bool GetFanAdvertiserTrackingEnabledFlag() => HasConsented();

    public void RequestTrackingPermission(AuthorizationEvent? callback) => Privacy.RequestTrackingPermission(callback);

    public override void Open(Language language)
    {
        base.Open(language);
        TovCenter.TriggerInteraction("tracking_view");
    }

    public void Open(Language language, AuthorizationEvent? authorizationStatusCallback)
    {
        _authorizationStatusCallback = authorizationStatusCallback;
        // Hides both pages first, so that a page from an earlier call isn't visible when another
        // type is chosen.
        ShowContainer(null);
        switch (Privacy.IdfaPopupType)
        {
            case IdfaPopupType.Plate:
                Open(language);
                TovCenter.TrackCustomEvent("IdfaUnityPlateShow");
                ShowContainer(_platePopupContainer);
                AskForPermission();
                break;
            // This view isn't opened here, so there is no tracking_view event, and the result goes
            // straight to ProcessAuthorizationResult without the Close in AskForPermission.
            case IdfaPopupType.OnlyNative:
                RequestTrackingPermission(ProcessAuthorizationResult);
                break;
            default:
                Open(language);
                TovCenter.TrackCustomEvent("IdfaUnityShow");
                // The request waits until the player clicks the button, because the constructor
                // subscribed AskForPermission to OnApproved.
                ShowContainer(_customPopupContainer);
                break;
        }
    }

    /// <returns>True if the player is asked about tracking. If not, the callback was called with the current permission.</returns>
    [Obsolete("Use ShouldBePresented & Open methods instead")]
    public bool TryOpen(Language language, AuthorizationEvent? authorizationStatusCallback)
    {
        if (!ShouldBePresented())
        {
            authorizationStatusCallback?.Invoke(Privacy.GetTrackingStatus());
            return false;
        }
        Open(language, authorizationStatusCallback);
        return true;
    }

    /// <summary>Does nothing, because the game doesn't report whether the player should be asked about tracking.</summary>
    public void TrackShouldBePresented(bool shouldBePresented)
    {
    }

    public void UpdateUi()
    {
        var config = Privacy.IdfaOptInRemoteConfig;
        _overlay.Color = config.overlay.GetColor();
        _platePopupContainer.UpdateUi(config, Language);
        _customPopupContainer.UpdateUi(config, Language);
    }

    protected override void OnEnabled()
    {
        // Settings that arrived while the view was disabled didn't call UpdateUi, so the pages are
        // brought up to date here before the subscription.
        UpdateUi();
        Privacy.OnServerSettingsReceived += UpdateUi;
    }

    protected override void OnDisabled() => Privacy.OnServerSettingsReceived -= UpdateUi;

    private void ShowContainer(Component? container) => ShowOnly(container, _customPopupContainer, _platePopupContainer);

    private void AskForPermission() => RequestTrackingPermission(status =>
    {
        // The stored callback runs in here, before the page is hidden and the view is closed.
        ProcessAuthorizationResult(status);
        ShowContainer(null);
        Close();
    });

    private void ProcessAuthorizationResult(AuthorizationStatus status)
    {
        TovCenter.TrackCustomEvent("IdfaNativeShow");
        var answer = status switch
        {
            AuthorizationStatus.Unknown => "IdfaNativeUnknown",
            AuthorizationStatus.Authorized => "IdfaNativeAccept",
            AuthorizationStatus.Denied => "IdfaNativeDeny",
            AuthorizationStatus.NotDetermined => "IdfaNativeNotDetermined",
            AuthorizationStatus.Restricted => "IdfaNativeRestricted",
            _ => null,
        };
        // A status outside the list sends no answer event, but the callback still receives it.
        if (answer is not null)
        {
            TovCenter.TrackCustomEvent(answer);
        }
        _authorizationStatusCallback?.Invoke(status);
    }
}
