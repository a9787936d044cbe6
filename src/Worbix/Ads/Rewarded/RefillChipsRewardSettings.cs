namespace Worbix.Ads;

/// <summary>The rules for giving free chips to players who have few chips.</summary>
public sealed class RefillChipsRewardSettings
{
    /// <summary>The most chips that one video gives.</summary>
    public int m_ChipsLimit { get; set; }

    /// <summary>Players who have this number of chips, or more, get no free chips.</summary>
    public int m_ChipsWalletLimit { get; set; }

    /// <summary>How many minutes it takes until more chips are added.</summary>
    public int m_TickInterval { get; set; }

    public int m_ChipsPerTick { get; set; }
}
