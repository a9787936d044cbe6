using Worbix.Wire.Games;
using static Worbix.Wire.Games.GameListType;

namespace Worbix.Client;

public sealed partial class GameMethodsExtended
{
    private const int LastRound = 2;

    /// <summary>Returns true if the user with this id is an opponent in a campaign. The campaign sets this function.</summary>
    public Func<long, bool> IsCampaignOpponent { get; set; } = static _ => false;

    /// <summary>
    /// Adds the player's round to the game on the device, and sends the round to the server. If this fails, it can be called again with the same
    /// result. The round is added only once.
    /// </summary>
    public async Task<GameResponse> RoundDone(Game game, GameRoundResult result)
    {
        var round = result.Round ??= Enter(game, result);
        var answer = await Requests.PlayRound(round, result.Time);
        if (answer.game is { } updated)
        {
            Take(updated);
        }
        return answer;
    }

    /// <summary>
    /// Adds the round to the game on the device, and marks the game as changed. Because of this mark, the server sends its own copy of the game
    /// again. This corrects the game on the device if the round never reaches the server.
    /// </summary>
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

    /// <summary>Replaces the game on the device with the server's copy.</summary>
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

    /// <summary>Moves the game to the list of finished games. If it belongs to a campaign, the game is removed instead.</summary>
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
