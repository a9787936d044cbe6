using System.Globalization;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Places of the week's leaderboard that get the same reward. The first place has the number 1.</summary>
internal readonly record struct RewardBand(IntRange Places, TournamentReward Reward);

internal static class RewardBands
{
    private const int Places = 20;

    /// <summary>The rewards of the player's tournament, if it has its own, otherwise the division's. Empty until the server has sent them.</summary>
    public static List<RewardBand> OfTournament(int division) =>
        Backend.Tournaments.Tournament?.rewardLadder is { Count: > 0 } ladder ? Join(ladder) : OfDivision(division);

    public static List<RewardBand> OfDivision(int division)
    {
        var name = division.ToString(CultureInfo.InvariantCulture);
        return Join(Backend.Tournaments.TournamentAllRewards?.rewardsConfiguration?.Find(other => other.division == name)?.rewards ?? []);
    }

    /// <summary>Fills a list with one card for each band. Older cards are removed.</summary>
    public static void ShowBands(this Stack list, List<RewardBand> bands)
    {
        list.Clear();
        foreach (var band in bands)
        {
            var cell = new RewardsCellBig();
            list.With(cell);
            cell.Initialize(band.Places, band.Reward);
        }
    }

    private static List<RewardBand> Join(List<TournamentReward> ladder)
    {
        var bands = TournamentHelper.SortRewardData(ladder).ToArray();
        return [.. bands.Select((band, i) =>
            new RewardBand(new IntRange(band.Key + 1, (i + 1 < bands.Length ? bands[i + 1].Key : Places) - band.Key), band.Value))];
    }
}
