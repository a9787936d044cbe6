using Newtonsoft.Json;

namespace Worbix.Client;

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class ShareTheLoveData
{
    public string? Link { get; set; }

    /// <summary>
    /// The link for people in the same network as the player. Null if <see cref="Link"/> also works there: many routers don't lead their own address back
    /// inside.
    /// </summary>
    public string? LinkAtHome { get; set; }

    /// <summary>Identifies the player in <see cref="Link"/>.</summary>
    public string? LinkReference { get; set; }

    /// <summary>The number of players who have installed the game through the link.</summary>
    public long InstallCount { get; set; }
}

/// <summary>The link with which the player invites others.</summary>
public sealed class ShareTheLovePersistedData() : SkylancePersistedData<ShareTheLoveData>("shareTheLove")
{
    public string? GetLink() => GetOrCreateNew().Link;

    public string? GetLinkAtHome() => GetOrCreateNew().LinkAtHome;

    public long GetInstallCount() => GetOrCreateNew().InstallCount;

    /// <summary>Other computers can't reach a server on this computer as "localhost". So the link gets this computer's network address.</summary>
    public void Set(ShareTheLoveResponse answer) => UpdateData(data =>
    {
        var own = DeploymentSettings.Current.Address;
        var address = answer.networkAddress is not null && own is not null && new Uri(own).IsLoopback ? answer.networkAddress : own;
        data.Link = answer.link?.Replace("{server}", answer.outsideAddress ?? address);
        data.LinkAtHome = answer.outsideAddress is null || answer.outsideAddress == address ? null : answer.link?.Replace("{server}", address);
    });

    public void Set(InstallCountResponse answer) => UpdateData(data => data.InstallCount = answer.installCount);

    public void Set(ShareTheLoveLinkReferenceResponse answer) => UpdateData(data => data.LinkReference = answer.linkReference);
}
