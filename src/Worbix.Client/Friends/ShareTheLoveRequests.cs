namespace Worbix.Client;

public sealed class ShareTheLoveRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    public Task<ShareTheLoveResponse> CreateShareLink() => Send(new CreateShareLinkRequest());

    public Task<ShareTheLoveLinkReferenceResponse> CreateShareLinkReference() => Send(new CreateShareLinkReferenceRequest());

    /// <summary>How many players came by the player's links.</summary>
    public Task<InstallCountResponse> InstallCount() => Send(new InstallCountRequest());

    /// <param name="linkReference">The link that the player came by.</param>
    /// <param name="becomeFriends">Befriend the one who gave it.</param>
    public Task<Response> InstallationAttribute(string linkReference, bool becomeFriends) =>
        Send(new CreateInstallationAttributionRequest { linkReference = linkReference, beFriends = becomeFriends });
}
