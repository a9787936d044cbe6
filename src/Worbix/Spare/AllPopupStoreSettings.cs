namespace Worbix.Shop;

/// <summary>A remote setting: the popups that offer more coins, ink or chips.</summary>
public sealed class AllPopupStoreSettings
{
    public PopupStoreSetting Coins { get; set; } = new();

    public PopupStoreSetting Ink { get; set; } = new();

    public PopupStoreSetting Chips { get; set; } = new();
}
