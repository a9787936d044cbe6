namespace Worbix.Server.Shop;

internal enum Currency
{
    Coin = 1,

    /// <summary>Play money.</summary>
    IAP = 3,

    Ink = 6,
    Chips = 8,
}
