namespace Worbix.Client.Rooms;

/// <summary>The result of a request for a room: a value or an error. Callers must check for an error before they read the value.</summary>
public sealed class TessaryResult<T>(T? result, Error? error)
{
    private bool _checked;

    public string? Error => error?.Message;

    public T Result => !_checked ? throw new InvalidOperationException("error not checked")
        : Error != null ? throw new InvalidOperationException($"result has an error={Error}")
        : result!;

    public static TessaryResult<T> CreateWithResult(T result) => new(result, null);

    public static TessaryResult<T> CreateWithError(string error) => new(default, new Error(error));

    public static TessaryResult<T> CreateWithError(Error error) => new(default, error);

    public bool HasError()
    {
        _checked = true;
        return Error != null;
    }

    public TError? GetError<TError>()
        where TError : Error =>
        error as TError;

    /// <param name="mark">A text for the exception's message. It helps to find the call in the code.</param>
    public TessaryResult<T> ThrowExceptionIfError(string mark) =>
        HasError() ? throw new InvalidOperationException($"mark={mark} failed with error {Error}") : this;

    public TessaryResult<TR> Select<TR>(Func<T, TR> select) => HasError() ? new(default, error) : new(select(result!), null);
}
