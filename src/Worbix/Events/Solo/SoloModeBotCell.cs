using Worbix.Client.Rooms;
using Worbix.Shop;

namespace Worbix.Events;

public enum BotCellState
{
    Locked,

    /// <summary>The player has to wait, or to pay.</summary>
    Unlockable,
    Playable,
    Completed,
}

/// <summary>Whether skipping the wait for the next bot has a price. If not, the server's settings say <see cref="Relative"/>.</summary>
public enum UnlockBotPaymentMode
{
    Fixed,
    Relative,
}

/// <summary>A bot of a solo event. The player can only play against the next bot, at once or after some waiting.</summary>
public sealed partial class SoloModeBotCell : ViewPartBase
{
    /// <summary>
    /// The product that the player buys to skip the wait for a bot. If the wait ends during the payment, the player can skip the next wait without
    /// paying again.
    /// </summary>
    private const string UnlockProduct = "UnlockSoloModeBot";

    private Bot _bot = null!;
    private BotProgress? _botProgress;
    private EventData _eventData = null!;
    private Action _onClickCell = null!;
    private Action<Action> _onBotUnlock = null!;
    private Func<bool> _hasEnoughTime = null!;

    public BotCellState CellState { get; private set; }

    internal Button PlayButton => _playable;

    internal Button UnlockButton => _unlockable;

    private Ledger Ledger => field ??= Locator.Get<Ledger>();

    /// <param name="botConfigName">The name of the list that contains the pictures of the event's bots.</param>
    /// <param name="playerStateGetter">Returns the player's progress in the event.</param>
    /// <param name="onPlayButtonClicked">Begins a round against the bot.</param>
    /// <param name="onBotUnlocked">Called when the player can play against the bot. Stores this, and then calls the action that it is given.</param>
    /// <param name="hasEnoughTime">Whether a round still fits into the event.</param>
    public void Initialize(
        string botConfigName, int stageIndex, int botIndex, SoloStage soloStage, EventData eventData, Func<EventPlayerState> playerStateGetter,
        Action onPlayButtonClicked, Action<Action> onBotUnlocked, Func<bool> hasEnoughTime)
    {
        (_bot, _eventData, _onClickCell, _onBotUnlock, _hasEnoughTime) =
            (soloStage.Bots[botIndex], eventData, onPlayButtonClicked, onBotUnlocked, hasEnoughTime);
        var stages = playerStateGetter().SoloProgresses ?? [];
        _botProgress = stages.ElementAtOrDefault(stageIndex)?.BotProgresses.ElementAtOrDefault(botIndex);
        InitBotConfig(botConfigName);
        if (_botProgress is not { } progress)
        {
            SetState(BotCellState.Locked);
        }
        else if (progress.IsBeat)
        {
            SetState(BotCellState.Completed);
        }
        else if (progress.Unlocked)
        {
            SetState(BotCellState.Playable);
        }
        else
        {
            CoolDown(progress);
            UseTicket();
        }
    }

    public void PlayMatch()
    {
        if (IsInTime())
        {
            _onClickCell();
        }
    }

    /// <summary>Lets the player pay to skip the wait.</summary>
    public void PurchaseUnlock()
    {
        if (!IsInTime() || Backend.Commerce.GetProductWithName(UnlockProduct) is not { } product)
        {
            return;
        }
        if (product.HasConfig && product.GetConfig<UnlockBotPaymentMode>() != UnlockBotPaymentMode.Fixed)
        {
            UnlockBot(displayBoosters: false);
            return;
        }
        var price = product.Prices[0];
        if (!Backend.Commerce.CanAffordProduct(product, price.CurrencyId, 1))
        {
            Locator.Get<ModalNavigationController>().CreateCoinStore();
            return;
        }
        _labelTicker.StopTicker();
        _unlockable.WaitFor(Ledger.BuyTicket(UnlockProduct, UnlockProduct, PurchaseReason.SoloUnlockBot)).Then(result => FinishUnlock(result, product));
    }

    /// <summary>Unlocks the bot at once if the player has already paid.</summary>
    public void UseTicket()
    {
        if (CellState == BotCellState.Unlockable && Ledger.HasTicket(UnlockProduct))
        {
            UnlockBot(displayBoosters: false);
        }
    }

    /// <summary>Called when the event is over. The player can't play against any bot any more.</summary>
    public void ToEndedState()
    {
        _labelTicker.StopTicker();
        if (CellState != BotCellState.Completed)
        {
            SetState(BotCellState.Locked);
        }
    }

    private void CoolDown(BotProgress progress)
    {
        // Uses the server's clock, because another device may have a different time.
        var left = progress.EnteringDateTime.ToUniversalTime() + _bot.CooldownToTimeSpan() - CommonHelper.GetCurrentServerTime();
        if (left < TimeSpan.Zero)
        {
            SetState(BotCellState.Playable);
            return;
        }
        SetState(BotCellState.Unlockable);
        _labelTicker.StartTicker(left, () =>
        {
            TrackUnlock(isPaid: false);
            SetState(BotCellState.Playable);
        });
    }

    private void FinishUnlock(PurchaseResult result, ProductData product)
    {
        if (result == PurchaseResult.Success)
        {
            TrackUnlock(isPaid: true);
            Tracking.TrackCurrencySpent(product.ToCommerceProduct());
            UnlockBot(displayBoosters: true);
            return;
        }
        CrashlyticsWrapper.LogException(new InvalidOperationException("Bot Unlocking was not completed On Solo Mode Bot Cell"));
        if (this.IsAlive() && _botProgress is { } progress)
        {
            CoolDown(progress);
        }
    }

    private void UnlockBot(bool displayBoosters)
    {
        if (_botProgress is not { } progress)
        {
            Log.Error("Bot Unlocking was not completed");
            return;
        }
        progress.Unlocked = true;
        _onBotUnlock(() =>
        {
            Ledger.UseTicket(UnlockProduct);
            if (!this.IsAlive())
            {
                return;
            }
            SetState(BotCellState.Playable);
            if (displayBoosters)
            {
                _onClickCell();
            }
        });
    }

    private bool IsInTime()
    {
        if (_hasEnoughTime())
        {
            return true;
        }
        Views.OpenViewOnClick(typeof(EventEntranceInfo));
        return false;
    }

    private void TrackUnlock(bool isPaid) => Tracking.TrackSoloModeMatchTimerUnlocked(
        _eventData.Name, _eventData.IsRecurring, _eventData.StartDate.ToBinary(), _eventData.EndDate.ToBinary(), _bot.Name, $"{_bot.Level}",
        isPaid ? 1 : 0);
}
