namespace Worbix.Shop;

/// <summary>Shows popups with a list of cells, such as products for sale or ways to invite friends. These popups have a stack of their own.</summary>
public sealed class ModalNavigationController : BehaviourBase
{
    private readonly List<ModalViewScript> _stack = [];

    public event Action<ModalViewScript>? OnModalShown;

    public event Action<ModalViewScript>? OnModalHidden;

    /// <summary>The object that contains the popups.</summary>
    public required SceneObject modalCanvas { get; init; }

    public Template<ModalViewScript> modalViewCells { get; init; } = new(static () => new ModalViewScript());

    public void CreateCellView(PopupStoreSetting storeSetting, Action? onViewClosed = null) =>
        CreateCellView(PopupSetting.From(storeSetting), modalViewCells, onViewClosed);

    public void CreateCellView(CellListConfig cellListConfig, Action? onViewClosed = null) =>
        CreateCellView(PopupSetting.From(cellListConfig), modalViewCells, onViewClosed);

    public void CreateCellView(PopupSetting setting, Template<ModalViewScript> modal, Action? onViewClosed = null)
    {
        if (Locator.FindReference<ViewNavigationManager>() is { IsPlaying: true } navigation)
        {
            navigation.WhenCalm(() => CreateCellView(setting, modal, onViewClosed));
            return;
        }
        var popup = modal.Create(modalCanvas);
        popup.Initialize(setting);
        popup.Box.Anchored = default;
        popup.OnClosed += onViewClosed;
        OnModalShown?.Invoke(popup);
        _stack.Add(popup);
    }

    /// <summary>Sells coins to players who have too few of them.</summary>
    public void CreateCoinStore(Action? onViewClosed = null) => OfferMore(CurrencyId.Coin, Read("CoinPopupStoreSetting"), onViewClosed);

    /// <summary>Sells chips to players who have too few of them.</summary>
    public void CreateChipStore(Action? onViewClosed = null) => OfferMore(CurrencyId.Chips, Read("ChipsPopupStoreSetting"), onViewClosed);

    /// <inheritdoc cref="OfferMore(CurrencyId, PopupSetting, Action?)"/>
    public static void OfferMore(CurrencyId currency)
    {
        if (FetchCellConfigHelper.FetchListProduct(currency) is { } offers)
        {
            Locator.Get<ModalNavigationController>().OfferMore(currency, PopupSetting.From(offers), onViewClosed: null);
        }
    }

    private static PopupSetting Read(string setting) => PopupSetting.From(Backend.Settings.GetSetting<PopupStoreSetting>(setting)!);

    /// <summary>Offers a currency to players who lack it. If they can't pay for any pack of it, a message explains how to win some.</summary>
    private void OfferMore(CurrencyId currency, PopupSetting offers, Action? onViewClosed)
    {
        var payable = offers.CellConfigNames.FindAll(static name => Backend.Commerce.GetProductWithName(name) is { } product && PlayStore.CanPay(product));
        if (payable.Count > 0)
        {
            CreateCellView(offers with { CellConfigNames = payable }, modalViewCells, onViewClosed);
        }
        else
        {
            var (title, note) = currency == CurrencyId.Coin ? ("NOT_ENOUGH_COINS", "TUTORIAL_COINS_NOTE") : ("TEAM_NOT_ENOUGH_CHIPS", "TUTORIAL_CHIPS_NOTE");
            RectViewController.ShowMessage(Localize(title), Localize(note));
        }
    }

    public void Pop()
    {
        if (_stack is [.., var top])
        {
            Close(top);
        }
    }

    /// <summary>Closes this popup, even if other popups cover it.</summary>
    public void Close(ModalViewScript popup)
    {
        if (_stack.Remove(popup))
        {
            popup.Dismiss();
            OnModalHidden?.Invoke(popup);
        }
    }

    public bool IsShowingPopup() => _stack.Count > 0;

    /// <param name="Title">The title's key.</param>
    /// <param name="CloseAvailableAfter">Seconds until the popup can be closed.</param>
    public readonly record struct PopupSetting(string Title, List<string> CellConfigNames, float CloseAvailableAfter)
    {
        internal static PopupSetting From(CellListConfig list) => new(list.title, list.cellConfigName, list.closeAvailableAfter);

        internal static PopupSetting From(PopupStoreSetting shop) => new(shop.TitleTag, shop.CellConfigName, shop.CloseAvailableAfter);
    }
}
