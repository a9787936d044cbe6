namespace Worbix.Client;

public sealed class ShareTheLoveRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    public Task<ShareTheLoveResponse> CreateShareLink() => SendOnce(new CreateShareLinkRequest());

    public Task<ShareTheLoveLinkReferenceResponse> CreateShareLinkReference() => Send(new CreateShareLinkReferenceRequest());

    /// <summary>Requests the number of players who have installed the game through the player's links.</summary>
    public Task<InstallCountResponse> InstallCount() => Send(new InstallCountRequest());

    /// <param name="linkReference">The text that identifies the inviter in the link.</param>
    /// <param name="becomeFriends">True if the player and the inviter become friends.</param>
    public Task<InstallationAttributionResponse> InstallationAttribute(string linkReference, bool becomeFriends) =>
        Send(new CreateInstallationAttributionRequest { linkReference = linkReference, beFriends = becomeFriends });
}
