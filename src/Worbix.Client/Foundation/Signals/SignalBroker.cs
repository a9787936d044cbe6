namespace Worbix.Client;

/// <summary>Sends signals between parts of the program. New listeners also get the last signal of their type, until logout clears it.</summary>
public sealed class SignalBroker : IClear
{
    private readonly Dictionary<Type, IClear> _emitters = [];

    public static SignalBroker Default => OnePerGame<SignalBroker>.Instance;

    public IDisposable Listen<T>(Action<T> listener) => Emitter<T>().Subscribe(listener);

    public void Publish<T>(T message) => Emitter<T>().OnNext(message);

    /// <summary>Removes the stored signals. The listeners stay.</summary>
    public void Clear()
    {
        foreach (var emitter in _emitters.Values)
        {
            emitter.Clear();
        }
    }

    private Completable<T> Emitter<T>()
    {
        if (!_emitters.TryGetValue(typeof(T), out var emitter))
        {
            _emitters[typeof(T)] = emitter = new Completable<T>();
        }
        return (Completable<T>)emitter;
    }
}

/// <summary>The types of the signals. They contain no data.</summary>
public static class Signals
{
    public sealed class OnUserLogIn;

    public sealed class OnUserLogOut;

    public sealed class OnAdsManagerInitiated;

    public sealed class OnStateManagerInitiated;

    /// <summary>Used as T for a <see cref="Completable{T}"/> that only reports that something has happened, without any data.</summary>
    public sealed class Void
    {
        public static Void Default { get; } = new();
    }
}

public static class Lamda
{
    public static Action Empty { get; } = static () => { };
}
