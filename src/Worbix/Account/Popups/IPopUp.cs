namespace Worbix.Account;

/// <summary>A popup that may be shown when the home screen opens.</summary>
public interface IPopUp
{
    /// <summary>Whether to show the popup now. If so, the caller must do it, because this call may already store the popup as shown.</summary>
    bool IsAvailable();

    void Display();
}

public interface IPopUpContainer
{
    /// <summary>Shows the first popup that is available. The popups after it aren't checked.</summary>
    void DisplayCurrent();
}

public abstract class ScriptablePopUp : IPopUp
{
    protected static InstantiatedViews Views => Locator.Get<InstantiatedViews>();

    public abstract bool IsAvailable();

    public abstract void Display();
}
