using Worbix.Wire;

namespace Worbix.Account;

/// <summary>
/// Knows who is coming into the game, from the start of the program, or a press at the title, until he is in it. What the title shows,
/// what is tried again and whose a social account is follow from here. Of several tries only the last one counts.
/// </summary>
internal sealed class Entrance
{
    public event Action? Changed;

    public LoginAttempt Attempt { get; private set; } = new();

    /// <summary>Somebody wants to come in. Whoever is still on his way no longer does.</summary>
    /// <param name="isSocial">As whom the social network knows.</param>
    public void Begin(bool isSocial = false)
    {
        Backend.Player.BeginLogin();
        Attempt.State = LoginState.Free;
        Attempt = new LoginAttempt { IsSocial = isSocial };
        Wait();
    }

    public void Wait() => Change(LoginState.Waiting);

    public void Ask() => Change(LoginState.Asked);

    /// <summary>The title is the player's again. A login that is on its way may still open the game.</summary>
    public void Leave() => Change(LoginState.Free);

    /// <summary>Asks the server to let the player in. Whoever no longer waits hears nothing of a failure.</summary>
    public async Task Enter(Func<Task<SessionUser>> login, Action<SessionUser?, SkylanceRequestException?> answered)
    {
        var attempt = Attempt;
        attempt.Login = login;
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
            if (attempt.IsAwaited)
            {
                Leave();
                answered(null, exception);
            }
            return;
        }
        answered(player, null);
    }

    private void Change(LoginState state)
    {
        Attempt.State = state;
        Changed?.Invoke();
    }
}

/// <summary>One try to come into the game.</summary>
internal sealed class LoginAttempt
{
    /// <summary>The account in the social network belongs to whoever comes in by this.</summary>
    public bool IsSocial { get; init; }

    /// <summary>What is done when the player tries again.</summary>
    public Func<Task<SessionUser>> Login { get; set; } = static () => Backend.Player.AutoLogin();

    public LoginState State { get; set; }

    /// <summary>False once the player has turned to something else, or begun another try.</summary>
    public bool IsAwaited => State != LoginState.Free;
}

internal enum LoginState
{
    /// <summary>Nobody is waited for. The player may be filling in a form.</summary>
    Free,

    /// <summary>The busy sign stands in the title's place.</summary>
    Waiting,

    /// <summary>The player has a question to answer.</summary>
    Asked,
}
