using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>The player's progress and best results, from all rounds on all devices. The values never decrease.</summary>
public sealed class ProgressUserState : GrowingUserState
{
    /// <summary>The last award for found words needs this many. After years of play, all words would no longer fit into one request.</summary>
    private const int MostWords = 5000;

    /// <summary>The highest accuracy in a round, in per cent.</summary>
    [JsonProperty("accuracy")]
    public float Accuracy { get; set; }

    /// <summary>The number of letters of the longest word.</summary>
    [JsonProperty("longestWord")]
    public int LongestWord { get; set; }

    /// <summary>The longest distance that the player has swiped in a round, in millimetres.</summary>
    [JsonProperty("swipeDistance")]
    public float SwipeDistance { get; set; }

    /// <summary>The score of the best word.</summary>
    [JsonProperty("wordScore")]
    public float WordScore { get; set; }

    /// <summary>The distance that the player has swiped in all rounds together, in millimetres.</summary>
    [JsonProperty("totalDistance")]
    public long TotalDistance { get; set; }

    /// <summary>The words that the player has found. When there are enough for all awards, no more are added.</summary>
    [JsonProperty("words")]
    public HashSet<string> Words { get; private set; } = [];

    /// <summary>The finished games against players who never chose an avatar.</summary>
    [JsonProperty("facelessGames")]
    public HashSet<long> FacelessGames { get; private set; } = [];

    /// <summary>The finished games whose result the player has already seen. Only the latest games are kept.</summary>
    [JsonProperty("toldResults")]
    public HashSet<string> ToldResults { get; private set; } = [];

    /// <summary>The keys of the features whose introduction the player has already seen. The device's preferences use the same keys.</summary>
    [JsonProperty("introduced")]
    public HashSet<string> Introduced { get; private set; } = [];

    /// <summary>The time of the newest message that the player has read in the team's chat, in milliseconds since 1970 (UTC).</summary>
    [JsonProperty("teamChatRead")]
    public long TeamChatRead { get; set; }

    [JsonProperty("gamesCleared", NullValueHandling = NullValueHandling.Ignore)]
    public DateTimeOffset? GamesCleared { get; set; }

    /// <summary>Adds the results of a finished round.</summary>
    /// <param name="round">The round's result.</param>
    /// <param name="isCounted">False for a practice round, which can change the player's records, but not their totals.</param>
    public void Add(GameRoundResult round, bool isCounted)
    {
        Accuracy = Math.Max(Accuracy, round.Accuracy);
        LongestWord = Math.Max(LongestWord, round.LongestWord?.Length ?? 0);
        SwipeDistance = Math.Max(SwipeDistance, round.SwipeDistance);
        WordScore = Math.Max(WordScore, round.BestWordScore);
        if (isCounted)
        {
            TotalDistance += round.SwipeDistance;
            if (Words.Count < MostWords)
            {
                Words.UnionWith(round.OwnMoves.Select(static move => move.Word));
            }
        }
    }
}
