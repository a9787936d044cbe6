namespace Worbix.Shop;

/// <summary>The base of the cells in popups.</summary>
public class CellScript : BehaviourBase
{
    /// <summary>Whether the cell stands beside others, not across the whole popup.</summary>
    public bool IsNarrow { get; protected init; }

    public virtual void Initialize(CellConfig aConfig)
    {
    }
}
