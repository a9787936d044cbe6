namespace Worbix.Client;

/// <summary>Notifies listeners when the mobile services are ready.</summary>
public static class FirebaseAppWrapper
{
    private static Action? _onAvailable;

    static FirebaseAppWrapper() => Host.Resetting += static () => (_onAvailable, IsAvailable) = (null, false);

    /// <summary>Raised when the services are ready. If they are already ready, a new listener is called at once.</summary>
    public static event Action OnAvailable
    {
        add
        {
            _onAvailable += value;
            if (IsAvailable)
            {
                value();
            }
        }
        remove => _onAvailable -= value;
    }

    public static bool IsAvailable { get; private set; }

    public static void Init()
    {
        Engine.Log.Info("[FirebaseAppWrapper] Init");
        IsAvailable = true;
        _onAvailable?.Invoke();
    }
}
