using Worbix.Wire;

namespace Worbix.Lobby;

/// <summary>Shows players how a request to the server has ended.</summary>
internal static class TeamRequestResults
{
    extension(Task request)
    {
        /// <summary>Waits for the answer. Without an answer, or if the server refuses, the player sees a message, and the result is false.</summary>
        public async Task<bool> OrConnectionError()
        {
            try
            {
                await request;
                return true;
            }
            catch (SkylanceRequestException refusal) when (refusal.ServerMessage is { } message and not ServerError.INTERNAL_ERROR)
            {
                var (title, body) = message switch
                {
                    ServerError.NOT_ENOUGH_CURRENCY => (Localize("TEAM_NOT_ENOUGH_CHIPS"), Localize("TEAM_NOT_ENOUGH_CHIPS_BODY")),
                    ServerError.TEAM_FULL => (Localize("TEAM_FULL"), Localize("TEAM_TUTORIAL_TEAM")),
                    _ => (Localize("TEAM_REQUEST_REFUSED"), Localize("TEAM_REQUEST_REFUSED_BODY")),
                };
                RectViewController.ShowMessage(title, body);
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
        /// <summary>
        /// Shows the player's new team, unless they have already left the search for a team. The back button then leads to the home screen, not to the
        /// search.
        /// </summary>
        public void ShowTeamInstead()
        {
            if (navigation.HasViewControllerInStack(Locator.Get<TeamJoinViewController>().Controller))
            {
                Locator.Get<TeamViewController>().Open();
                navigation.ClearStackExceptRootAndCurrent();
            }
        }
    }
}
