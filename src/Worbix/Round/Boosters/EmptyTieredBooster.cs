namespace Worbix.Round;

/// <summary>Used in place of a booster that the player doesn't have.</summary>
public sealed class EmptyTieredBooster : IBooster;
