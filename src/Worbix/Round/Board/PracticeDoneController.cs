namespace Worbix.Round;

/// <summary>Only practice rounds have this button, because it ends the round at once.</summary>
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
