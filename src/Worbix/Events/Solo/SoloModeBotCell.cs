using Worbix.Client.Rooms;
using Worbix.Shop;
using Worbix.Wire.Games;

namespace Worbix.Events;

public enum BotCellState
{
    Locked,

    /// <summary>The player waits, or pays.</summary>
    Unlockable,
    Playable,
    Completed,
}

/// <summary>Whether skipping the wait costs anything.</summary>
public enum UnlockBotPaymentMode
{
    Fixed,
    Relative,
}

/// <summary>A rival of a solo event. The next one can be played, at once or after a while.</summary>
public sealed partial class SoloModeBotCell : ViewPartBase
{
    private const string UnlockProduct = "UnlockSoloModeBot";

    private Bot m_Bot = null!;
    private BotProgress? m_BotProgress;
    private EventData m_EventData = null!;
    private Action m_OnClickCell = null!;
    private Action<Action> m_OnBotUnlock = null!;
    private Func<bool> m_HasEnoughTime = null!;

    public BotCellState CellState { get; private set; }

    /// <param name="botConfigName">Names the pictures of the event's bots.</param>
    /// <param name="stageIndex">Which stage it belongs to.</param>
    /// <param name="botIndex">Its place in the stage.</param>
    /// <param name="soloStage">The stage.</param>
    /// <param name="eventData">The event.</param>
    /// <param name="playerStateGetter">How far the player has come by now.</param>
    /// <param name="onPlayButtonClicked">Begins a round against it.</param>
    /// <param name="onBotUnlocked">Stores that it can be played, then does what it is given.</param>
    /// <param name="hasEnoughTime">Whether a round still fits into the event.</param>
    public void Initialize(
        string botConfigName, int stageIndex, int botIndex, SoloStage soloStage, EventData eventData, Func<EventPlayerState> playerStateGetter,
        Action onPlayButtonClicked, Action<Action> onBotUnlocked, Func<bool> hasEnoughTime)
    {
        (m_Bot, m_EventData, m_OnClickCell, m_OnBotUnlock, m_HasEnoughTime) =
            (soloStage.Bots[botIndex], eventData, onPlayButtonClicked, onBotUnlocked, hasEnoughTime);
        var stages = playerStateGetter().SoloProgresses ?? [];
        m_BotProgress = stages.ElementAtOrDefault(stageIndex)?.BotProgresses.ElementAtOrDefault(botIndex);
        ShowBot(botConfigName);
        if (m_BotProgress is not { } progress)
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
        }
    }

    public void PlayMatch()
    {
        if (IsInTime())
        {
            m_OnClickCell();
        }
    }

    /// <summary>Pays for not having to wait.</summary>
    public void PurchaseUnlock()
    {
        if (!IsInTime() || CommerceMethodsExtended.Instance.GetProductWithName(UnlockProduct) is not { } product)
        {
            return;
        }
        if (product.HasConfig && product.GetConfig<UnlockBotPaymentMode>() != UnlockBotPaymentMode.Fixed)
        {
            UnlockBot(result: true, displayBoosters: false);
            return;
        }
        var price = product.Prices[0];
        if (!CommerceMethodsExtended.Instance.CanAffordProduct(product, price.CurrencyId, 1))
        {
            Locator.LocateFirst(out ModalNavigationController popups);
            popups.CreateCoinStore();
            return;
        }
        m_LabelTicker.StopTicker();
        Locator.LocateFirst(out PurchaseAssistant shop);
        shop.AddPurchaseOrder(UnlockProduct, PurchaseReason.SoloUnlockBot, result => FinishUnlock(result, product), isLocalOnly: false).Purchase();
    }

    /// <summary>The event is over: nobody can be played any more.</summary>
    public void ToEndedState()
    {
        m_LabelTicker.StopTicker();
        if (CellState != BotCellState.Completed)
        {
            SetState(BotCellState.Locked);
        }
    }

    /// <summary>While the game was away, the time has gone on.</summary>
    protected override void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus && CellState == BotCellState.Unlockable && m_BotProgress is { } progress)
        {
            CoolDown(progress);
        }
    }

    private void CoolDown(BotProgress progress)
    {
        var left = progress.EnteringDateTime.ToUniversalTime() + m_Bot.CooldownToTimeSpan() - DateTime.UtcNow;
        if (left < TimeSpan.Zero)
        {
            SetState(BotCellState.Playable);
            return;
        }
        SetState(BotCellState.Unlockable);
        m_LabelTicker.StartTicker(left, () =>
        {
            TrackUnlock(isPaid: false);
            UnlockBot(result: true, displayBoosters: false);
        });
    }

    private void FinishUnlock(PurchaseResult result, ProductData product)
    {
        if (result == PurchaseResult.Success)
        {
            TrackUnlock(isPaid: true);
            Tracking.TrackCurrencySpent(product.ToCommerceProduct());
            UnlockBot(result: true, displayBoosters: true);
            return;
        }
        CrashlyticsWrapper.LogException(new InvalidOperationException("Bot Unlocking was not completed On Solo Mode Bot Cell"));
        if (this.IsAlive() && m_BotProgress is { } progress)
        {
            CoolDown(progress);
        }
    }

    private void UnlockBot(bool result, bool displayBoosters)
    {
        if (!result || m_BotProgress is not { } progress)
        {
            Debug.LogError("Bot Unlocking was not completed");
            return;
        }
        progress.Unlocked = true;
        m_OnBotUnlock(() =>
        {
            if (!this.IsAlive())
            {
                return;
            }
            SetState(BotCellState.Playable);
            if (displayBoosters)
            {
                m_OnClickCell();
            }
        });
    }

    private bool IsInTime()
    {
        if (m_HasEnoughTime())
        {
            return true;
        }
        Locator.LocateFirst(out InstantiatedViews views);
        views.OpenViewOnClick(typeof(EventEntranceInfo));
        return false;
    }

    private void TrackUnlock(bool isPaid) => Tracking.TrackSoloModeMatchTimerUnlocked(
        m_EventData.Name, m_EventData.IsRecurring, m_EventData.StartDate.ToBinary(), m_EventData.EndDate.ToBinary(), m_Bot.Name, $"{m_Bot.Level}",
        isPaid ? 1 : 0);
}
