/*
 * Puts the name of the sender in front of a message and passes it to the engine's log.
 */
namespace Worbix.Help;

/// <summary>Writes the messages of the help and privacy centre into the engine's log.</summary>
public static class TovLogger
{
    public static void Log(string msg, object? context) => Worbix.Engine.Log.Info(Line(msg, context));

    /// <summary>
    /// The cast selects the overload above; without it this method would call itself endlessly.
    /// </summary>
    public static void Log(string msg, string? context) => Log(msg, (object?)context);

    public static void LogWarning(string msg, object? context) => Worbix.Engine.Log.Warning(Line(msg, context));

    public static void LogError(string msg, object? context) => Worbix.Engine.Log.Error(Line(msg, context));

    public static void LogAssertion(string msg, object? context)
    {
    }

    public static void LogEvent(string msg, object? context) => Worbix.Engine.Log.Info($"TOV Center Event: [{Name(context)}] - {msg}");

    private static string Line(string msg, object? context) => $"TOV Center [{Name(context)}] - {msg}";

    /// <summary>
    /// A string is used as it is, another object gives its type's name, and null gives "-".
    /// </summary>
    private static string Name(object? context) => context as string ?? context?.GetType().Name ?? "-";
}
