namespace Worbix.Server.Shop;

internal enum Currency
{
    Coin = 1,

    /// <summary>Real money.</summary>
    IAP = 3,

    Ink = 6,
    Chips = 8,
}
