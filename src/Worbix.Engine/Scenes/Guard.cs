namespace Worbix.Engine;

/// <summary>Catches exceptions, so that a fault in one hook, handler or routine doesn't stop the next one.</summary>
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

    /// <summary>Raises an event so that every handler gets it, even if another handler fails.</summary>
    public static void Raise(Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            Run(handler, static handler => handler());
        }
    }

    public static void Raise<T>(Action<T>? handlers, T value)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            Run((handler, value), static call => call.handler(call.value));
        }
    }

    /// <param name="subject">
    /// The component or object whose call failed. The log contains its name, because the call stack only shows its class.
    /// </param>
    public static void Report(Exception exception, object? subject = null)
    {
        Log.Error(subject is Component or SceneObject ? $"{subject}: {exception}" : exception.ToString());
        try
        {
            ExceptionCaught?.Invoke(exception);
        }
        catch (Exception another)
        {
            Log.Error($"The exception can't be reported: {another}");
        }
    }

    internal static void Reset() => ExceptionCaught = null;
}
