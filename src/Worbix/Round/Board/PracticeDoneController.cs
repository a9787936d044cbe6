namespace Worbix.Round;

/// <summary>Hides the button that ends a round at once, because only practice rounds have this button.</summary>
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
