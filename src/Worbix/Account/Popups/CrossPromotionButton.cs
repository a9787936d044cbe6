namespace Worbix.Account;

/// <summary>Another game to play, among the player's own.</summary>
public sealed class CrossPromotionButton : BehaviourBase
{
    public void Initialize(CrossPromoHelper? helper)
    {
    }
}

/// <summary>Other games of the same makers.</summary>
public sealed class CrossPromoHelper;
