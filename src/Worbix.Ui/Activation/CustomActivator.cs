namespace Worbix.Ui;

/// <summary>Animates the showing and hiding of its object.</summary>
public abstract class CustomActivator : BehaviourBase
{
    public bool isActive { get; protected set; }

    /// <param name="delay">Seconds before the animation begins. If this is null, it begins at once.</param>
    public abstract void Show(float? delay, Action? callback);

    public abstract void Hide(float? delay, Action? callback);

    /// <summary>If the object is disabled during an animation, the animation stops, and its callback is never called.</summary>
    protected override void OnDisabled()
    {
        Object.KillTweens();
        isActive = false;
    }

    private protected void Finish(bool shown, Action? callback)
    {
        isActive = shown;
        if (!shown)
        {
            SetActive(false);
        }
        callback?.Invoke();
    }
}
