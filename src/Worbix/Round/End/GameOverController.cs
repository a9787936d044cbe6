namespace Worbix.Round;

/// <summary>What came of a round, shown while the result is handed in.</summary>
public sealed class GameOverController : BehaviourBase
{
    public void Open()
    {
    }

    public void OnWillHide()
    {
    }

    public void OnHide()
    {
    }
}
