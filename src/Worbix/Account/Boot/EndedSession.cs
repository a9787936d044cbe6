using Worbix.Wire;

namespace Worbix.Account;

/// <summary>
/// Logs the player out when the server no longer accepts their login, such as after a new password on another device. A running round is
/// finished first.
/// </summary>
public sealed class EndedSession : BehaviourBase
{
    private readonly QueueExecutor? _connector = Skylance.Instance?.QueueExecutor;

    protected override void OnCreated() => _connector?.SessionEndedEvent += LogOut;

    protected override void OnDestroyed() => _connector?.SessionEndedEvent -= LogOut;

    private static void LogOut(ServerError error) => ViewNavigationManager.InTurn(() =>
    {
        ServerState.EndOfSession =
            (error.ServerMessage == ServerError.USER_NOT_FOUND ? BootManager.AccountGone : BootManager.LoginEnded, Backend.Player.GetUserId());
        SettingsAccountController.LogOut(isEverywhere: false).LogFailure();
    });
}
