using System.Globalization;

namespace Worbix.Client;

/// <summary>A log object for components that need one as an argument. It writes to the engine's log.</summary>
public sealed class DebugLogHandler
{
    public void LogFormat(LogLevel logType, object? context, string format, params object?[] args)
    {
        var message = string.Format(CultureInfo.InvariantCulture, format, args);
        Action<string> log = logType switch
        {
            LogLevel.Info => Log.Info,
            LogLevel.Warning => Log.Warning,
            _ => Log.Error,
        };
        log(context is null ? message : $"{message} ({context})");
    }

    public void LogException(Exception exception, object? context) => LogFormat(LogLevel.Error, context, "{0}", exception);
}
