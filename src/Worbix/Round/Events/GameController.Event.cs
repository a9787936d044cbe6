using System.Collections;
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Wire.Games;

namespace Worbix.Round;

/// <summary>A round of an event counts in the event's room before the player sees how it went.</summary>
public sealed partial class GameController
{
    /// <summary>Without an answer the score still arrives, but later: so long the player is kept waiting.</summary>
    private const float Patience = 10;

    private IEnumerator SettleEventRound(int boosterPower)
    {
        if (ActiveEventRoom.Room is not { } room || ActiveEventRoom.EventConfig is not { } data || room.GetStatus() != EventStatus.Ongoing)
        {
            yield return NavigationIsFree();
            Navigation.PopToRoot();
            yield break;
        }
        if (room.GetEndTime().ToUniversalTime() <= DateTime.UtcNow)
        {
            RefundTicket(data);
            yield return NavigationIsFree();
            Views.OpenViewOnClick(typeof(EventEntranceInfo));
            yield break;
        }

        var isStored = false;
        HandIn(data, room, boosterPower, () => isStored = true);
        var limit = Host.Current.Clock.Now + Patience;
        yield return Wait.Until(() => isStored || Host.Current.Clock.Now > limit);
        Locator.FindReference<EventView>()?.UpdateSettings(data, ActiveEventRoom.Room!);
        _gameOver.Open();
    }

    private static void HandIn(EventData data, EventRoom room, int boosterPower, Action stored)
    {
        var player = Player.GetUserId();
        var states = room.GetAllPlayerStates();
        if (data.Mode == Mode.SoloMode)
        {
            var state = states.Values.First();
            PlayBot(data, state, boosterPower);
            ActiveEventRoom.UpdatePlayerState(state, stored);
            return;
        }
        var before = states.GetValueOrDefault(player)?.Score ?? 0;
        var score = data.Mode == Mode.HighScore ? Math.Max(before, Result.totalScore) : before + Result.totalScore;
        ActiveEventRoom.SubmitScore(score, player, stored);
    }

    private static void PlayBot(EventData data, EventPlayerState state, int boosterPower)
    {
        var (bot, result) = BotMatch.Settle(data, state, Result.totalScore, boosterPower);
        (Result.botProgress, Result.botName) = (result, bot.Name);
        Tracking.TrackBotMatchFinished($"{data.Id}", data.Name, bot.Name, $"{bot.Level}", $"{result.BotScore}", Result.totalScore);
        BotMatch.ScheduleNotification(data, state);
    }

    /// <summary>The event ended while the player played. Solo events are not paid for.</summary>
    private static void RefundTicket(EventData data)
    {
        if (data.Mode != Mode.SoloMode && Array.Find(data.TicketCost, static cost => cost.Currency == Currency.Chips) is { Amount: > 0 } ticket)
        {
            Locator.FindReference<PurchaseAssistant>()?
                .AddPurchaseOrder(PurchaseAssistant.ADD_ONE_CHIP, ticket.Amount, PurchaseReason.EventExpiredRefund, null, isLocalOnly: false)
                .Purchase();
        }
    }
}
