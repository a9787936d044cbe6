/*
 * Settles solo matches against bots and checks what boosters do to a bot's score. The first test
 * turns a short text into stage progress, settles one match on it and reads the changed state back
 * in the same notation. The second loads a win rate configuration and then asks for a bot's
 * maximum score.
 */
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Round;

namespace Worbix.Tests.Round;

public sealed class BotMatchTests : GameTest
{
    /// <summary>The event has a stage of two bots, then a stage of one.</summary>
    [Theory]
    [InlineData("1", true, "2")]
    [InlineData("2", true, "2 1")]
    [InlineData("2 1", true, "2 1")]
    [InlineData("1", false, "1")]
    public void A_beaten_bot_makes_way_for_the_next_one(string met, bool wins, string afterwards)
    {
        // Against the same 300 points, a rate of 0 loses to the player and one of 200 beats them.
        var winRate = wins ? 0 : 200;
        var data = new EventData { SoloStages = [Stage(winRate, winRate), Stage(winRate)] };
        var state = new EventPlayerState
        {
            SoloProgresses = [.. met.Split(' ').Select(bots => new StageProgress
            {
                BotProgresses = [.. Enumerable.Range(0, int.Parse(bots)).Select(_ => new BotProgress { Unlocked = true })],
            })],
        };

        var (_, result) = BotMatch.Settle(data, state, score: 300, boosterPower: 0);

        Assert.Equal((wins, wins, 300, 1), (result.IsBeat, result.Unlocked, result.PlayerScore, result.TryCount));
        Assert.Equal(afterwards, string.Join(' ', state.SoloProgresses.Select(stage => stage.BotProgresses.Count)));
        // A stage opened by this match counts its first round: from "2" to "2 1" expects 1, while
        // "2 1" that stays "2 1" expects 0.
        Assert.Equal(state.SoloProgresses.Count > met.Split(' ').Length ? 1 : 0, state.SoloProgresses[^1].StageRounds);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 5)]
    [InlineData(4, 14)]
    public void Boosters_make_bots_weaker(int boosters, int adjustment)
    {
        // Boosters beyond the list repeat its last entry, so four take off 5 + 3 + 3 + 3 = 14.
        SoloBotUtils.SetWinRateConfig(new BotBoosterUsageWinAdjustmentConfig { WinRateAdjustments = [new(5), new(3)] });
        Assert.Equal(30 - adjustment, SoloBotUtils.GetMaxBotScore(50, 10, 2, boosters));
    }

    private static SoloStage Stage(params int[] winRates) =>
        new([], [.. winRates.Select(static winRate => new Bot(BotLevel.Normal, "", 5, winRate))]);
}
