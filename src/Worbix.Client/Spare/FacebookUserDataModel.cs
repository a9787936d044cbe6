/*
 * Maps the social network's JSON profile of a player to objects, and carries the result of a
 * login. The profile wraps a "data" array in which each entry pairs one id of the player with the
 * app where that id is valid. Both the profile and the login result hold this wrapper, and its
 * methods search the entries or flatten them.
 */
using Newtonsoft.Json;

namespace Worbix.Client;

public sealed class FacebookUserDataModel
{
    [JsonProperty("name")]
    public string? UserName { get; set; }

    [JsonProperty("id")]
    public string? UserId { get; set; }

    [JsonProperty("token_for_business")]
    public string? TokenForBusiness { get; set; }

    /// <summary>
    /// Stays an empty wrapper if the JSON lacks this key, so its list can be searched without a
    /// null check.
    /// </summary>
    [JsonProperty("ids_for_business")]
    public IdsForBusinessModel IdsForBusiness { get; set; } = new();
}

/// <summary>The player's ids in the other games of the same maker.</summary>
public sealed class IdsForBusinessModel
{
    [JsonProperty("data")]
    public List<IdsForBusinessUserAppModel> AppList { get; set; } = [];

    /// <summary>
    /// Keeps the order and the number of the entries; one without an app gives a null appId instead
    /// of being dropped.
    /// </summary>
    public List<FacebookIdsForBusiness> GetList() =>
        AppList.ConvertAll(static app => new FacebookIdsForBusiness { appId = app.App?.Id, appScopedUserId = app.AppScopedUserId });

    /// <summary>
    /// Compares the player's id inside an app, not the id of the app itself.
    /// </summary>
    public bool HasScopedId(string id) => AppList.Exists(app => app.AppScopedUserId == id);

    /// <summary>
    /// Puts a comma after each entry, the last one too, so two entries give "a,b,".
    /// </summary>
    public override string ToString() => $"[IdsForBusinessModel: AppList={string.Concat(AppList.Select(static app => $"{app},"))}]";
}

public sealed class IdsForBusinessUserAppModel
{
    [JsonProperty("id")]
    public string? AppScopedUserId { get; set; }

    [JsonProperty("app")]
    public IdsForBusinessAppDataModel? App { get; set; }

    public override string ToString() => $"[IdsForBusinessUserAppModel: AppScopedUserId={AppScopedUserId}, App={App}]";
}

public sealed class IdsForBusinessAppDataModel
{
    [JsonProperty("category")]
    public string? Category { get; set; }

    [JsonProperty("link")]
    public string? Link { get; set; }

    [JsonProperty("name")]
    public string? Name { get; set; }

    [JsonProperty("namespace")]
    public string? Namespace { get; set; }

    [JsonProperty("id")]
    public string? Id { get; set; }

    public override string ToString() =>
        $"[IdsForBusinessAppDataModel: AppCategory={Category}, AppLink={Link}, AppName={Name}, AppNamespace={Namespace}, AppId={Id}]";
}

/// <summary>The result of a login to the social network.</summary>
public sealed class FacebookLoginModel
{
    public bool Success { get; set; }

    public string? UserId { get; set; }

    public string? AccessToken { get; set; }

    public string? TokenForBusiness { get; set; }

    public string? Name { get; set; }

    public IdsForBusinessModel IdsForBusiness { get; set; } = new();
}
