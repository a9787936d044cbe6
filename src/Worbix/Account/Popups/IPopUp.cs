namespace Worbix.Account;

/// <summary>Something that the game may want to say when the home screen opens.</summary>
public interface IPopUp
{
    /// <summary>After a true, the caller must show the popup, because some popups then count as shown.</summary>
    bool IsAvailable();

    void Display();
}

public interface IPopUpContainer
{
    /// <summary>Shows the first popup that is available. Those after it aren't asked.</summary>
    void DisplayCurrent();
}

public abstract class ScriptablePopUp : IPopUp
{
    protected static InstantiatedViews Views => Locator.Get<InstantiatedViews>();

    public abstract bool IsAvailable();

    public abstract void Display();
}
