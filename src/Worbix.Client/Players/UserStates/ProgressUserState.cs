using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>What the player has reached in all his rounds, on all his devices. It only grows.</summary>
public sealed class ProgressUserState
{
    /// <summary>The best round's, in per cent.</summary>
    [JsonProperty("accuracy")]
    public float Accuracy { get; set; }

    /// <summary>Its letters.</summary>
    [JsonProperty("longestWord")]
    public int LongestWord { get; set; }

    /// <summary>The furthest that the player has swiped in a round, in millimetres.</summary>
    [JsonProperty("swipeDistance")]
    public float SwipeDistance { get; set; }

    /// <summary>The points of the best word.</summary>
    [JsonProperty("wordScore")]
    public float WordScore { get; set; }

    /// <summary>The way of all rounds together, in millimetres.</summary>
    [JsonProperty("totalDistance")]
    public long TotalDistance { get; set; }

    /// <summary>All words that the player has ever found.</summary>
    [JsonProperty("words")]
    public HashSet<string> Words { get; private set; } = [];

    /// <summary>The finished games with players who never chose a face.</summary>
    [JsonProperty("facelessGames")]
    public HashSet<long> FacelessGames { get; private set; } = [];

    /// <summary>The marks of the last games whose result he has been told.</summary>
    [JsonProperty("toldResults")]
    public HashSet<string> ToldResults { get; private set; } = [];

    /// <summary>What has been introduced to him, by the name of its mark on the device.</summary>
    [JsonProperty("introduced")]
    public HashSet<string> Introduced { get; private set; } = [];

    /// <summary>When the last message was sent that the player has read in his team, in milliseconds since 1970.</summary>
    [JsonProperty("teamChatRead")]
    public long TeamChatRead { get; set; }

    /// <summary>When the player last removed the completed games from his list.</summary>
    [JsonProperty("gamesCleared", NullValueHandling = NullValueHandling.Ignore)]
    public DateTimeOffset? GamesCleared { get => field = WallClock.NotAfterNow(field); set; }

    /// <summary>Adds a round that has ended.</summary>
    /// <param name="round">What came of it.</param>
    /// <param name="isCounted">Else it was practice, where only personal bests can be reached.</param>
    public void Add(GameRoundResult round, bool isCounted)
    {
        Raise(round.Accuracy, round.LongestWord?.Length ?? 0, round.SwipeDistance, round.BestWordScore);
        if (isCounted)
        {
            TotalDistance += round.SwipeDistance;
            Words.UnionWith(round.Moves.Select(static move => move.Word));
        }
    }

    private void Raise(float accuracy, int longestWord, float swipeDistance, float wordScore) =>
        (Accuracy, LongestWord, SwipeDistance, WordScore) = (
            Math.Max(Accuracy, accuracy), Math.Max(LongestWord, longestWord), Math.Max(SwipeDistance, swipeDistance), Math.Max(WordScore, wordScore));
}
