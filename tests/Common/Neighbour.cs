namespace Worbix.Tests;

/// <summary>Another player on the server, who invites the player, plays against them, removes them from a team, and blocks them.</summary>
/// <param name="clock">The server's clock. The clock of the player's machine may be wrong.</param>
internal sealed class Neighbour(TimeProvider clock)
    : BareClient(DeploymentSettings.Current, static () => DeploymentSettings.Current.Address!, Guid.NewGuid().ToString())
{
    private readonly List<long> _games = [];
    private long _team;

    public void Register() => User = Ask(new RequestAutoRegister { user = new SessionUser() });

    /// <summary>Invites the player to the neighbour's own team.</summary>
    public void Invite(long player)
    {
        if (_team == 0)
        {
            _team = Ask(new RequestCreateTeam { team = new Team { name = $"Inkwell {User!.userId}", icon = 1010 } })!.team!.teamId;
        }
        Ask(new RequestInviteUser { friendId = player });
    }

    public void RemoveFromTeam(long player)
    {
        if (_team != 0)
        {
            Ask(new RequestKickFromTeam { teamId = _team, memberId = player });
        }
    }

    public void Challenge(long player, int language = 0) =>
        _games.Add(Ask(new RequestCreateGame { game = new Game { language = language, player2User = new WorbixUser { userId = player } } })?.id ?? 0);

    /// <summary>Writes to the player in the latest game.</summary>
    public void Write(string message) => Ask(new RequestSendChatMessage { game = new Game { id = _games[^1], chatMessage = message } });

    /// <summary>Reads what the player has written.</summary>
    public void Read() => Ask(new RequestMarkChatRead { game = new Game { id = _games[^1] } });

    public void Block(long player) => Ask(new RequestBlockUser { user = new User { userId = player } });

    /// <summary>Requests the deletion of the neighbour's account, which happens after two weeks.</summary>
    public void DeleteAccount() => Ask(new RequestDataRemovalRequest());

    /// <summary>Plays a round in each game in which this player has a turn, without finding any words.</summary>
    public void PlayRounds()
    {
        foreach (var game in _games.Select(id => Ask(new RequestReadGame { game = new Game { id = id } })))
        {
            if (game is { ParsedState: GameState.RUNNING, CurrentRound.player1Done: false })
            {
                Ask(new RequestPlayRound { round = new GameRound { gameId = game.id, round = game.round, player1Moves = "", player1MoveTimes = "" } });
            }
        }
    }

    /// <summary>
    /// Sends a request and waits for the answer. Meanwhile, the game stands still. Returns null if the server refuses the request, for example
    /// because the player has declined an invitation.
    /// </summary>
    private T? Ask<T>(Request<T> request)
        where T : Response
    {
        request.requestId = Guid.NewGuid().ToString("N");
        return Task.Run(() => TrySendAsync(request, clock.GetUtcNow().ToUnixTimeMilliseconds())).GetAwaiter().GetResult().Answer;
    }
}
