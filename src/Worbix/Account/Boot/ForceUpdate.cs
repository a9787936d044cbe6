using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Covers the screen when the game's version is too old for the server. The player can only update, quit or leave the server.</summary>
public sealed partial class ForceUpdate : BehaviourBase
{
    private const int LongestNoLink = 5;

    private string _url = "";
    private QueueExecutor? _connector;

    protected override void OnCreated()
    {
        _connector = Locator.FindReference<Skylance>()?.QueueExecutor;
        _connector?.ForceUpgradeReceivedEvent += ForceUpgradeRequested;
    }

    protected override void OnDestroyed() => _connector?.ForceUpgradeReceivedEvent -= ForceUpgradeRequested;

    /// <summary>Whether the server's settings let this version run.</summary>
    public bool VerifyVersionIsValid() => CheckForceUpdate(
        Backend.Settings.GetSetting<ForceUpdateSettings?>("ForceUpdateConfig", Json.Read<ForceUpdateSettings>, null));

    /// <summary>Returns true if the settings let this version run, or don't say. Otherwise, this covers the screen.</summary>
    public bool CheckForceUpdate(ForceUpdateSettings? settings)
    {
        if (AppUtils.Platform != RuntimePlatform.Android
            || !Version.TryParse(settings?.androidVersion, out var requiredVersion)
            || Version.Parse(AppUtils.GetVersion()) >= requiredVersion)
        {
            return true;
        }
        // A friend's server could name any page. There, only the one that came with the program counts.
        _url = ServerChoice.IsAway ? "" : settings.androidFreeStore ?? "";
        ShowForceUpgrade();
        return false;
    }

    public void ShowForceUpgrade()
    {
        if (_url.Length == 0)
        {
            _url = AppStoreLinks.AndroidFreeUrl;
        }
        _button.Face.Text = Localize(_url.Length > LongestNoLink ? "FORCE_UPDATE_BUTTONTEXT_URL" : "FORCE_UPDATE_BUTTONTEXT_QUIT");
        _view.SetActive(true);
    }

    /// <summary>Called when the server no longer accepts requests from this version.</summary>
    public void ForceUpgradeRequested()
    {
        _connector?.ForceUpgradeReceivedEvent -= ForceUpgradeRequested;
        ViewNavigationManager.InTurn(ShowForceUpgrade);
    }

    /// <summary>If no browser opens the page, the popup shows its address and copies it.</summary>
    public void OnClickUpdate()
    {
        if (_url.Length == 0)
        {
            Host.Current.Quit();
        }
        else if (!App.OpenLink(_url))
        {
            _body.Text = App.Clipboard = _url;
        }
    }
}

/// <summary>The oldest versions that may run, and where to get newer ones. "1.2" counts as older than "1.2.0".</summary>
public sealed class ForceUpdateSettings : CachedResponse
{
    public string? androidVersion { get; set; }
    public string? iosVersion { get; set; }
    public string? editorVersion { get; set; }
    public string? androidFreeStore { get; set; }
    public string? iosStore { get; set; }

    public override object CacheIdentifier => "ForceUpdateSetting";
}
