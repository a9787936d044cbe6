using System.Diagnostics.CodeAnalysis;

namespace Worbix.Client;

/// <summary>The settings of the backend client. The program may replace them before the first scene.</summary>
public sealed class SkylanceConfig
{
    static SkylanceConfig() => Host.Resetting += static () => Instance = new SkylanceConfig();

    public static SkylanceConfig Instance { get; set; } = new();

    /// <summary>The environment of the server. Each environment except production has its own data folder.</summary>
    public Environment ServerEnvironment { get; init; } = Environment.Production;

    public string ApplicationName { get; init; } = "Worbix";

    /// <summary>The game's id on the server, for each environment.</summary>
    public Dictionary<Environment, int> ApplicationIds { get; init; } = [];

    /// <summary>A server address that replaces the deployment's address in every environment.</summary>
    public string? ApiUrlOverride { get; init; }

    /// <summary>The server address that replaces the deployment's address, for each environment.</summary>
    public Dictionary<Environment, string> ApiUrlOverrides { get; init; } = [];

    public string FacebookGamePageUrl { get; init; } = "";

    public AndroidStore Store { get; init; }

    /// <summary>The advertising settings to request from the server, for each platform and environment.</summary>
    public List<AdConfig> AdConfigs { get; init; } = [];

    public Environment GetEnvironment() => ServerEnvironment;

    public int GetApplicationId() => ApplicationIds.GetValueOrDefault(ServerEnvironment);

    public string GetApplicationKey() => DeploymentSettings.Current.ApplicationKey;

    public string GetApplicationName() => ApplicationName;

    public AndroidStore GetAndroidStore() => Store;

    public string GetFacebookGamePageUrl() => FacebookGamePageUrl;

    /// <summary>Always a phone, because the server's settings name only phones as platforms.</summary>
    public Platform GetPlatform() => Platform.Android;

    public AdConfig? GetAdConfig() => AdConfigs.Find(config => config.Platform == GetPlatform() && config.Environment == ServerEnvironment);

    /// <summary>Returns the address to which the paths of all requests are appended, or null while the program's own server is starting.</summary>
    public string? GetServerUrl() =>
        GetApiUrlOverride() is var address && IsApiUrlOverrideValid(address) ? address : DeploymentSettings.Current.Address;

    /// <summary>Returns the address that replaces the deployment's address. An invalid address is ignored.</summary>
    public string? GetApiUrlOverride() =>
        string.IsNullOrEmpty(ApiUrlOverride) ? ApiUrlOverrides.GetValueOrDefault(ServerEnvironment) : ApiUrlOverride;

    public bool IsApiUrlOverrideValid([NotNullWhen(true)] string? overrideUrl) =>
        Uri.IsWellFormedUriString(overrideUrl, UriKind.Absolute) && overrideUrl!.EndsWith("/api/", StringComparison.Ordinal);

    public enum Environment
    {
        Staging,
        Beta,
        Production,
    }

    /// <param name="Id">The name of the advertising settings on the server.</param>
    public sealed record AdConfig(Environment Environment, Platform Platform, string Id);

    public sealed record Currency(CurrencyId Id);

    public enum Platform
    {
        Android,
        iOS,
        Amazon,
        WebGL,
        Mac,
        Linux,
        Windows,
    }

    public enum LoginRegistrationType
    {
        Auto,
        Manual,
    }

    public enum AndroidStore
    {
        GooglePlay,
        Amazon,
    }

    public enum CurrencyId
    {
        Coin = 1,
        Star = 2,

        /// <summary>Real money. If the game isn't connected to an app store, this is play money, which players get for free.</summary>
        IAP = 3,
        FacebookConnect = 4,
        TournamentPoints = 5,
        Ink = 6,
        Hint = 7,
        Chips = 8,
        Stamp = 9,
        Gem = 10,
        Dust = 11,
        Crystal = 12,
        SuperHint = 20,
        MegaHint = 21,
        CustomCurrency1 = 30,
        CustomCurrency2 = 31,
        CustomCurrency3 = 32,
        CustomCurrency4 = 33,
        CustomCurrency5 = 34,
        CustomCurrency6 = 35,
    }
}
