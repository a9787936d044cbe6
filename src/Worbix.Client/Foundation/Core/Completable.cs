namespace Worbix.Client;

/// <summary>Something that can forget what it holds.</summary>
public interface IClear
{
    void Clear();
}

/// <summary>Holds a value and passes it on: to all subscribers when it is set, and to a late subscriber at once.</summary>
public class Completable<T> : IClear, IObservable<T>, IObserver<T>
{
    private bool m_HasValue;
    private T? m_Value;
    private List<IObserver<T>>? m_Observers;

    /// <summary>The held value, or T's default when there is none.</summary>
    public T? GetValue() => m_Value;

    public virtual void Clear() => (m_HasValue, m_Value) = (false, default);

    public virtual IDisposable Subscribe(IObserver<T> observer)
    {
        if (observer is null)
        {
            throw new NullReferenceException("observer");
        }
        (m_Observers ??= []).Add(observer);
        if (m_HasValue)
        {
            try
            {
                observer.OnNext(m_Value!);
            }
            catch (Exception exception)
            {
                Worbix.Debug.LogError(exception.Message);
            }
        }
        return new Subscription(this, observer);
    }

    /// <summary>An observer's exception ends the delivery and reaches the caller; the value stays.</summary>
    public virtual void OnNext(T message)
    {
        (m_HasValue, m_Value) = (true, message);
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
    private IObserver<T>[] Current() => m_Observers?.ToArray() ?? [];

    public class Subscription(Completable<T> completable, IObserver<T> listener) : IDisposable
    {
        public virtual void Dispose() => completable.m_Observers?.Remove(listener);
    }
}
