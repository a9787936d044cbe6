namespace Worbix.Spare;

/// <summary>Sells a product where there is no room for its price.</summary>
public sealed class BuyProductButton : ProductButton;
