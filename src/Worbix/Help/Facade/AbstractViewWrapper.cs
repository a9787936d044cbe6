namespace Worbix.Help;

public delegate void OnWrapperOpenedEvent(AbstractViewWrapper wrapper, ICorePlayerPersistedDataAdapter playerData, Language language);

public delegate void OnWrapperClosedEvent(AbstractViewWrapper wrapper);

/// <summary>A screen of the help and privacy centre that the game can open. The centre is visible as long as one of its screens is open.</summary>
public abstract class AbstractViewWrapper : BehaviourBase
{
    static AbstractViewWrapper() => Host.Resetting += static () => (OnWrapperOpened, OnWrapperClosed) = (null, null);

    public static event OnWrapperOpenedEvent? OnWrapperOpened;

    public static event OnWrapperClosedEvent? OnWrapperClosed;

    public event Action? OnOpened;

    /// <summary>Raised just before the screen is hidden.</summary>
    public event Action? OnClosed;

    /// <summary>The language in which the screen was last opened.</summary>
    public Language Language { get; private set; }

    /// <summary>Shows the screen. Each call needs its own call of <see cref="Close"/>, otherwise <see cref="TovCenter"/> stays visible.</summary>
    public virtual void Open(Language language)
    {
        Language = language;
        if (!Object.IsActive)
        {
            Object.FadeIn(Motion.Scrim);
        }
        SetActive(true);
        Object.MoveToFront();
        OnWrapperOpened?.Invoke(this, TovCenter.Instance!.Player, language);
        OnOpened?.Invoke();
    }

    public virtual void Close()
    {
        OnClosed?.Invoke();
        SetActive(false);
        OnWrapperClosed?.Invoke(this);
    }

    /// <summary>Called when the back key is pressed. Screens that need an answer stay open.</summary>
    protected internal virtual void GoBack()
    {
    }
}
