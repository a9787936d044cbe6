namespace Worbix.Shop;

/// <summary>The popups of all currencies, in one setting.</summary>
public sealed class AllPopupStoreSettings
{
    public PopupStoreSetting Coins { get; set; } = new();

    public PopupStoreSetting Ink { get; set; } = new();

    public PopupStoreSetting Chips { get; set; } = new();
}
