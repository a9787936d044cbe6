namespace Worbix.Round;

/// <summary>Hides the "Done" beside the score in rounds that earn chips, because the number of chips stands there.</summary>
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
