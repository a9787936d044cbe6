namespace Worbix.Account;

/// <summary>Something that the game may want to say when the home screen opens.</summary>
public interface IPopUp
{
    /// <summary>Whoever gets a true shows it: some count as shown from then on.</summary>
    bool IsAvailable();

    void Display();
}

public interface IPopUpContainer
{
    /// <summary>Shows the first that is due. Those behind it aren't asked.</summary>
    void DisplayCurrent();
}

public abstract class ScriptablePopUp : IPopUp
{
    protected static InstantiatedViews Views => Locator.Get<InstantiatedViews>();

    public abstract bool IsAvailable();

    public abstract void Display();
}
