using Worbix.Round;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>
/// When the server no longer knows the player's login, as after a new password on another device, he is logged out here too, though not
/// in the middle of a round.
/// </summary>
public sealed class EndedSession : BehaviourBase
{
    private readonly QueueExecutor? _connector = Skylance.Instance?.QueueExecutor;

    protected override void OnCreated() => _connector?.SessionEndedEvent += LogOut;

    protected override void OnDestroyed() => _connector?.SessionEndedEvent -= LogOut;

    private static void LogOut(ServerError error)
    {
        // No opponent is found for him any more.
        Locator.FindReference<ViewNavigationManager>()?.CurrentView?.Get<GameBoardTransitionView>()?.Leave();
        ViewNavigationManager.InTurn(() =>
        {
            ServerState.EndOfSession =
                (error.ServerMessage == ServerError.USER_NOT_FOUND ? BootManager.AccountGone : BootManager.LoginEnded, Backend.Player.GetUserId());
            Locator.FindObjectOfTypeAll<SettingsAccountController>()?.LogOut().LogFailure();
        });
    }
}
