namespace Worbix;

/// <summary>The game's log. Only development builds write to it.</summary>
public static class Debug
{
    public static bool IsDevelopment => Environment.Instance?.IsDevelopment ?? false;

    public static bool isDebugBuild =>
#if DEBUG
        true;
#else
        false;
#endif

    public static void Log(object? message, object? context = null) => Write(Engine.Log.Info, message, context);

    public static void LogWarning(object? message, object? context = null) => Write(Engine.Log.Warning, message, context);

    public static void LogError(object? message) => LogError(message, null);

    public static void LogError(object? message, object? context) => Write(Engine.Log.Error, message, context);

    public static void LogException(Exception exception, object? context = null) => LogError(exception, context);

    private static void Write(Action<string> log, object? message, object? context)
    {
        if (IsDevelopment)
        {
            log(context is null ? $"{message}" : $"{message} ({context})");
        }
    }
}
