namespace Worbix.Shop;

/// <summary>The popups that offer more coins, ink or chips, in one remote setting.</summary>
public sealed class AllPopupStoreSettings
{
    public PopupStoreSetting Coins { get; set; } = new();

    public PopupStoreSetting Ink { get; set; } = new();

    public PopupStoreSetting Chips { get; set; } = new();
}
