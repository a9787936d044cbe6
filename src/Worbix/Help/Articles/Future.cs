/*
 * Carries a result from the code that produces it to the pages that wait for it. A future starts
 * as Pending and ends once, in Success or Error, through Assign, Fail or the background work of
 * Process. End stores the result and has the Dispatcher run the callbacks that were waiting;
 * callbacks added later are run by Register. Without a Dispatcher the state still changes, but no
 * callback runs.
 */
namespace Worbix.Help;

public enum FutureState
{
    Pending,
    Processing,
    Success,
    Error,
}

public delegate void FutureCallback<T>(IFuture<T> future);

/// <summary>A value that may still be loading. Callbacks run on the main thread.</summary>
public interface IFuture<T>
{
    FutureState State { get; }

    T Value { get; }

    Exception Error { get; }

    IFuture<T> OnSuccess(FutureCallback<T> callback);

    IFuture<T> OnError(FutureCallback<T> callback);

    IFuture<T> OnComplete(FutureCallback<T> callback);
}

public sealed class Future<T> : IFuture<T>
{
    private readonly List<FutureCallback<T>> _successCallbacks = [];
    private readonly List<FutureCallback<T>> _errorCallbacks = [];
    private volatile FutureState _state;
    private T? _value;
    private Exception? _error;

    public FutureState State => _state;

    public T Value => _state == FutureState.Success
        ? _value!
        : throw new InvalidOperationException("value is not available unless state is Success.");

    public Exception Error => _state == FutureState.Error
        ? _error!
        : throw new InvalidOperationException("error is not available unless state is Error.");

    public IFuture<T> OnSuccess(FutureCallback<T> callback) => Register(callback, FutureState.Success, _successCallbacks);

    public IFuture<T> OnError(FutureCallback<T> callback) => Register(callback, FutureState.Error, _errorCallbacks);

    /// <summary>
    /// The callback goes into both lists, but a future has only one end, so it runs once.
    /// </summary>
    public IFuture<T> OnComplete(FutureCallback<T> callback) => OnSuccess(callback).OnError(callback);

    /// <summary>Calculates the value on another thread.</summary>
    public IFuture<T> Process(Func<T> func)
    {
        // Processing counts as no longer Pending, so a second Process, an Assign or a Fail throws
        // instead of competing with the running work.
        Check("Cannot process a future that isn't in the Pending state.");
        _state = FutureState.Processing;
        ThreadPool.QueueUserWorkItem(_ =>
        {
            T value;
            try
            {
                value = func();
            }
            catch (Exception exception)
            {
                End(FutureState.Error, default, exception, _errorCallbacks);
                return;
            }
            // Stands outside the try, so only an exception from func turns into the Error state.
            End(FutureState.Success, value, null, _successCallbacks);
        });
        return this;
    }

    public void Assign(T value)
    {
        Check("Cannot assign a value to a future that isn't in the Pending state.");
        End(FutureState.Success, value, null, _successCallbacks);
    }

    public void Fail(Exception error)
    {
        Check("Cannot fail future that isn't in the Pending state.");
        End(FutureState.Error, default, error, _errorCallbacks);
    }

    private void Check(string complaint)
    {
        if (_state != FutureState.Pending)
        {
            throw new InvalidOperationException(complaint);
        }
    }

    /// <summary>
    /// The tuple assigns from left to right, so the volatile _state is written last. A thread that
    /// reads Success or Error therefore also sees the value or the error that belongs to it.
    /// </summary>
    private void End(FutureState state, T? value, Exception? error, List<FutureCallback<T>> callbacks)
    {
        (_value, _error, _state) = (value, error, state);
        Dispatcher.InvokeAsync(() => Flush(callbacks));
    }

    private void Flush(List<FutureCallback<T>> callbacks)
    {
        // Callbacks run in the order they were added. One that registers another callback here
        // doesn't change the list during the loop, because the future has already ended.
        callbacks.ForEach(callback => callback(this));
        _successCallbacks.Clear();
        _errorCallbacks.Clear();
    }

    private Future<T> Register(FutureCallback<T> callback, FutureState end, List<FutureCallback<T>> callbacks)
    {
        // On the main thread the callback runs before this method returns; from another thread it
        // waits for a frame. If the future has ended the other way, such as OnError after Success,
        // the callback is dropped. While the future is unfinished, the same callback is added only
        // once.
        if (_state == end)
        {
            Dispatcher.InvokeAsync(() => callback(this));
        }
        else if (_state is FutureState.Pending or FutureState.Processing && !callbacks.Contains(callback))
        {
            callbacks.Add(callback);
        }
        return this;
    }
}
