namespace Worbix.Wire;

[API("sharethelove/createLink", isDeed = false, description = "")]
public sealed class CreateShareLinkRequest : Request<ShareTheLoveResponse>;

[API("sharethelove/createLinkReference", isDeed = false, description = "fetch only a link reference, not a full link")]
public sealed class CreateShareLinkReferenceRequest : Request<ShareTheLoveLinkReferenceResponse>;

/// <summary>Reports whose link has brought the player to the game.</summary>
[API("sharethelove/attributeInstallation", description = "client controlled installation attribution")]
public sealed class CreateInstallationAttributionRequest : Request<InstallationAttributionResponse>
{
    public string? linkReference { get; set; }
    public bool beFriends { get; set; }
}

[API("sharethelove/installCount", isDeed = false, description = "")]
public sealed class InstallCountRequest : Request<InstallCountResponse>;

public sealed class ShareTheLoveResponse : Response
{
    public string? link { get; set; }

    /// <summary>An address at which other machines reach the server. It replaces "localhost" in <see cref="link"/>. Null if there is none.</summary>
    public string? networkAddress { get; set; }

    /// <summary>An address at which people who live elsewhere reach the server. Null if there is none.</summary>
    public string? outsideAddress { get; set; }
}

public sealed class ShareTheLoveLinkReferenceResponse : Response
{
    public string? linkReference { get; set; }
}

public sealed class InstallationAttributionResponse : Response
{
    /// <summary>The id of the player whose link it was.</summary>
    public long inviterUserId { get; set; }
}

public sealed class InstallCountResponse : Response
{
    public long installCount { get; set; }
}
