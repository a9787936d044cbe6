namespace Worbix.Client;

/// <summary>An object whose stored values can be removed.</summary>
public interface IClear
{
    void Clear();
}

/// <summary>Stores a value and sends it to all subscribers. A later subscriber gets the stored value at once.</summary>
public class Completable<T> : IClear, IObservable<T>, IObserver<T>
{
    private bool _hasValue;
    private T? _value;
    private List<IObserver<T>>? _observers;

    public T? GetValue() => _value;

    public virtual void Clear() => (_hasValue, _value) = (false, default);

    public virtual IDisposable Subscribe(IObserver<T> observer)
    {
        if (observer is null)
        {
            throw new NullReferenceException("observer");
        }
        (_observers ??= []).Add(observer);
        if (_hasValue)
        {
            try
            {
                observer.OnNext(_value!);
            }
            catch (Exception exception)
            {
                Guard.Report(exception);
            }
        }
        return new Subscription(this, observer);
    }

    /// <summary>Stores the value and sends it to all observers, until one throws an exception. The caller then gets the exception.</summary>
    public virtual void OnNext(T message)
    {
        (_hasValue, _value) = (true, message);
        foreach (var observer in Current())
        {
            observer.OnNext(message);
        }
    }

    public virtual void OnError(Exception error)
    {
        foreach (var observer in Current())
        {
            observer.OnError(error);
        }
    }

    public virtual void OnCompleted()
    {
        foreach (var observer in Current())
        {
            observer.OnCompleted();
        }
    }

    /// <summary>Returns a copy of the list, because observers can subscribe or unsubscribe while a value is being sent.</summary>
    private IObserver<T>[] Current() => _observers?.ToArray() ?? [];

    public class Subscription(Completable<T> completable, IObserver<T> listener) : IDisposable
    {
        public virtual void Dispose() => completable._observers?.Remove(listener);
    }
}
