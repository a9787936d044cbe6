/*
 * Ties a wallet to its counter while the part is enabled: OnEnabled shows the amount and
 * subscribes to the wallet and the settings, and OnDisabled ends both. Settings that arrive fill
 * _popup, which a press then reads. Derived classes choose the currency, the setting's key and the
 * counter, and can override what happens on a press or after the popup closes.
 */
using Worbix.Shop;

namespace Worbix.Scenes;

/// <summary>Shows the player's amount of a currency. A press opens a popup where they get more. The server's settings describe this popup.</summary>
public abstract class CurrencyCounter : ViewPartBase
{
    private readonly WalletPersistedData _wallet;
    private readonly string _popupSetting;
    private readonly Counter _counter;
    private PopupStoreSetting? _popup;
    private IDisposable? _subscription;

    private protected CurrencyCounter(SkylanceConfig.CurrencyId currency, string popupSetting, Counter counter)
    {
        _wallet = Backend.Commerce.GetPersistedWalletData(currency)!;
        _popupSetting = popupSetting;
        _counter = counter;
        this.With(counter.Fill().OnClick(OpenStorePopup));
    }

    public virtual void OpenStorePopup()
    {
        if (_popup is { } popup)
        {
            Locator.Get<ModalNavigationController>().CreateCellView(popup, OnPopupClosed);
        }
    }

    protected override void OnEnabled()
    {
        // Set directly, without CountTo, because updates were not heard while this was disabled.
        _counter.Amount = _wallet.GetAmount();
        _wallet.OnUpdated += CountTo;
        _subscription = Backend.Settings.OnSettingsReceived.Subscribe(
            settings => Guard.Run(settings, ReadPopup));
    }

    protected override void OnDisabled()
    {
        _wallet.OnUpdated -= CountTo;
        _subscription?.Dispose();
    }

    protected virtual void OnPopupClosed()
    {
    }

    private void CountTo(WalletData wallet) => _counter.CountTo(wallet.Amount);

    /// <summary>
    /// Settings without this key set _popup back to null, and a press then opens nothing.
    /// </summary>
    private void ReadPopup(RemoteSettingsData settings) => _popup = settings.GetSetting(_popupSetting)?.GetValue<PopupStoreSetting>();
}
