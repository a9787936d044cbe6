using System.Collections;
using System.Security.Cryptography;
using System.Text;
using Worbix.Client.Rooms;
using Worbix.Events;

namespace Worbix.Round;

/// <summary>Sends the score of a round in an event to the server, before the player sees the result.</summary>
public sealed partial class GameController
{
    /// <summary>How many seconds the player waits for the server at most. If it doesn't answer, the score arrives later.</summary>
    private const float Patience = 5;

    /// <summary>Distinguishes this device from the player's other devices. Everybody in the event can read it, so the id is hashed.</summary>
    private static string DeviceMark => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(AppUtils.GetDeviceId())))[..8];

    private IEnumerator SettleEventRound(int boosterPower)
    {
        ActiveEventRoom.CatchUp();
        if (ActiveEventRoom.Room is not { } room || ActiveEventRoom.EventConfig is not { } data || room.GetStatus() != EventStatus.Ongoing)
        {
            Navigation.GoOn(Navigation.PopToRoot);
            yield break;
        }
        if (room.GetEndTime().ToUniversalTime() <= CommonHelper.GetCurrentServerTime())
        {
            Locator.FindReference<RoundKeeper>()?.GiveBack();
            Navigation.GoOn(() => Views.OpenViewOnClick(typeof(EventEntranceInfo), "EVENT_ENDED", "ROUND_TOO_LATE"));
            yield break;
        }

        if (EventUtils.TryGetEventParticipant(Player.GetUserId(), room, out var before)
            && EventUtils.TryGetPlayerPositionInLeaderboard(Player.GetUserId(), room.GetAllParticipants(), out var place))
        {
            Result.eventStanding = (place, before.State.Score);
        }
        var isStored = false;
        ActiveEventRoom.UpdatePlayerState(Settle(data, room, Result.totalScore, boosterPower), () => isStored = true);
        Locator.FindReference<RoundKeeper>()?.Settle();
        var limit = Host.Current.Clock.Now + Patience;
        yield return Wait.Until(() => isStored || Host.Current.Clock.Now > limit);
        Locator.FindReference<EventView>()?.UpdateSettings(data, ActiveEventRoom.Room!);
        ShowResult();
    }

    /// <summary>Enters the round's score in the player's state, as the event's mode requires, and returns the state.</summary>
    internal static EventPlayerState Settle(EventData data, EventRoom room, int score, int boosterPower)
    {
        var states = room.GetAllPlayerStates();
        if (data.Mode == Mode.SoloMode)
        {
            var progress = states.Values.First();
            PlayBot(data, progress, score, boosterPower);
            return progress;
        }
        var state = states.GetValueOrDefault(Player.GetUserId()) ?? new EventPlayerState();
        if (data.Mode == Mode.HighScore)
        {
            state.Score = Math.Max(state.Score, score);
            return state;
        }
        state.Score += score;
        (state.Gained ??= [])[DeviceMark] = state.Gained.GetValueOrDefault(DeviceMark) + score;
        return state;
    }

    private static void PlayBot(EventData data, EventPlayerState state, int score, int boosterPower)
    {
        var (bot, result) = BotMatch.Settle(data, state, score, boosterPower);
        (Result.botProgress, Result.botName) = (result, bot.Name);
        Tracking.TrackBotMatchFinished($"{data.Id}", data.Name, bot.Name, $"{bot.Level}", $"{result.BotScore}", score);
        BotMatch.ScheduleNotification(data, state);
    }

    /// <summary>The price of a round, in chips. Solo events are free.</summary>
    private static int GetTicket(EventData data) =>
        data.Mode == Mode.SoloMode ? 0 : Array.Find(data.TicketCost, static cost => cost.Currency == Currency.Chips)?.Amount ?? 0;
}
