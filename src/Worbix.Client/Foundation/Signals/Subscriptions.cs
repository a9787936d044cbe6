/*
 * Lets callers subscribe to an observable with plain delegates instead of writing an observer
 * class. Each Subscribe overload wraps its delegates in an ActionToObserver and passes that to the
 * observable's own Subscribe. The IDisposable that comes back can be put into a
 * CompositeDisposable with AddTo, whose Dispose then ends it.
 */
namespace Worbix.Client;

/// <summary>
/// A delegate that is null is skipped, so without onError an error ends here and isn't thrown.
/// </summary>
public class ActionToObserver<T>(Action<T>? onNext, Action? onCompleted = null, Action<Exception>? onError = null) : IObserver<T>
{
    public virtual void OnNext(T value) => onNext?.Invoke(value);

    public virtual void OnError(Exception error) => onError?.Invoke(error);

    public virtual void OnCompleted() => onCompleted?.Invoke();
}

public static class ObservableExtensions
{
    public static IDisposable Subscribe<T>(this IObservable<T> observable, Action<T> onNext) =>
        observable.Subscribe(new ActionToObserver<T>(onNext));

    public static IDisposable Subscribe<T>(this IObservable<T> observable, Action<T> onNext, Action onComplete) =>
        observable.Subscribe(new ActionToObserver<T>(onNext, onComplete));

    public static IDisposable Subscribe<T>(this IObservable<T> observable, Action<T> onNext, Action onComplete, Action<Exception> onException) =>
        observable.Subscribe(new ActionToObserver<T>(onNext, onComplete, onException));
}

/// <summary>Collects subscriptions, so that all of them can be ended together. After that, new ones can be added.</summary>
public class CompositeDisposable : IDisposable
{
    private readonly List<IDisposable?> _disposables = [];

    public void Add(IDisposable? disposable) => _disposables.Add(disposable);

    public virtual void Dispose()
    {
        // Disposing an entry must not add to this same collection, because changing a list during
        // foreach throws an exception.
        foreach (var disposable in _disposables)
        {
            disposable?.Dispose();
        }
        // Without this, a second Dispose would dispose the old entries again.
        _disposables.Clear();
    }
}

public static class DisposableExtensions
{
    public static void AddTo(this IDisposable disposable, CompositeDisposable compositeDisposable) => compositeDisposable.Add(disposable);
}
