namespace Worbix.Ads;

/// <summary>How chips pile up for players who are short of them.</summary>
public sealed class RefillChipsRewardSettings
{
    /// <summary>The most that one video gives.</summary>
    public int m_ChipsLimit { get; set; }

    /// <summary>Whoever has so many gets none.</summary>
    public int m_ChipsWalletLimit { get; set; }

    /// <summary>Minutes.</summary>
    public int m_TickInterval { get; set; }

    public int m_ChipsPerTick { get; set; }
}
