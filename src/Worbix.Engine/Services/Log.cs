namespace Worbix.Engine;

/// <summary>The engine's log. Each message is one line on the error stream. An event passes the messages to code that stores or shows them.</summary>
public static class Log
{
    public static event Action<LogLevel, string>? Written;

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warning(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    private static void Write(LogLevel level, string message)
    {
        Console.Error.WriteLine(level == LogLevel.Info ? message : $"{level}: {message}");
        Written?.Invoke(level, message);
    }

    internal static void Reset() => Written = null;
}

public enum LogLevel
{
    Info,
    Warning,
    Error,
}
