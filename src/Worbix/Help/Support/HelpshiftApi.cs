/*
 * Connects the player's account with the support service and opens the service's help pages or a
 * conversation. The service is installed in OnCreated; Init then stores the adapters and
 * subscribes to the account's events. A login event sets the first flag and leads to
 * LoginHelpshift, which passes on the player's id, name and email and sets the second flag.
 * ShowFAQs and ContactSupport need both flags and otherwise only log an error. A logout event
 * clears both, so the next login passes the player's data again.
 */
namespace Worbix.Help;

/// <summary>The support service. It receives the player's id while they are logged in.</summary>
public interface IHelpshiftApi
{
    void LoginHelpshift();

    /// <param name="cifDictionary">Facts about the player for the support service. The player's id and the device's name are added.</param>
    void ShowFAQs(Dictionary<string, object>? cifDictionary);

    void Init(
        ISegmentationPersistedDataAdapter? segmentationPersistedDataAdapter, ICorePlayerPersistedDataAdapter corePlayerPersistedDataAdapter,
        IUserMethods? userMethods);

    void SetLanguage(Language language);

    void Logout();

    void ContactSupport(Dictionary<string, object>? cifDictionary);
}

public sealed class HelpshiftApi : BehaviourBase, IHelpshiftApi
{
    private const string SkylanceNotLoggedInErrorMessage = "Skylance is not logged in yet!";
    private const string HelpshiftNotLoggedInErrorMessage = "Helpshift is not logged in!";

    private readonly HelpshiftSettings _helpshiftSettings = new(TovCenterSettings.HelpshiftConfig);
    private ISegmentationPersistedDataAdapter? _segmentationPersistedDataAdapter;
    /// <summary>
    /// Stays null until Init. The IsReady check covers this for ShowFAQs and ContactSupport,
    /// because the service's login flag can be set only after Init.
    /// </summary>
    private ICorePlayerPersistedDataAdapter _corePlayerPersistedDataAdapter = null!;
    private bool _isSkylanceLoggedIn;
    private bool _isHelpshiftLoggedIn;
    private bool _isHelpshiftInitialized;

    protected override void OnCreated()
    {
        var config = TovCenterSettings.HelpshiftConfig;
        Outside.Support.Install(config.AppIDAndroid, config.DomainName, _helpshiftSettings.GetInstallConfig());
        Outside.Support.SetEventsListener(new CoreHelpshiftEventsListener());
    }

    /// <summary>Sets up the support service. Later calls, after each logout, do nothing.</summary>
    public void Init(
        ISegmentationPersistedDataAdapter? segmentationPersistedDataAdapter, ICorePlayerPersistedDataAdapter corePlayerPersistedDataAdapter,
        IUserMethods? userMethods)
    {
        // Without this check, a second Init would subscribe both handlers again, and each logout
        // would then run twice.
        if (_isHelpshiftInitialized)
        {
            return;
        }
        (_segmentationPersistedDataAdapter, _corePlayerPersistedDataAdapter) = (segmentationPersistedDataAdapter, corePlayerPersistedDataAdapter);
        // Without userMethods nothing is subscribed, and the login has to be reported by a direct
        // call of OnSkylanceLoginSuccess.
        userMethods?.OnLoginSuccess += OnSkylanceLoginSuccess;
        userMethods?.OnLoggedOut += OnSkylanceLoggedOut;
        _isHelpshiftInitialized = true;
    }

    public void OnSkylanceLoginSuccess(LoginResult result)
    {
        _isSkylanceLoggedIn = true;
        LoginHelpshift();
    }

    public void OnSkylanceLoggedOut()
    {
        _isSkylanceLoggedIn = false;
        Logout();
    }

    /// <summary>
    /// Checks the account first and Init second, so the log names the first missing step. If the
    /// service is already logged in, the call does nothing.
    /// </summary>
    public void LoginHelpshift()
    {
        if (!_isSkylanceLoggedIn)
        {
            CoreLogger.LogError(SkylanceNotLoggedInErrorMessage);
        }
        else if (!_isHelpshiftInitialized)
        {
            CoreLogger.LogError("Helpshift is not initialized while trying to login.");
        }
        else if (!_isHelpshiftLoggedIn)
        {
            var player = _corePlayerPersistedDataAdapter;
            Outside.Support.Login(new()
            {
                ["userId"] = player.GetUserId().ToString(),
                ["userName"] = player.GetUsername() ?? "",
                ["userEmail"] = player.GetEmail() ?? "",
            });
            _isHelpshiftLoggedIn = true;
        }
    }

    /// <summary>
    /// A direct call clears only the service's flag; the account's flag stays, so LoginHelpshift
    /// can log the same player in again.
    /// </summary>
    public void Logout()
    {
        Outside.Support.Logout();
        _isHelpshiftLoggedIn = false;
    }

    public void SetLanguage(Language language)
    {
        if (!_isSkylanceLoggedIn)
        {
            CoreLogger.LogError(SkylanceNotLoggedInErrorMessage);
            return;
        }
        // Keeps the part before the first underscore: EN_US becomes en_us and then en.
        Outside.Support.SetLanguage(language.ToString().ToLowerInvariant().Split('_')[0]);
    }

    public void ShowFAQs(Dictionary<string, object>? cifDictionary)
    {
        if (IsReady())
        {
            Outside.Support.ShowFaqs(GetConversationConfig(cifDictionary));
        }
    }

    public void ContactSupport(Dictionary<string, object>? cifDictionary)
    {
        if (IsReady())
        {
            Outside.Support.ShowConversation(GetConversationConfig(cifDictionary));
        }
    }

    /// <summary>
    /// Changes the dictionary that the caller passed, and replaces entries named player_id or
    /// device that it already holds. Null starts a new one. Init must have run, since the player's
    /// id comes from its adapter.
    /// </summary>
    public Dictionary<string, object> GetConversationConfig(Dictionary<string, object>? cifDictionary)
    {
        cifDictionary ??= [];
        cifDictionary["player_id"] = new Dictionary<string, string>
        {
            ["type"] = "number", ["value"] = _corePlayerPersistedDataAdapter.GetUserId().ToString(),
        };
        cifDictionary["device"] = new Dictionary<string, string> { ["type"] = "singleline", ["value"] = System.Environment.MachineName };
        return new()
        {
            ["enableContactUs"] = _helpshiftSettings.GetEnableContactUsSetting(_segmentationPersistedDataAdapter),
            ["tags"] = new List<string> { _helpshiftSettings.GetPayerSubscriberTag(_segmentationPersistedDataAdapter) },
            ["cifs"] = cifDictionary,
        };
    }

    private bool IsReady()
    {
        if (_isSkylanceLoggedIn && _isHelpshiftLoggedIn)
        {
            return true;
        }
        // The account's login is the earlier condition: if it is missing, its message is logged,
        // even if the service is logged out too.
        CoreLogger.LogError(_isSkylanceLoggedIn ? HelpshiftNotLoggedInErrorMessage : SkylanceNotLoggedInErrorMessage);
        return false;
    }
}
