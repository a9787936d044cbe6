namespace Worbix.Round;

/// <summary>Hides the button that ends a round at once, except in practice. Rounds that count have a button that must be pressed twice.</summary>
public sealed class PracticeDoneController : BehaviourBase
{
    protected override void OnEnabled()
    {
        if (!AbstractGameController.currentGameMode.Kind.IsTraining)
        {
            SetActive(false);
        }
    }
}
