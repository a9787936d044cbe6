namespace Worbix.Shop;

/// <summary>The base of the cells in popups.</summary>
public class CellScript : BehaviourBase
{
    /// <summary>True if the cell shares its row with other cells. False if it is as wide as the popup.</summary>
    public bool IsNarrow { get; protected init; }

    public virtual void Initialize(CellConfig aConfig)
    {
    }
}
