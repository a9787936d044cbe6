namespace Worbix.Account;

/// <summary>Something that the game may want to say when the home screen opens.</summary>
public interface IPopUp
{
    /// <summary>Whoever gets a true shows it: some count as shown from then on.</summary>
    bool IsAvailable();

    void Display();
}
