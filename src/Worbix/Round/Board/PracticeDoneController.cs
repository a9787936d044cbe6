namespace Worbix.Round;

/// <summary>On a control that ends the round: only rounds played for fun end when the player likes.</summary>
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
