namespace Worbix.Account;

/// <summary>Gives players back the level that customer support has restored for them.</summary>
public sealed class CustomerSupportManager : BehaviourBase
{
    /// <summary>An amount of 12 in this currency means that customer support gives the player back level 12.</summary>
    public CurrencyId m_LevelRestoreCurrency { get; init; } = CurrencyId.CustomCurrency1;

    /// <summary>True if customer support has given back a lost level, and the player hasn't accepted it yet.</summary>
    public bool HasPendingActions { get; private set; }

    private int RestoredLevel => (int)(Backend.Commerce.GetPersistedWalletData(m_LevelRestoreCurrency)?.GetAmount() ?? 0);

    public void CheckForActions() => HasPendingActions = Locator.Get<ExperienceManager>().GetCurrentUserLevel().level < RestoredLevel;

    public void OnHomeScreenLoaded()
    {
        if (HasPendingActions)
        {
            var popup = Locator.Get<LevelRestoredPopupController>();
            popup.OnComplete = () => HasPendingActions = false;
            popup.OpenWithLevel(RestoredLevel);
        }
    }

    protected override void OnCreated()
    {
        if (Backend.Commerce.GetPersistedWalletData(m_LevelRestoreCurrency) is null)
        {
            // The game will now fetch this wallet whenever it fetches the player's wallets.
            Backend.Commerce.WalletDatas.Add(new(m_LevelRestoreCurrency));
        }
    }
}
