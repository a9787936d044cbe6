namespace Worbix.Client;

/// <summary>
/// Carries application-wide signals between parts that don't know each other. The last signal of each type reaches late
/// listeners too, until the broker is cleared at logout.
/// </summary>
public sealed class SignalBroker : IClear
{
    private readonly Dictionary<Type, IClear> _emitters = [];

    static SignalBroker() => Host.Resetting += static () => Default = new SignalBroker();

    public static SignalBroker Default { get; private set; } = new();

    public IDisposable Listen<T>(Action<T> listener) => Emitter<T>().Subscribe(listener);

    public void Publish<T>(T message) => Emitter<T>().OnNext(message);

    /// <summary>Forgets the kept signals; the listeners stay.</summary>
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

/// <summary>The signals themselves: only their types matter.</summary>
public static class Signals
{
    public sealed class OnUserLogIn;

    public sealed class OnUserLogOut;

    public sealed class OnAdsManagerInitiated;

    public sealed class OnStateManagerInitiated;

    /// <summary>For a <see cref="Completable{T}"/> whose event carries no value.</summary>
    public sealed class Void
    {
        public static Void Default { get; } = new();
    }
}

public static class Lamda
{
    public static Action Empty { get; } = static () => { };
}
