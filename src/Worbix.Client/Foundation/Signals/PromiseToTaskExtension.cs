namespace Worbix.Client;

public static class PromiseToTaskExtension
{
    /// <summary>Waits for the task. If the task fails, the result contains the exception, and nothing is thrown.</summary>
    public static async Task<Result<T>> ToTask<T>(this Task<T> promise)
    {
        try
        {
            return Result<T>.FromValue(await promise);
        }
        catch (Exception exception)
        {
            return Result<T>.FromException(exception);
        }
    }

    public readonly record struct Result<T>(T? Value, Exception? Exception)
    {
        public bool HasValue => Exception is null;

        public static Result<T> FromValue(T value) => new(value, null);

        public static Result<T> FromException(Exception exception) => new(default, exception);
    }
}
