namespace Worbix.Round;

/// <summary>Hides the button that ends a round, except in practice: only practice rounds end when the player likes.</summary>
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
