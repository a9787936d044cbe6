using Newtonsoft.Json;
using Worbix.Wire;

namespace Worbix.Help;

public interface IPrivacyManager
{
    void RequestDataRemoval(Action<PrivacyResponseModel>? receiver, string? email);

    void CancelDataRemoval(Action<PrivacyResponseModel>? receiver);
}

/// <summary>
/// The player's consent to the use of data, and requests about their data. The device stores the answers. Only the game server decides whether the
/// terms of service are accepted.
/// </summary>
public sealed partial class PrivacyManager : BehaviourBase, IPrivacyManager
{
    internal const string HasAcceptedTermsSettingsKey = "HasAcceptedTerms";

    /// <summary>Null until <see cref="Init"/> is called. Before that, nothing is sent to the server.</summary>
    private PrivacyMethods? _privacyMethods;

    /// <summary>True while the player's consent to the terms is on its way to the server, whose settings may still say "not accepted".</summary>
    private bool _isAccepting;

    public event Action? OnTermsOfServiceNeedsAccepting;

    public event Action? OnServerSettingsReceived;

    public bool IsInitialized { get; private set; }

    /// <summary>True if nobody had accepted the terms on this device when the game started.</summary>
    public bool IsNewUser { get; private set; } = true;

    /// <summary>Null until the server has answered.</summary>
    public PrivacyResponseModel? LatestDataRequestStatus { get; private set; }

    public bool HasLatestDataRequestStatus => LatestDataRequestStatus is not null;

    public IdfaOptInConfig IdfaOptInRemoteConfig { get; private set; } = new();

    /// <param name="customSettingsRequestType">Another request whose response contains privacy settings, so the manager also reads it.</param>
    public void Init(IQueueExecutor queueExecutor, Type? customSettingsRequestType)
    {
        _privacyMethods = new PrivacyMethods(queueExecutor);
        IsNewUser = !HasAcceptedTermsOfService;
        // Deletes the server's answers about the last player, because the next player must not see them.
        (LatestDataRequestStatus, _isAccepting) = (null, false);
        Type[] requests = customSettingsRequestType is null ? [typeof(RequestSettings)] : [typeof(RequestSettings), customSettingsRequestType];
        queueExecutor.ListenToRequests(OnSettingsReceived, requests);
        IsInitialized = true;
    }

    // ---- the player's data

    public void RequestDataDump(string email, Action<PrivacyResponseModel> receiver) => _privacyMethods?.RequestDataDump(email, receiver);

    public void RequestDataRemoval(Action<PrivacyResponseModel>? receiver, string? email)
    {
        ExpectRemoval(new DataRemovalRequestStatus { state = "PENDING", timeCreated = CommonHelper.ToUnixTime(CommonHelper.GetCurrentServerTime()) });
        _privacyMethods?.RequestDataRemoval(answer => receiver?.Invoke(answer), email);
    }

    public void CancelDataRemoval(Action<PrivacyResponseModel>? receiver)
    {
        ExpectRemoval(null);
        _privacyMethods?.CancelDataRemoval(answer => receiver?.Invoke(answer));
    }

    public void GetPrivacyRequestStatus(Action<PrivacyResponseModel> receiver) => _privacyMethods?.GetPrivacyRequestStatus(answer =>
    {
        LatestDataRequestStatus = answer;
        receiver(answer);
    });

    /// <summary>Treats a request to delete the player's data, or to cancel the deletion, as successful before the server has received it.</summary>
    private void ExpectRemoval(DataRemovalRequestStatus? removal)
    {
        Backend.Player.corePlayerData.SetRemovalRequested(removal is not null);
        LatestDataRequestStatus = new PrivacyResponseModel(
            new PrivacyResponse { dataRequestStatus = LatestDataRequestStatus?.DataDumpStatus, dataRemovalStatus = removal }, errorMessage: null);
    }

    // ---- the terms of service

    /// <summary>The terms count as accepted at once. If the server refuses the request, the player is asked again.</summary>
    public void AcceptTermsOfService(Action<PrivacyResponseModel>? callback)
    {
        HasAcceptedTermsOfService = _isAccepting = true;
        _privacyMethods?.AcceptTermsOfService(answer =>
        {
            _isAccepting = false;
            HasAcceptedTermsOfService = answer.Success;
            callback?.Invoke(answer);
        });
    }

    // ---- whether advertisers may recognise the device

    public void RequestTrackingPermission(AuthorizationEvent? callback) => Outside.TrackingPermission.RequestTrackingPermission(callback);

    public AuthorizationStatus GetTrackingStatus() => Outside.TrackingPermission.GetStatus();

    public bool HasConsented() => GetTrackingStatus() == AuthorizationStatus.Authorized;

    public bool ShouldPresentTracking() =>
        (!IdfaOnlyEnableForNewUsers || IsNewUser)
        && HasIdfaOptInPopupEnabled
        && HasAcceptedTermsOfService
        && GetTrackingStatus() == AuthorizationStatus.NotDetermined;

    // ---- what the server says

    private void OnSettingsReceived(Type requestType, Response response)
    {
        if (response is not Settings settings)
        {
            return;
        }
        if (!_isAccepting && settings.GetProperty(HasAcceptedTermsSettingsKey) is { } hasAccepted)
        {
            HasAcceptedTermsOfService = hasAccepted.ToBool();
        }
        if (!HasAcceptedTermsOfService)
        {
            OnTermsOfServiceNeedsAccepting?.Invoke();
        }
        if (settings.GetProperty(IdfaOptInConfig.Key) is { value: { } json })
        {
            Remember(JsonConvert.DeserializeObject<IdfaOptInConfig>(json) ?? new IdfaOptInConfig());
        }
        else
        {
            CoreLogger.LogError(
                $"Could not find a '{IdfaOptInConfig.Key}' setting. Make sure you have it in Ostrevel > Application > Client Settings for all environments you use.");
        }
        OnServerSettingsReceived?.Invoke();
    }

    internal void Remember(IdfaOptInConfig config)
    {
        IdfaOptInRemoteConfig = config;
        IdfaOnlyEnableForNewUsers = config.onlyEnableForNewUsers;
        IdfaOnlyOpenNativePopup = config.onlyOpenNativePopup;
        HasIdfaOptInPopupEnabled = config.enabled;
        IdfaPopupType = config.GetPopupType();
        FanIdfaBypassEnabled = config.fanIdfaBypass.enabled;
        FanIdfaBypassMaxIosVersion = config.fanIdfaBypass.maxIos.GetVersion();
    }
}
