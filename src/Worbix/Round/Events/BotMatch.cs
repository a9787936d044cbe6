using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Scenes;

namespace Worbix.Round;

/// <summary>Stores the result of a round against a bot, and plans the notification for the next bot.</summary>
internal static class BotMatch
{
    /// <summary>Stores the result in the player's state.</summary>
    /// <param name="data">The event with its bots.</param>
    /// <param name="state">The player's state in the event's room, which this changes.</param>
    /// <param name="score">The player's score.</param>
    /// <param name="boosterPower">The strength of the boosters that helped.</param>
    /// <returns>The bot and its result.</returns>
    public static (Bot Bot, BotProgress Result) Settle(EventData data, EventPlayerState state, int score, int boosterPower)
    {
        var (stages, reached) = (data.SoloStages!, state.SoloProgresses!);
        var stage = stages[reached.Count - 1];
        var met = reached[^1].BotProgresses;
        var (bot, result) = (stage.Bots[met.Count - 1], met[^1]);

        result.BotScore = SoloBotUtils.GetBotScore(score, bot.WinRate, data.BotWinRateDecrementor, result.TryCount, boosterPower);
        result.PlayerScore = score;
        result.TryCount++;
        if (result.BotScore >= score)
        {
            (result.Unlocked, result.EnteringDateTime) = (false, CommonHelper.GetCurrentServerTime());
            return (bot, result);
        }
        result.IsBeat = true;
        var next = new BotProgress { EnteringDateTime = CommonHelper.GetCurrentServerTime() };
        if (met.Count < stage.Bots.Count)
        {
            met.Add(next);
        }
        else if (reached.Count < stages.Length)
        {
            reached.Add(new StageProgress { StageRounds = stages[reached.Count].Bots.Count, BotProgresses = [next] });
        }
        return (bot, result);
    }

    /// <summary>Plans a notification for the moment when the next bot is ready. After the last bot there is none.</summary>
    public static void ScheduleNotification(EventData data, EventPlayerState state)
    {
        var reached = state.SoloProgresses!;
        if (reached[^1].BotProgresses[^1].IsBeat)
        {
            return;
        }
        var bot = data.SoloStages![reached.Count - 1].Bots[reached[^1].BotProgresses.Count - 1];
        LocalNotificationWrapper.ScheduleLocalNotification(
            WallClock.UtcNow + bot.CooldownToTimeSpan(), App.ProductName, Localize("EVENT_SOLO_NOTIFICATION_BOT_TIMER_FREE", Localize(data.Title)));
    }
}
