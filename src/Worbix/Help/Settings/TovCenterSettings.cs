using Newtonsoft.Json;
using Worbix.Account;
using Worbix.Wire;

namespace Worbix.Help;

/// <summary>The configuration of TovCenter, the help and privacy centre, from a file in the assets. Missing values have a default.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TovCenterSettings
{
    public const string SettingsFolder = "TovCenter";
    public const string SettingsAssetName = "TovCenterSettings";
    public const string LicensesAssetName = "TovCenterAllLicenses";

    /// <summary>The path of the help articles in one language. {0} is the address of a help centre, {1} the language.</summary>
    public const string ZendeskApi = "{0}v2/help_center/{1}/";

    private static TovCenterSettings? _instance;

    [JsonProperty("gameId")] private Game _gameId = Game.Worbix;
    [JsonProperty("company")] private string _company = "";
    [JsonProperty("socialSettings")] private TovCenterSocialSettings _socialSettings = new();
    [JsonProperty("storePages")] private readonly StorePages _storePages = new();
    [JsonProperty("supportEmailAddress")] private string _supportEmailAddress = "";
    [JsonProperty("frameRate")] private int _frameRate = 60;
    [JsonProperty("checkForOrientation")] private bool _checkForOrientation;
    [JsonProperty("keepAcrossSceneChanges")] private bool _keepAcrossSceneChanges = true;
    [JsonProperty("overrideAttIosMessageEnglish")] private string? _overrideAttIosMessageEnglish;
    [JsonProperty("individualLicenses")] private List<License> _individualLicenses = [];
    [JsonProperty("minSearchAttempts")] private int _minSearchAttempts;
    [JsonProperty("maxSearchResults")] private int _maxSearchResults = 2;
    [JsonProperty("supportedLanguages")] private readonly Language[] _supportedLanguages = Enum.GetValues<Language>();
    [JsonProperty("helpshiftConfig")] private readonly HelpshiftConfig _helpshiftConfig = new();
    [JsonProperty("termsPageUrls")] private readonly Dictionary<string, string> _termsPageUrls = [];
    [JsonProperty("helpAddress")] private readonly string _helpAddress = "";
    private TovCenterTheme _theme = new();
    private string? _licenses;

    static TovCenterSettings() => Host.Resetting += static () => (_instance, UserId, Username, Language) = (null, 0, null, Language.EN_US);

    public enum Game
    {
        Worbix = 0,
        Tarvelion = 1,
        Tarvelion2 = 2,
        Quelmarin = 3,
        Zoberant = 4,
        Dravenhollow = 5,
        Brennivaltorq = 6,
        Tov = 7,
        Marrowin = 8,
        Brondakel = 10,
        Pravell = 11,
    }

    public static TovCenterSettings Instance => _instance ??= Load();

    public static long UserId { get; set; }
    public static string? Username { get; set; }
    public static Language Language { get; set; }

    // ---- the values in the settings file

    public static Game GameId { get => Instance._gameId; set => Instance._gameId = value; }
    /// <summary>The brand that the centre shows: the publisher's name, or one of those in <see cref="Help.Company"/>. Empty for the game's own name.</summary>
    public static string Company { get => Instance._company; set => Instance._company = value; }
    public static TovCenterTheme Theme { get => Instance._theme; set => Instance._theme = value; }
    public static TovCenterSocialSettings SocialSettings { get => Instance._socialSettings; set => Instance._socialSettings = value; }
    public static StorePages StorePages => Instance._storePages;
    public static string SupportEmailAddress { get => Instance._supportEmailAddress; set => Instance._supportEmailAddress = value; }
    public static int FrameRate { get => Instance._frameRate; set => Instance._frameRate = value; }
    public static bool CheckForOrientation { get => Instance._checkForOrientation; set => Instance._checkForOrientation = value; }
    public static bool KeepAcrossSceneChanges { get => Instance._keepAcrossSceneChanges; set => Instance._keepAcrossSceneChanges = value; }
    public static List<License> IndividualLicenses { get => Instance._individualLicenses; set => Instance._individualLicenses = value; }
    public static Language[] SupportedLanguages => Instance._supportedLanguages;
    public static HelpshiftConfig HelpshiftConfig => Instance._helpshiftConfig;

    public static string? OverrideAttIosMessageEnglish
    {
        get => Instance._overrideAttIosMessageEnglish;
        set => Instance._overrideAttIosMessageEnglish = value;
    }

    /// <summary>The texts of all licences that the game must show. Null if the assets contain no licences.</summary>
    public static string? Licenses
    {
        get => Instance._licenses ??= Assets.Text($"Resources/{SettingsFolder}/{LicensesAssetName}") is { } text
            ? string.Join("\n\n", [text, .. IndividualLicenses.Select(static license => Assets.Text(license.LicenseFile))])
            : null;
        set => Instance._licenses = value;
    }

    /// <summary>After this many searches, the link to support is always shown.</summary>
    public static int MinSearchAttemptsToShowFooter { get => Instance._minSearchAttempts; set => Instance._minSearchAttempts = value; }

    /// <summary>If a search finds no more articles than this, the link to support is shown.</summary>
    public static int MaxSearchResultsToShowFooter { get => Instance._maxSearchResults; set => Instance._maxSearchResults = value; }

    /// <summary>The page with the terms of service: the brand's own, or else the one on the game server.</summary>
    public static string TermsPageUrl =>
        Instance._termsPageUrls.GetValueOrDefault(Company) is { Length: > 0 } page ? page : ServerAddress + "terms";

    private static string ServerAddress => DeploymentSettings.Current.Address ?? "";

    /// <summary>The game's name in the addresses of help centres.</summary>
    public static string GetGameStringId(Game gameId) => gameId.ToString().ToLowerInvariant();

    /// <summary>The address from the settings, in which {0} is the game's name. Without such an address, the articles come from the game server.</summary>
    public static string GetZendeskApiUrl()
    {
        var address = Instance._helpAddress is { Length: > 0 } own ? string.Format(own, GetGameStringId(GameId)) : ServerAddress;
        return string.Format(ZendeskApi, address, Localisation.GetCurrentCultureName());
    }

    private static TovCenterSettings Load()
    {
        var settings = new TovCenterSettings();
        if (Assets.Text($"Resources/{SettingsFolder}/{SettingsAssetName}") is { } json)
        {
            JsonConvert.PopulateObject(json, settings);
        }
        return settings;
    }

    /// <param name="LicenseFile">A path in the assets.</param>
    public readonly record struct License(string Name, string LicenseFile);
}

/// <summary>The brands of the game's makers. A publisher's own name needs no constant.</summary>
public static class Company
{
    public const string Tov = "Tov";
    public const string Helvoring = "Helvoring";
}
