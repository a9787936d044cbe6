using Worbix.Wire.Games;
using static Worbix.Wire.Games.GameListType;

namespace Worbix.Client;

public sealed partial class GameMethodsExtended
{
    private const int LastRound = 2;

    /// <summary>Whether a user is an opponent in a campaign. The campaign sets this function.</summary>
    public Func<long, bool> IsCampaignOpponent { get; set; } = static _ => false;

    /// <summary>
    /// Enters the player's round into the device's copy of the game and sends it to the server. When that fails, the same result can be
    /// sent again: it is entered only once.
    /// </summary>
    public async Task<GameResponse> RoundDone(Game game, GameRoundResult result)
    {
        var round = result.Round ??= Enter(game, result);
        var answer = await UnansweredRounds.Await(game, round, () => Requests.PlayRound(round, result.Time));
        if (answer.game is { } updated)
        {
            Take(updated);
        }
        return answer;
    }

    /// <summary>Marks the device's copy as changed, so that the server sends its own again, even if the round never arrives.</summary>
    private GameRound Enter(Game game, GameRoundResult result)
    {
        var round = game.CurrentRound;
        if (round.MeDone)
        {
            return round;
        }
        game.SetChanged();
        Backend.Player.AddExperienceLocally(result.Experience);
        round.Enter(result);
        if (game.IsPlayer1)
        {
            game.player1Score += result.Score;
        }
        else
        {
            game.player2Score += result.Score;
        }
        if (round.OpponentDone && game.round == LastRound)
        {
            game.state = (int)GameState.FINISHED;
            End(game);
        }
        else if (round.OpponentDone)
        {
            game.round++;
            game.IsNew = true;
        }
        Keep(game);
        return round;
    }

    /// <summary>The server's copy replaces the player's.</summary>
    private void Take(Game answer)
    {
        var game = Keep(answer);
        if (!Holds(GAMES, game.id))
        {
            return;
        }
        if (game.ParsedState != GameState.FINISHED)
        {
            game.IsNew = true;
            Change(GAMES, games => games[games.FindIndex(other => other.id == game.id)] = game);
        }
        else
        {
            End(game);
        }
    }

    /// <summary>Moves the game to the finished ones, or removes it if it belongs to a campaign.</summary>
    private void End(Game game)
    {
        if (game.Opponent is { } opponent && IsCampaignOpponent(opponent.userId))
        {
            Remove(game.id, GAMES);
        }
        else
        {
            Finish(game);
        }
    }
}
