namespace Worbix.Round;

/// <summary>Hides the button that ends a round early, except in practice rounds.</summary>
public sealed class PracticeDoneController : BehaviourBase
{
    protected override void OnEnabled()
    {
        if (AbstractGameController.currentGameMode.Kind.IsCounted)
        {
            SetActive(false);
        }
    }
}
