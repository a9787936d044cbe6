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

    public static void Log(object? message, object? context = null)
    {
        if (IsDevelopment)
        {
            Engine.Log.Info(Line(message, context));
        }
    }

    public static void LogWarning(object? message, object? context = null)
    {
        if (IsDevelopment)
        {
            Engine.Log.Warning(Line(message, context));
        }
    }

    public static void LogError(object? message) => LogError(message, null);

    public static void LogError(object? message, object? context)
    {
        if (IsDevelopment)
        {
            Engine.Log.Error(Line(message, context));
        }
    }

    public static void LogException(Exception exception, object? context = null) => LogError(exception, context);

    private static string Line(object? message, object? context) => context is null ? $"{message}" : $"{message} ({context})";
}
