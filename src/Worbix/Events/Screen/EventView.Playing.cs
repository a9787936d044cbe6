using Worbix.Client.Rooms;
using Worbix.Round;
using Worbix.Shop;

namespace Worbix.Events;

public sealed partial class EventView
{
    /// <summary>The seconds that a round can take beyond its playing time: to begin, to show a booster's words, and to end.</summary>
    private const int Surroundings = 15;

    /// <summary>Completed when the server has answered the request to join the event, or the player has stopped waiting for the answer.</summary>
    private TaskCompletionSource _joining = new();

    private bool IsJoining => Controls.PlayButton.IsWaiting;

    /// <summary>The first press shows the boosters, the second one begins the round.</summary>
    public void OnPlay()
    {
        var isConfirmed = _isChoosingBoosters;
        _isChoosingBoosters = false;
        if (!HasEnoughTime())
        {
            DisplayNotPermittedEventPopup();
            if (isConfirmed && s_Room is not null && EventUtils.TryGetPlayerReward(UserId, s_Room, Data.RewardRanges ?? [], out var reward))
            {
                Tracking.TrackEventEnteredOutOfTimeFrame(reward.Rewards ?? [], Data, s_Room);
            }
        }
        else if (!CanPayEvent())
        {
            ShowStorePopUp();
        }
        else if (!isConfirmed)
        {
            ChooseBoosters();
        }
        else if (s_Room is not null)
        {
            StartRound(Ticket);
        }
        else
        {
            // The first round of a solo event is free.
            Join(() => StartRound(IsSolo ? 0 : Ticket));
        }
    }

    /// <summary>If the player closes the panel while the game waits for the server, the round isn't started.</summary>
    public void CloseBoosterPanel()
    {
        ToIdleConfig();
        _isChoosingBoosters = false;
        _joining.TrySetResult();
    }

    /// <summary>After a round, the boosters for the next round are shown at once, so that one press begins the next round.</summary>
    private void OfferNextRound()
    {
        if (_played == Data && s_Room?.GetStatus() == EventStatus.Ongoing && HasEnoughTime() && CanPayEvent()
            && (!IsSolo || _botCells.Exists(static cell => cell.CellState == BotCellState.Playable)))
        {
            ChooseBoosters();
        }
        _played = null;
    }

    private void ChooseBoosters()
    {
        Controls.EventBoostersView.Inject(Data);
        Controls.ToPlayEventConfigWithBoosters();
        // Keeps the next bot visible or, if there is none, the player's own row.
        ScrollTo(_botCells.Find(static cell => cell.CellState == BotCellState.Playable)?.Object ?? _target);
        _isChoosingBoosters = true;
    }

    /// <summary>Whether a round still fits into the event, even if boosters make it as long as possible.</summary>
    public bool HasEnoughTime() =>
        RemainingTime.TotalSeconds >= Data.RoundDuration + Locator.Get<TieredBoosterManager>().LongestExtraTime + Surroundings;

    private static bool CanPayEvent() => IsSolo || Backend.Commerce.AvailableChips >= Ticket;

    private void Join(Action joined)
    {
        WaitForAnswer();
        EventBackend.JoinOrCreateRoom(
            EventUtils.GetEventPeriodKey(Data.EventPeriod), Data, IsSolo ? 1 : MaxParticipants, s_PlayerState!,
            WhileHere<EventRoom>(room => Accept(room, joined)), WhileHere(Fail));
    }

    private void WaitForAnswer()
    {
        _joining = new TaskCompletionSource();
        foreach (var button in _botCells.SelectMany(static cell => (Button[])[cell.PlayButton, cell.UnlockButton]).Prepend(Controls.PlayButton))
        {
            button.WaitFor(_joining.Task).LogFailure();
        }
    }

    private void Accept(EventRoom room, Action then)
    {
        Show(Data, room);
        if (_joining.TrySetResult())
        {
            then();
        }
    }

    private void Fail()
    {
        if (_joining.TrySetResult())
        {
            RectViewController.ShowConnectionErrorPopup();
        }
    }

    private void StartRound(int price)
    {
        Tracking.TrackEventGameStarted(Data, s_Room!);
        ActiveEventRoom.Config(s_Room!, Data, EventBackend);
        // The player may have played on another device while this screen was open. The refresh loads the results of these rounds during the new
        // round.
        EventBackend.Refresh();
        var game = Locator.Get<GameController>();
        game.OpenView(
            new Game { language = FilePersistantManager.GetCurrentLanguage(), rounds = [new GameRound()] }, AbstractGameController.GameMode.EventMode, () =>
            {
                Locator.FindReference<Ledger>()?.Charge(PurchaseAssistant.SPEND_ONE_CHIP, price, PurchaseReason.BuyEventTicket);
                Controls.EventBoostersView.ConsumeTieredBooster();
            });
    }

    /// <summary>Sends the player's state to the server after a bot was unlocked.</summary>
    public void OnBotUnlockRefresh(Action onCompleted)
    {
        if (IsJoining)
        {
            return;
        }
        if (s_Room is null)
        {
            Join(onCompleted);
            return;
        }
        WaitForAnswer();
        EventBackend.UpdatePlayerState(s_Room, s_PlayerState!, WhileHere<EventRoom>(room => Accept(room, onCompleted)), WhileHere(Fail));
    }

    private static void ShowStorePopUp() => Locator.Get<ModalNavigationController>().CreateChipStore();

    private void DisplayNotPermittedEventPopup() => Views.OpenViewOnClick(typeof(EventEntranceInfo));
}
