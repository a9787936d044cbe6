namespace Worbix.Shop;

/// <summary>The base of the cells in popups.</summary>
public class CellScript : BehaviourBase
{
    /// <summary>Stands beside others of its kind, not across the popup.</summary>
    public bool IsNarrow { get; protected init; }

    public virtual void Initialize(CellConfig aConfig)
    {
    }
}
