using Newtonsoft.Json;

namespace Worbix.Wire.Games;

public enum GameState
{
    REQUEST,
    RUNNING,
    FINISHED,
}

/// <summary>A match of three rounds between two players.</summary>
public class Game : CachedResponse
{
    /// <summary>The score of the winner when the other player has given up. The loser then has 0.</summary>
    public const long ResignedScore = 300;

    public WorbixUser? player1User { get; set; }

    /// <summary>In a request for a new game, this is the wanted opponent. The id -1 means any opponent.</summary>
    public WorbixUser? player2User { get; set; }

    public long id { get; set; }
    public int applicationId { get; set; }
    public int language { get; set; }
    public int dictionaryVersion { get; set; }
    public int type { get; set; }

    /// <summary>The number of a <see cref="GameState"/>.</summary>
    public int state { get; set; }

    /// <summary>The index of the current round.</summary>
    public int round { get; set; }

    public List<GameRound>? rounds
    {
        get;
        set
        {
            field = value;
            UpdateRounds();
        }
    }

    public int requestedRanking { get; set; }
    public long player1Score { get; set; }
    public long player2Score { get; set; }

    /// <summary>True if a round wasn't played in time. If only one of the players has played the round, the other one has lost the game.</summary>
    public bool ranOut { get; set; }

    public long lastUpdated { get; set; }

    /// <summary>
    /// When the current round became playable. If the server was off since then, this is later in games between people, because they couldn't play.
    /// </summary>
    public long roundOpened { get; set; }

    public bool randomOpponent { get; set; }

    /// <summary>The message to send. Only set in a request.</summary>
    public string? chatMessage { get; set; }

    public GameChatConversation? chatConversation { get; set; }

    /// <summary>Whether the game's card is marked as new.</summary>
    [JsonIgnore]
    public bool IsNew { get; set; }

    public override object CacheIdentifier => id;

    [JsonIgnore]
    public GameState ParsedState => (GameState)state;

    [JsonIgnore]
    public GameRound CurrentRound => rounds![round];

    /// <summary>
    /// Whether a player has given up. The scores then have fixed values, and aren't the sums of the rounds. A round that arrives after the surrender
    /// doesn't change this.
    /// </summary>
    [JsonIgnore]
    public bool IsGameResigned => ParsedState == GameState.FINISHED
        && (player1Score, player2Score) is (ResignedScore, 0) or (0, ResignedScore)
        && (rounds?.Sum(static round => round.player1Score), rounds?.Sum(static round => round.player2Score)) != (player1Score, player2Score);

    /// <summary>Sets <see cref="GameRound.Game"/> in all rounds.</summary>
    public void UpdateRounds()
    {
        foreach (var gameRound in rounds ?? [])
        {
            gameRound.Game = this;
        }
    }
}

public sealed class GameRound
{
    public string? type { get; set; }
    public long gameId { get; set; }
    public bool player1Done { get; set; }
    public int player1Score { get; set; }
    public bool player2Done { get; set; }
    public int player2Score { get; set; }
    public int round { get; set; }
    public int languageId { get; set; }
    public int dictionaryVersion { get; set; }
    public long seed1 { get; set; }
    public long seed2 { get; set; }
    public long seed3 { get; set; }
    public string? player1Moves { get; set; }
    public string? player2Moves { get; set; }
    public string? player1MoveTimes { get; set; }
    public string? player2MoveTimes { get; set; }

    /// <summary>The first player's version of <see cref="GameBoard.bonus"/>, if their boosters have changed it.</summary>
    public List<string>? player1Bonus { get; set; }

    public List<string>? player2Bonus { get; set; }

    // The fields from here to <see cref="inkGained"/> are about the player who sends the round.
    public int wordsInRound { get; set; }
    public string? longestWord { get; set; }
    public string? bestWord { get; set; }
    public int bestWordScore { get; set; }
    public long swipeDistance { get; set; }
    public int xpGained { get; set; }
    public int inkGained { get; set; }

    public GameBoard? board { get; set; }

    [JsonIgnore]
    public Game? Game { get; set; }
}

public sealed class GameBoard : Response
{
    /// <summary>The letters of the 4×4 tiles.</summary>
    public List<string>? board { get; set; }

    /// <summary>For each tile, "D" or "T" if its letter counts double or triple, and "V" or "W" if the whole word does.</summary>
    public List<string>? bonus { get; set; }

    public List<string>? words { get; set; }
}

public sealed class GameChatConversation
{
    public long userId { get; set; }
    public long conversationId { get; set; }
    public long lastUpdated { get; set; }
    public List<GameChatMessage>? messages { get; set; }

    /// <summary>Players who have written to the team, and have left it since.</summary>
    public List<WorbixUser>? formerMembers { get; set; }
}

public sealed class GameChatMessage
{
    public const int Longest = 2000;

    public long timeSent { get; set; }

    /// <summary>The id of the player who wrote the message.</summary>
    public long sender { get; set; }

    public bool read { get; set; }
    public string? message { get; set; }
}
