namespace Worbix.Client;

/// <summary>Tells when the mobile services may be called.</summary>
public static class FirebaseAppWrapper
{
    private static Action? _onAvailable;

    static FirebaseAppWrapper() => Host.Resetting += static () => (_onAvailable, IsAvailable) = (null, false);

    /// <summary>A late listener is called at once.</summary>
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
