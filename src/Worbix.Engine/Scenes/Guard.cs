namespace Worbix.Engine;

/// <summary>Keeps a fault in one hook, handler or routine from reaching the next one.</summary>
public static class Guard
{
    /// <summary>Every exception that was caught on behalf of the game, for a crash-report service.</summary>
    public static event Action<Exception>? ExceptionCaught;

    public static void Run<T>(T subject, Action<T> call)
    {
        try
        {
            call(subject);
        }
        catch (Exception exception)
        {
            Report(exception, subject);
        }
    }

    public static void Report(Exception exception, object? subject = null)
    {
        Log.Error(subject is null ? exception.ToString() : $"{subject}: {exception}");
        ExceptionCaught?.Invoke(exception);
    }

    internal static void Reset() => ExceptionCaught = null;
}
