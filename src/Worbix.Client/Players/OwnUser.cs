using Worbix.Wire.Games;

namespace Worbix.Client;

internal static class OwnUser
{
    extension(CoreSessionPlayerPersistedData player)
    {
        /// <summary>Returns the logged-in player in the format in which the server sends other players.</summary>
        public WorbixUser ToUser(FacebookPersistedData network) => new()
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
