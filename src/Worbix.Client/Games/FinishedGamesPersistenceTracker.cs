using Newtonsoft.Json;
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>Stores the games in which only the opponent's last round is missing, so that their results are tracked even after a restart.</summary>
public sealed class FinishedGamesPersistenceTracker(string userId)
{
    private readonly string _persistantCachePath = "FinishedGamesKey/" + userId;
    private List<TrackableGameData> _pendingGames = [];

    public void ReadFromFile() =>
        _pendingGames = JsonConvert.DeserializeObject<List<TrackableGameData>>(Preferences.GetText(_persistantCachePath)) ?? [];

    public void WriteToFile() => Preferences.SetText(_persistantCachePath, JsonConvert.SerializeObject(_pendingGames));

    public void AddPendingGame(TrackableGameData record)
    {
        _pendingGames.Add(record);
        WriteToFile();
    }

    /// <summary>Sends the result of a stored game to the tracking service, and removes the game.</summary>
    public void TrackGame(Game game)
    {
        if (GetPendingGame(game.id) is { } record)
        {
            record.SetResult(game);
            Tracking.Trackgame_finished_complex(record);
            _pendingGames.Remove(record);
            WriteToFile();
        }
    }

    public TrackableGameData? GetPendingGame(long gameId) => _pendingGames.Find(game => game.Id == gameId);

    public sealed class TrackableGameData(
        long id, string boardType, string? boostersActive, bool isFriend, int language, string opponentType, long opponentUserID, long playerScore)
    {
        public long Id { get; } = id;

        public string BoardType { get; } = boardType;

        /// <summary>The names of the active boosters, separated by ";". Null if there were none.</summary>
        public string? BoostersActive { get; } = boostersActive;

        public bool IsFriend { get; } = isFriend;

        public bool IsVictory { get; set; }

        public int Language { get; } = language;

        public long OpponentFinalScore { get; set; }

        /// <summary>"Player", "Bot" or "None".</summary>
        public string OpponentType { get; } = opponentType;

        public long OpponentUserID { get; } = opponentUserID;

        /// <summary>The difference between the two final scores.</summary>
        public long WinLossRate { get; set; }

        public long PlayerScore { get; } = playerScore;

        public void SetResult(Game game) =>
            (IsVictory, OpponentFinalScore, WinLossRate) = (game.DidPlayerWin(), game.OpponentScore, Math.Abs(game.MyScore - game.OpponentScore));
    }
}
