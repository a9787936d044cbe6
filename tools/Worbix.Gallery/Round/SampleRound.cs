/*
 * Makes a played round on a fixed board, without anyone playing. Play solves the board with the
 * English dictionary and records some of the words as found in the shared GameResultData. Game
 * then wraps that result in a game against an opponent, so Play must have run before it.
 */
using Worbix.Round;
using Worbix.Words;

namespace Worbix.Gallery;

/// <summary>An example of a round, for the screens that follow a round.</summary>
internal static class SampleRound
{
    /// <summary>
    /// One letter for each of the 16 tiles. Bonuses runs parallel to it: index 1 puts "D" on the L.
    /// </summary>
    private const string Letters = "PLOSUNAREITDHTGE";
    private static readonly string[] Bonuses = ["", "D", "", "", "", "", "", "T", "", "W", "", "", "", "", "", ""];

    /// <summary>Fills the round's result as if every sixth word of the board was found.</summary>
    public static GameResultData Play()
    {
        var words = new FileReader(Path.Combine(AppContext.BaseDirectory, "assets"));
        words.ReadDictionary(BoardConstants.Language.English);
        var board = new Board();
        board.GenerateBoard(0, Bonuses, [.. Letters.Select(static letter => letter.ToString())], [], null);
        // The solver gets only the board, so the dictionary must be attached before FindAllWords.
        board.dawg = words.dawg;

        var result = GameResultData.Instance!;
        result.ResetGameResultData();
        (result.board, result.game, result.currentGameRound) = (board, new Game(), new GameRound());
        new Solver().FindAllWords(board, result.allWords, result.listAllMoves);
        // Leaves out the best word, then takes the words ranked 2, 8, 14 and so on by score.
        foreach (var move in result.listAllMoves.OrderByDescending(static move => move.TotalScore).Skip(1).Where(static (_, i) => i % 6 == 0))
        {
            // Spaces the words three seconds apart: 3000, 6000, 9000 and so on, counted by the
            // number of right words.
            move.TimeOffset = 3000 * ++result.numberOfRightWords;
            result.AddMove(move);
            result.totalScore += move.TotalScore;
            // Adds one distance per pair of neighbouring tiles, so a word of three letters adds
            // two.
            for (var i = 1; i < move.Sequence.Count; i++)
            {
                result.AddSwipeDistance(move.Sequence[i - 1], move.Sequence[i]);
            }
        }
        result.numberOfWrongWords = 3;
        result.AddXP(85);
        return result;
    }

    /// <summary>A game whose last round the player hasn't played yet. Its second round contains the words from <see cref="Play"/>.</summary>
    public static Game Game()
    {
        var result = GameResultData.Instance!;
        // The opponent found every ninth word in the solver's order, the first included. The times
        // are written out directly, as 2900, 5800 and so on, without changing any move's
        // TimeOffset.
        var opponentMoves = result.listAllMoves.Where(static (_, i) => i % 9 == 0).ToList();
        var round = new GameRound
        {
            round = 1,
            board = new GameBoard { board = [.. Letters.Select(static letter => letter.ToString())], bonus = [.. Bonuses], words = [.. result.allWords] },
            player1Done = true,
            player1Score = result.totalScore,
            player1Moves = GameHelper.EncodeMoves(result.listMoves),
            player1MoveTimes = GameHelper.EncodeMoveTimes(result.listMoves),
            player2Done = true,
            player2Score = opponentMoves.Sum(static move => move.TotalScore),
            player2Moves = GameHelper.EncodeMoves(opponentMoves),
            player2MoveTimes = string.Join(',', Enumerable.Range(1, opponentMoves.Count).Select(static i => 2900 * i)),
        };
        return new Game
        {
            id = 7,
            cacheTimestamp = "1",
            state = (int)GameState.RUNNING,
            player1User = new WorbixUser { userId = 1, username = "Juniper" },
            player2User = new WorbixUser { userId = 2, username = "Anouk", avatarId = 4, userProgress = new UserProgress { userExperienceLevel = 9 } },
            player1Score = 402 + round.player1Score,
            player2Score = 391 + round.player2Score,
            round = 2,
            rounds =
            [
                new GameRound
                {
                    // Both sides borrow the opponent's moves of the second round here, so the
                    // scores of 402 and 391 are set by hand and don't follow from the words. The
                    // game's totals add these same numbers.
                    player1Done = true, player1Score = 402, player1Moves = round.player2Moves,
                    player2Done = true, player2Score = 391, player2Moves = round.player2Moves,
                },
                round,
                new GameRound { round = 2 },
            ],
        };
    }
}
