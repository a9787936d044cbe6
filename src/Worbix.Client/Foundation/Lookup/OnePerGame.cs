namespace Worbix.Client;

/// <summary>Keeps the only object of a class. Each new start of the game, as in every test, begins with a new object.</summary>
public static class OnePerGame<T> where T : class, new()
{
    static OnePerGame() => Host.Resetting += static () => Instance = new T();

    public static T Instance { get; private set; } = new();
}
