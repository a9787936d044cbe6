using Worbix.Shop;

namespace Worbix.Ui;

/// <summary>The base of the cells in popups.</summary>
public class CellScript : BehaviourBase
{
    public virtual void Initialize(CellConfig aConfig)
    {
    }
}
