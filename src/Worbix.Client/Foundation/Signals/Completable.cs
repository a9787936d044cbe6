namespace Worbix.Client;

/// <summary>Something that can forget what it holds.</summary>
public interface IClear
{
    void Clear();
}

/// <summary>Holds a value and passes it on: to all subscribers when it is set, and to a late subscriber at once.</summary>
public class Completable<T> : IClear, IObservable<T>, IObserver<T>
{
    private bool _hasValue;
    private T? _value;
    private List<IObserver<T>>? _observers;

    /// <summary>The stored value, or T's default when there is none.</summary>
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

    /// <summary>An observer's exception ends the delivery and reaches the caller; the value stays.</summary>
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

    /// <summary>A copy, since observers come and go during delivery.</summary>
    private IObserver<T>[] Current() => _observers?.ToArray() ?? [];

    public class Subscription(Completable<T> completable, IObserver<T> listener) : IDisposable
    {
        public virtual void Dispose() => completable._observers?.Remove(listener);
    }
}
