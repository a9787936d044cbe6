/*
 * Translates the player 1 and player 2 fields of games and rounds into "me" and "opponent" by
 * comparing user ids with the logged-in player's id. That id is looked up at each access and not
 * stored, so results follow a change of login. A round finds its side through the game it is
 * linked to. Enter, Resign and SetChanged write to the objects in memory; storing and sending them
 * is left to GameMethodsExtended.
 */
using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Client;

/// <summary>A game stores player 1 and player 2. These members find out which of them is the logged-in player, and which is the opponent.</summary>
/// <remarks>If nobody is logged in, members that need the logged-in player throw an <see cref="InvalidOperationException"/>.</remarks>
public static class GameSides
{
    private static long OwnId => GameHelper.GetLoggedInUserWithError().GetUserId();

    extension(GameHelper)
    {
        // A player with id 0 counts as not logged in, just like a missing one, so the own id used
        // for comparisons is never 0.
        public static CoreSessionPlayerPersistedData GetLoggedInUserWithError() =>
            CoreSessionPlayerPersistedData.Instance is { } player && player.GetUserId() != 0
                ? player
                : throw new InvalidOperationException("Not logged in (Skylance.UserMethods.Player) returned null");

        // Of three messages, one read, one unread but sent by the player and one unread from the
        // opponent, only the last counts, so the result is 1. A missing conversation or message
        // list gives 0.
        public static int GetNumberOfUnreadChatMessages(GameChatConversation? chatConversation) =>
            chatConversation?.messages?.Count(static message => !message.read && message.sender != OwnId) ?? 0;
    }

    extension(Game game)
    {
        // False also if the player takes no part in the game or player 1 is missing. Members that
        // branch on this then treat the player as player 2.
        public bool IsPlayer1 => game.player1User?.userId == OwnId;

        public WorbixUser? Me => game.player1User?.userId == OwnId ? game.player1User
            : game.player2User?.userId == OwnId ? game.player2User
            : null;

        // Player 1 is tested first, so a game between two other people returns player 1. If player
        // 1 is missing, player 2 is returned unless that is the player.
        public WorbixUser? Opponent => game.player1User is { } first && first.userId != OwnId ? first
            : game.player2User is { } second && second.userId != OwnId ? second
            : null;

        public long MyScore => game.IsPlayer1 ? game.player1Score : game.player2Score;

        public long OpponentScore => game.IsPlayer1 ? game.player2Score : game.player1Score;

        /// <summary>True if nobody has played for so long that the game may soon end. Never true against opponents that the server plays.</summary>
        public bool IsInLastCallMode(double lastCallHourThreshold) =>
            game.ParsedState == GameState.RUNNING
            && game.Opponent?.IsPerson() == true
            && Backend.Settings.HoursSinceLastUpdate(Math.Max(game.roundOpened, game.lastUpdated)) > lastCallHourThreshold;

        // Overwrites the scores reached so far: if player 1 gives up at 120 to 90, player 1 gets 0
        // and player 2 gets ResignedScore.
        public void Resign()
        {
            (game.player1Score, game.player2Score) = game.IsPlayer1 ? (0L, Game.ResignedScore) : (Game.ResignedScore, 0L);
            game.state = (int)GameState.FINISHED;
            // Clears the cache timestamp, so IsDecided stays false until a copy from the server
            // brings a new one.
            game.SetChanged();
        }

        /// <summary>Marks the game on the device as newer than the server's copy.</summary>
        public void SetChanged() =>
            (game.lastUpdated, game.cacheTimestamp) = (CommonHelper.ToUnixTime(CommonHelper.GetCurrentServerTime()), null);

        /// <summary>Whether the server has said how the game ended. Until then, the device only guesses. The opponent may have given up first.</summary>
        public bool IsDecided => game is { ParsedState: GameState.FINISHED, cacheTimestamp: not null };

        // The side that gives up has a score of 0, so a positive own score in a resigned game
        // means that the opponent gave up.
        public bool DidOpponentResign() => game.ParsedState == GameState.FINISHED && game.IsGameResigned && game.MyScore > 0;

        // A lead in a running game isn't a win: at 30 to 20, this is false until the state is
        // FINISHED. For a finished game, exactly one of win, loss and draw is true.
        public bool DidPlayerWin() => game.ParsedState == GameState.FINISHED && game.MyScore > game.OpponentScore;

        public bool DidPlayerLose() => game.ParsedState == GameState.FINISHED && game.MyScore < game.OpponentScore;

        public bool IsGameDraw() => game.ParsedState == GameState.FINISHED && game.MyScore == game.OpponentScore;
    }

    extension(GameRound round)
    {
        // A round without a linked game yields false, so its player 2 fields are read and written
        // as the player's own.
        private bool IsPlayer1 => round.Game is { } game && game.IsPlayer1;

        public void Enter(GameRoundResult result) => round.Enter(result, round.IsPlayer1);

        // Takes the side explicitly, so it works for a round without a game. Distance, words,
        // experience and ink are shared by both sides and overwritten, while moves, bonus and
        // score are kept per side. The game's total score isn't touched; GameMethodsExtended adds
        // to it.
        internal void Enter(GameRoundResult result, bool isPlayer1)
        {
            (round.swipeDistance, round.wordsInRound) = (result.SwipeDistance, result.Moves.Count);
            (round.longestWord, round.bestWord, round.bestWordScore) = (result.LongestWord, result.BestWord, result.BestWordScore);
            (round.xpGained, round.inkGained) = (result.Experience, result.Ink);
            // Both values come from the same list, so that decoding can match moves with their
            // times.
            var (moves, times) = (GameHelper.EncodeMoves(result.Moves), GameHelper.EncodeMoveTimes(result.Moves));
            if (isPlayer1)
            {
                (round.player1Moves, round.player1MoveTimes, round.player1Bonus) = (moves, times, result.Bonus);
                (round.player1Done, round.player1Score) = (true, result.Score);
            }
            else
            {
                (round.player2Moves, round.player2MoveTimes, round.player2Bonus) = (moves, times, result.Bonus);
                (round.player2Done, round.player2Score) = (true, result.Score);
            }
        }

        public bool MeDone => round.IsPlayer1 ? round.player1Done : round.player2Done;

        public bool OpponentDone => round.IsPlayer1 ? round.player2Done : round.player1Done;

        // Needs no logged-in player, unlike the other members that tell who has played.
        public bool BothDone => round.player1Done && round.player2Done;

        public bool WaitingForOpponent => round.MeDone && !round.OpponentDone;

        public long MyScore => round.IsPlayer1 ? round.player1Score : round.player2Score;

        public long OpponentScore => round.IsPlayer1 ? round.player2Score : round.player1Score;

        // Decodes at each access, so keep the result in a variable when looping.
        public List<GameRoundMove> MyMoves => round.IsPlayer1
            ? GameHelper.DecodeMoves(round.player1Moves, round.player1MoveTimes)
            : GameHelper.DecodeMoves(round.player2Moves, round.player2MoveTimes);

        public List<GameRoundMove> OpponentMoves => round.IsPlayer1
            ? GameHelper.DecodeMoves(round.player2Moves, round.player2MoveTimes)
            : GameHelper.DecodeMoves(round.player1Moves, round.player1MoveTimes);

        /// <summary>The bonus tiles of the player's board. Boosters may have added some.</summary>
        public List<string>? MyBonus => (round.IsPlayer1 ? round.player1Bonus : round.player2Bonus) ?? round.board?.bonus;

        // Falls back to the board's tiles only on null; an empty list is returned as it is.
        public List<string>? OpponentBonus => (round.IsPlayer1 ? round.player2Bonus : round.player1Bonus) ?? round.board?.bonus;
    }
}
