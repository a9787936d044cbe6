using Worbix.Ads;
using Worbix.Words;
using GameMode = Worbix.Round.AbstractGameController.GameMode;

namespace Worbix.Round;

/// <summary>The facts about a way to play. Code must read these facts here instead of comparing modes.</summary>
/// <param name="Seconds">How long a round lasts, unless its event says otherwise.</param>
/// <param name="Placement">Which advertisement may follow when the player leaves the screens after the round.</param>
/// <param name="TrackedName">The name of this way to play in tracking events. Null if they don't contain it.</param>
/// <param name="HasServerGame">The server keeps the game. It chooses one board for both players, and records their words.</param>
/// <param name="IsMatch">Tracking events treat all rounds of a game as one match, which ends with the last round.</param>
/// <param name="OpponentIsFirst">The opponent has already played. Their words are shown once the player has played the round, too.</param>
/// <param name="AwaitsServer">What comes next depends on the server's answer, so the player waits for it.</param>
/// <param name="IsTraining">The round earns nothing, and isn't handed in.</param>
/// <param name="IsCounted">The round counts for achievements, and for the number of rounds played. Only a second press ends it early.</param>
internal sealed record RoundKind(
    int Seconds,
    AdPlacement Placement,
    string? TrackedName = null,
    bool HasServerGame = false,
    bool IsMatch = false,
    bool OpponentIsFirst = false,
    bool AwaitsServer = false,
    bool IsTraining = false,
    bool IsCounted = true)
{
    public static IReadOnlyDictionary<GameMode, RoundKind> All { get; } = new Dictionary<GameMode, RoundKind>
    {
        [GameMode.NormalGame] = new(RoundSeconds.Long, AdPlacement.gamesummary, "Normal Game Mode", HasServerGame: true, IsMatch: true),
        [GameMode.PracticeMode] = new(RoundSeconds.Long, AdPlacement.practice, IsTraining: true, IsCounted: false),
        [GameMode.TournamentMode] = new(RoundSeconds.Short, AdPlacement.tournamentsummary, "Tournament"),
        [GameMode.TeamPlayMode] = new(
            RoundSeconds.Short, AdPlacement.teamplaysummary, "TeamPlay", HasServerGame: true, IsMatch: true, OpponentIsFirst: true, AwaitsServer: true),
        [GameMode.CampaignGameMode] = new(RoundSeconds.Short, AdPlacement.gamesummary, HasServerGame: true, AwaitsServer: true),
        [GameMode.Tutorial] = new(RoundSeconds.Long, AdPlacement.NONE, IsTraining: true),
        [GameMode.EventMode] = new(RoundSeconds.Long, AdPlacement.eventsummary),
    };
}

internal static class RoundKinds
{
    extension(GameMode mode)
    {
        public RoundKind Kind => RoundKind.All[mode];
    }
}
