namespace Worbix.Shop;

/// <summary>A stack of its own for popups made of cells: offers, ways to invite friends.</summary>
public sealed class ModalNavigationController : BehaviourBase
{
    private readonly List<ModalViewScript> _stack = [];

    public event Action<ModalViewScript>? OnModalShown;

    public event Action<ModalViewScript>? OnModalHidden;

    /// <summary>Where the popups go.</summary>
    public required SceneObject modalCanvas { get; init; }

    public Template<ModalViewScript> modalViewCells { get; init; } = new(static () => new ModalViewScript());

    public void CreateCellView(PopupStoreSetting storeSetting, Action? onViewClosed = null) =>
        CreateCellView(new PopupSetting(storeSetting.TitleTag, storeSetting.CellConfigName, storeSetting.CloseAvailableAfter), modalViewCells, onViewClosed);

    public void CreateCellView(CellListConfig cellListConfig, Action? onViewClosed = null) =>
        CreateCellView(new PopupSetting(cellListConfig.title, cellListConfig.cellConfigName, cellListConfig.closeAvailableAfter), modalViewCells, onViewClosed);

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
    public void CreateCoinStore(Action? onViewClosed = null) =>
        CreateCellView(Backend.Settings.GetSetting<PopupStoreSetting>("CoinPopupStoreSetting")!, onViewClosed);

    /// <summary>The same for chips.</summary>
    public void CreateChipStore(Action? onViewClosed = null) =>
        CreateCellView(Backend.Settings.GetSetting<PopupStoreSetting>("ChipsPopupStoreSetting")!, onViewClosed);

    /// <summary>Offers a currency to a player who lacks it.</summary>
    public static void OfferMore(CurrencyId currency)
    {
        if (FetchCellConfigHelper.FetchListProduct(currency) is { } offers)
        {
            Locator.Get<ModalNavigationController>().CreateCellView(offers);
        }
    }

    public void Pop()
    {
        if (_stack is [.., var top])
        {
            Close(top);
        }
    }

    /// <summary>Closes this popup, wherever it lies.</summary>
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
    public readonly record struct PopupSetting(string Title, List<string> CellConfigNames, float CloseAvailableAfter);
}
