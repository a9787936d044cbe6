using Worbix.Wire;

namespace Worbix.Lobby;

/// <summary>What follows when the team screens have asked the server for something.</summary>
internal static class TeamRequestResults
{
    extension(Task request)
    {
        /// <summary>Waits for the answer. Without one, or when the server refuses, the player is told, and the result is false.</summary>
        public async Task<bool> OrConnectionError()
        {
            try
            {
                await request;
                return true;
            }
            catch (SkylanceRequestException refusal) when (refusal.ServerMessage is { } message and not ServerError.INTERNAL_ERROR)
            {
                var (title, body) = message == ServerError.NOT_ENOUGH_CURRENCY
                    ? ("TEAM_NOT_ENOUGH_CHIPS", "TEAM_NOT_ENOUGH_CHIPS_BODY")
                    : ("TEAM_REQUEST_REFUSED", "TEAM_REQUEST_REFUSED_BODY");
                RectViewController.ShowMessage(LocalizationManager.Localize(title), LocalizationManager.Localize(body));
                return false;
            }
            catch (Exception exception) when (exception is SkylanceRequestException or InvalidOperationException)
            {
                RectViewController.ShowConnectionErrorPopup();
                return false;
            }
        }
    }

    extension(ViewNavigationManager navigation)
    {
        /// <summary>The way back from a new team leads home, not to the search for one.</summary>
        public void ShowTeamInstead()
        {
            Locator.Get<TeamViewController>().Open();
            navigation.ClearStackExceptRootAndCurrent();
        }
    }
}
