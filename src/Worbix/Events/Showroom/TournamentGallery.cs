/*
 * Opens the tournament's screens with sample data for the gallery. Two entries open a controller
 * directly, while the others share Reward, which opens one reward screen and moves it forward by a
 * number of steps.
 */
using Worbix.Look;

namespace Worbix.Events;

/// <summary>The screens of the tournament.</summary>
internal static class TournamentGallery
{
    [Gallery("Tournament, divisions")]
    public static Component Divisions() => SampleTournament.Opened<TournamentAllDivisionsController>(static divisions => divisions.Open(), SampleTournament.New());

    [Gallery("Tournament, rewards")]
    public static Component Rewards() => SampleTournament.Opened<TournamentAllRewardsController>(static rewards => rewards.Open(102), SampleTournament.New());

    [Gallery("Tournament, badge won")]
    public static Component Badge() => Reward(steps: 0);

    [Gallery("Tournament, promotion")]
    public static Component Promotion() => Reward(steps: 1);

    [Gallery("Tournament, coins won")]
    public static Component Coins() => Reward(steps: 3);

    private static Component Reward(int steps) => SampleTournament.Opened<TournamentRewardControllerV2>(
        screen =>
        {
            screen.Initialize(new TournamentRewardData(SampleTournament.New().rewardLadder![1], 101, 1));
            screen.Open();
            for (var step = 1; step <= steps; step++)
            {
                // The calls are scheduled together but run half a second apart: three steps
                // continue at 0.5, 1 and 1.5 seconds. With zero steps, the screen stays where it
                // opened.
                screen.Invoke(screen.Continue, 0.5f * step);
            }
        },
        SampleTournament.New());
}
