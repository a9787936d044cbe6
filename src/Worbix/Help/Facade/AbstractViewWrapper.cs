namespace Worbix.Help;

public delegate void OnWrapperOpenedEvent(AbstractViewWrapper wrapper, ICorePlayerPersistedDataAdapter playerData, Language language);

public delegate void OnWrapperClosedEvent(AbstractViewWrapper wrapper);

/// <summary>A screen of the centre that the game opens by itself. The centre shows as long as one of them is open.</summary>
public abstract class AbstractViewWrapper : BehaviourBase
{
    static AbstractViewWrapper() => Host.Resetting += static () => (OnWrapperOpened, OnWrapperClosed) = (null, null);

    public static event OnWrapperOpenedEvent? OnWrapperOpened;

    public static event OnWrapperClosedEvent? OnWrapperClosed;

    public event Action? OnOpened;

    /// <summary>Raised while the screen is still there.</summary>
    public event Action? OnClosed;

    /// <summary>The language in which the screen was last opened.</summary>
    public Language Language { get; private set; }

    /// <summary>Each opening needs a <see cref="Close"/> of its own before the centre goes away.</summary>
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
