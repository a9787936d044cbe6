namespace Worbix.Server.Shop;

internal enum Currency
{
    Coin = 1,

    /// <summary>The currency of in-app purchases. On this server, players pay for them with play money.</summary>
    IAP = 3,

    Ink = 6,
    Chips = 8,
}
