using Worbix.Wire;

namespace Worbix.Account;

/// <summary>
/// The state of a login, which the title screen shows. A login begins at the start of the program or with a press on the title screen, and ends when
/// the player is in the game. If the player tries several times, only the last try counts.
/// </summary>
internal sealed class Entrance
{
    public event Action? Changed;

    public LoginAttempt Attempt { get; private set; } = new();

    /// <summary>Begins a new try to log in. Earlier tries no longer count.</summary>
    /// <param name="isSocial">True if the player logs in with their account in the social network.</param>
    public void Begin(bool isSocial = false)
    {
        Backend.Player.EndLogin();
        Attempt.State = LoginState.Free;
        Attempt = new LoginAttempt { IsSocial = isSocial };
        Wait();
    }

    public void Wait() => Change(LoginState.Waiting);

    public void Ask() => Change(LoginState.Asked);

    /// <summary>Ends a login that is still running, and lets the player use the title screen again. Somebody else may come in next.</summary>
    public void Leave()
    {
        Backend.Player.EndLogin();
        Change(LoginState.Free);
    }

    /// <summary>Sends a login to the server, and lets the game open if it succeeds.</summary>
    /// <param name="login">The request.</param>
    /// <param name="answered">Called with the player or the error, unless the login has ended before the answer.</param>
    public async Task Enter(Func<Task<SessionUser>> login, Action<SessionUser?, Error?> answered)
    {
        Attempt.Login = login;
        Wait();
        SessionUser player;
        try
        {
            player = await login();
        }
        catch (OperationCanceledException)
        {
            return;
        }
        catch (SkylanceRequestException exception)
        {
            Leave();
            answered(null, exception.Error);
            return;
        }
        SignalBroker.Default.Publish(new Signals.OnUserLogIn());
        answered(player, null);
    }

    private void Change(LoginState state)
    {
        Attempt.State = state;
        Changed?.Invoke();
    }
}

internal sealed class LoginAttempt
{
    /// <summary>True if the player logs in with their account in the social network.</summary>
    public bool IsSocial { get; init; }

    /// <summary>Called when the player tries to log in again.</summary>
    public Func<Task<SessionUser>> Login { get; set; } = static () => Backend.Player.AutoLogin();

    public LoginState State { get; set; }

    /// <summary>Whether the player still waits for this login. False if they do something else, or have begun another login.</summary>
    public bool IsAwaited => State != LoginState.Free;
}

internal enum LoginState
{
    /// <summary>No login is running. The player may be filling in a form.</summary>
    Free,

    /// <summary>The title screen shows the busy sign.</summary>
    Waiting,

    /// <summary>The player has a question to answer, such as which account to use.</summary>
    Asked,
}
