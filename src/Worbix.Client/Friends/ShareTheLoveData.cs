using Newtonsoft.Json;

namespace Worbix.Client;

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class ShareTheLoveData
{
    public string? Link { get; set; }

    /// <summary>Identifies the player in <see cref="Link"/>.</summary>
    public string? LinkReference { get; set; }

    /// <summary>The number of players who have installed the game through the link.</summary>
    public long InstallCount { get; set; }
}

/// <summary>The link with which the player invites others.</summary>
public sealed class ShareTheLovePersistedData() : SkylancePersistedData<ShareTheLoveData>("shareTheLove")
{
    public string? GetLink() => GetOrCreateNew().Link;

    public long GetInstallCount() => GetOrCreateNew().InstallCount;

    /// <summary>Other computers can't reach a server on this computer as "localhost". So the link gets this computer's network address.</summary>
    public void Set(ShareTheLoveResponse answer) => UpdateData(data => data.Link =
        answer.networkAddress is { } address && DeploymentSettings.Current.Address is { } own && new Uri(own).IsLoopback
            ? answer.link?.Replace("{server}", address)
            : DeploymentSettings.Expand(answer.link));

    public void Set(InstallCountResponse answer) => UpdateData(data => data.InstallCount = answer.installCount);

    public void Set(ShareTheLoveLinkReferenceResponse answer) => UpdateData(data => data.LinkReference = answer.linkReference);
}
