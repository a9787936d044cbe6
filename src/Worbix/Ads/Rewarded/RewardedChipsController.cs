using Worbix.Wire;

namespace Worbix.Ads;

/// <summary>Gives free chips to players who have few chips. The number of free chips grows with time, until the player claims them.</summary>
public sealed class RewardedChipsController : BehaviourBase
{
    private const float FillInterval = 5;

    private INowProvider _nowProvider = null!;

    public event Action? OnClaimStarted;

    /// <summary>Raised when the player has received the chips.</summary>
    public event Action? OnClaimCompleted;

    public bool IsClaiming { get; private set; }

    /// <summary>Without settings on the server, players get no chips.</summary>
    internal static RefillChipsRewardSettings Settings =>
        Backend.Settings.GetSetting("RefillChipsReward", Json.Read<RefillChipsRewardSettings>, new());

    private static PrivateUserStatePersistedData State => PrivateUserStatePersistedData.Instance;

    private static WalletPersistedData Wallet => Backend.Commerce.GetPersistedWalletData(CurrencyId.Chips)!;

    /// <summary>The number of chips that <see cref="Claim"/> would give now.</summary>
    public int GetRewardedChipsAmount()
    {
        var (settings, chips) = (Settings, Wallet.GetAmount());
        if (chips >= settings.m_ChipsWalletLimit || GetAutoRefillTimeStamp() is not { } start)
        {
            return 0;
        }
        var ticks = MathF.Floor((float)(_nowProvider.Now() - start).TotalMinutes / settings.m_TickInterval);
        var most = Math.Min(settings.m_ChipsLimit, settings.m_ChipsWalletLimit - chips);
        return (int)Math.Clamp(ticks * settings.m_ChipsPerTick, 0, most);
    }

    public int GetMinutesUntilNextReward()
    {
        if (GetAutoRefillTimeStamp() is not { } start || Settings.m_TickInterval is not (> 0 and var interval))
        {
            return 0;
        }
        return (int)Math.Ceiling(interval - (_nowProvider.Now() - start).TotalMinutes % interval);
    }

    /// <summary>The time at which the number of free chips began to grow. Null while the player has plenty of chips.</summary>
    public DateTimeOffset? GetAutoRefillTimeStamp() => State.GetAutoRefillTimeStamp();

    /// <summary>Gives the player the free chips that are ready.</summary>
    public void Claim()
    {
        if (IsClaiming || GetRewardedChipsAmount() is not (> 0 and var amount))
        {
            return;
        }
        IsClaiming = true;
        OnClaimStarted?.Invoke();
        // Another device may still offer the same chips after this claim. Because of this key, the player gets them only once.
        var key = $"Refill {GetAutoRefillTimeStamp()?.ToUnixTimeMilliseconds()}";
        Locator.Get<Ledger>().Give(PurchaseAssistant.ADD_ONE_CHIP, amount, PurchaseReason.TeamChipsVideoReward, key).Then(_ => ClaimDone(amount));
        State.SetAutoRefillTimeStamp();
        State.IncrementRewardedVideosCounter();
        SendState();
    }

    /// <summary>Starts the refill when the player has few chips, and ends it when the player has plenty.</summary>
    public void SetRewardRefillTime()
    {
        var hasPlenty = Wallet.GetAmount() >= Settings.m_ChipsWalletLimit;
        if (hasPlenty == GetAutoRefillTimeStamp() is null)
        {
            return;
        }
        if (hasPlenty)
        {
            State.ClearAutRefillTimeStamp();
        }
        else
        {
            State.SetAutoRefillTimeStamp();
        }
        SendState();
    }

    public void StartInvokingFill() => InvokeRepeating(SetRewardRefillTime, 0, FillInterval);

    public void StopInvokingFill() => CancelInvoke(SetRewardRefillTime);

    protected override void OnCreated() => _nowProvider = Get<INowProvider>()!;

    protected override void OnEnabled() => Wallet.OnUpdated += OnChipWalletUpdated;

    protected override void OnStarted() => SetRewardRefillTime();

    protected override void OnDisabled() => Wallet.OnUpdated -= OnChipWalletUpdated;

    private static void SendState() => Backend.States.Send(UserStateType.PrivateClientOnlyReadWriteType);

    private void OnChipWalletUpdated(WalletData wallet) => SetRewardRefillTime();

    private void ClaimDone(int amount)
    {
        IsClaiming = false;
        SetRewardRefillTime();
        OnClaimCompleted?.Invoke();
        var settings = Settings;
        Tracking.TrackClaimTeamChipsVideoReward(
            amount, settings.m_ChipsWalletLimit, settings.m_ChipsLimit, settings.m_ChipsPerTick, (int)Wallet.GetAmount(), State.GetRewardedVideoCount());
    }
}
