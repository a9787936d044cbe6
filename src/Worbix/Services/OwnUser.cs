namespace Worbix.Services;

/// <summary>The player at this machine in the form in which all others come from the server.</summary>
internal static class OwnUser
{
    public static WorbixUser Create()
    {
        var (player, network) = (CoreSessionPlayerPersistedData.Instance, UserMethodsExtended.Instance.FacebookData);
        return new WorbixUser
        {
            userId = player.GetUserId(),
            username = player.GetUsername(),
            avatarId = player.GetAvatarId(),
            facebookId = network.GetId(),
            useFacebookImage = network.IsUsingImage(),
            ranking = player.GetRanking(),
            userProgress = player.GetUserProgressRequestObject(),
            teamDetails = player.GetTeamDetailsRequestObject(),
        };
    }
}
