namespace Worbix.Round;

/// <summary>The bar of small displays below the board.</summary>
public sealed class DashboardController : BehaviourBase
{
    public enum DashboardMode
    {
        Default,
        TeamPlay,
        Game,
        Hidden,
    }

    public void SetMode(DashboardMode mode)
    {
    }
}
