namespace Worbix.Spare;

/// <summary>A buy button without a price, for places with little room.</summary>
public sealed class BuyProductButton : ProductButton;
