/*
 * Draws the tournament screens with the data of SampleTournament. Most entries choose a
 * controller, an action that opens it and a tournament, where null stands for a player without
 * one. Overview and Named cover screens that differ in their tournament or view name. Info and
 * Reward open a screen of several pages and press Continue a given number of times, so that each
 * page can have a picture of its own.
 */
using Worbix.Events;

namespace Worbix.Gallery;

internal static class TournamentGallery
{
    [Gallery("Tournament, invitation")]
    public static Component Welcome() => Overview(null);

    [Gallery("Tournament, today")]
    public static Component Day() => Overview(SampleTournament.New());

    [Gallery("Tournament, week")]
    public static Component Week() => SampleTournament.Opened<TournamentOverviewControllerV2>(
        static overview =>
        {
            overview.OpenView();
            // Switches to the weekly tab a second after the overview has opened. The other entries
            // with this overview leave the tab as it opens.
            overview.Invoke(overview.ShowWeeklyTab, 1);
        },
        SampleTournament.New());

    /// <summary>
    /// The tournament lasts seven days, so a start eight days ago puts its end one day back, in
    /// line with the finished state.
    /// </summary>
    [Gallery("Tournament, over")]
    public static Component End() => Overview(SampleTournament.New(TournamentHelper.Finished, days: 8));

    [Gallery("Tournament, boosters")]
    public static Component Boosters()
    {
        // Set before the screen opens, so that the boosters are drawn as for a player who has
        // already seen their tutorial.
        FilePersistantManager.SetKeyOnValue("tournamentBoostersTutorialPlayed");
        return SampleTournament.Opened<TournamentBoosterController>(static boosters => boosters.Open(), SampleTournament.New());
    }

    [Gallery("Tournament, boosters explained")]
    public static Component AboutBoosters() => SampleTournament.Opened<TournamentBoosterController>(static boosters => boosters.OpenAboutBoostersPopup(), SampleTournament.New());

    [Gallery("Tournament, explained")]
    public static Component MoreInfo() => SampleTournament.Opened<TournamentOverviewControllerV2>(static overview => overview.OpenMoreInfoPopup(), SampleTournament.New());

    [Gallery("Tournament, introduced")]
    public static Component Introduction() => Info(steps: 0);

    [Gallery("Tournament, prizes introduced")]
    public static Component Prizes() => Info(steps: 1);

    [Gallery("Tournament, new avatar")]
    public static Component NewAvatar() => Info(steps: 2);

    /// <summary>
    /// Goes two pages further than the entry before it. The page after three steps has no entry
    /// here.
    /// </summary>
    [Gallery("Tournament, makes up")]
    public static Component NewCoins() => Info(steps: 4);

    [Gallery("Tournament, all about it")]
    public static Component Settings() => SampleTournament.Opened<TournamentInfoSettingsController>(static info => info.OpenView(), SampleTournament.New());

    [Gallery("Tournament, on one page")]
    public static Component OnePage() => Named(nameof(TournamentOverviewController), SampleTournament.New());

    /// <summary>
    /// The same view as in the entry above, but without a tournament.
    /// </summary>
    [Gallery("Tournament, on one page, new")]
    public static Component OnePageNew() => Named(nameof(TournamentOverviewController), null);

    [Gallery("Tournament, coins to collect")]
    public static Component ClassicReward() => Named(nameof(TournamentRewardController), SampleTournament.New(TournamentHelper.Finished, days: 8));

    [Gallery("Tournament, top list")]
    public static Component TopList() => Named(nameof(TournamentTopListController), SampleTournament.New());

    [Gallery("Tournament, divisions")]
    public static Component Divisions() => SampleTournament.Opened<TournamentAllDivisionsController>(static divisions => divisions.Open(), SampleTournament.New());

    /// <summary>
    /// 102 is the third of the six divisions, 100 to 105, for which SampleTournament gives rewards.
    /// </summary>
    [Gallery("Tournament, rewards")]
    public static Component Rewards() => SampleTournament.Opened<TournamentAllRewardsController>(static rewards => rewards.Open(102), SampleTournament.New());

    [Gallery("Tournament, badge won")]
    public static Component Badge() => Reward(steps: 0);

    [Gallery("Tournament, promotion")]
    public static Component Promotion() => Reward(steps: 1);

    [Gallery("Tournament, coins won")]
    public static Component Coins() => Reward(steps: 3);

    private static Component Overview(Tournament? tournament) =>
        SampleTournament.Opened<TournamentOverviewControllerV2>(static overview => overview.OpenView(), tournament);

    /// <summary>
    /// Opens a view by the name of its type through InstantiatedViews, so the action needs no
    /// controller.
    /// </summary>
    private static Component Named(string view, Tournament? tournament) =>
        SampleTournament.Opened<InstantiatedViews>(views => views.OpenViewOnClick(view), tournament);

    /// <summary>
    /// Zero steps leave the first page open. The calls are scheduled at once with growing delays,
    /// so four steps press Continue after 0.3, 0.6, 0.9 and 1.2 seconds, one page at a time.
    /// </summary>
    private static Component Info(int steps) => SampleTournament.Opened<TournamentInfoController>(
        screen =>
        {
            screen.OpenView();
            for (var step = 1; step <= steps; step++)
            {
                screen.Invoke(screen.Continue, 0.3f * step);
            }
        },
        SampleTournament.New());

    /// <summary>
    /// Works like Info, but with half a second between the steps: three steps press Continue after
    /// 0.5, 1 and 1.5 seconds.
    /// </summary>
    private static Component Reward(int steps) => SampleTournament.Opened<TournamentRewardControllerV2>(
        screen =>
        {
            // The screen gets its data before it opens. Index 1 of the ladder is second place,
            // whose reward includes a badge as well as chips and coins. The tournament made here
            // serves only to supply that ladder.
            screen.Initialize(new TournamentRewardData(SampleTournament.New().rewardLadder![1], 101, 1));
            screen.Open();
            for (var step = 1; step <= steps; step++)
            {
                screen.Invoke(screen.Continue, 0.5f * step);
            }
        },
        SampleTournament.New());
}
