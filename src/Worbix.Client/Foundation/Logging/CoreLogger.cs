/*
 * Puts a symbol and a tag before each message and hands it to the engine's log through Write,
 * which can print to the console instead when the host is headless.
 */
using System.Diagnostics;
using EngineLog = Worbix.Engine.Log;

namespace Worbix.Client;

/// <summary>The log of the core modules. It only contains errors, unless the build defines CORE_LOGS or, for warnings, CORE_LOGS_W.</summary>
public static class CoreLogger
{
    public const string DefaultTag = "CoreLogger";

    /// <summary>
    /// Without the symbol in the calling project, the compiler drops the whole call, so its
    /// arguments aren't evaluated either.
    /// </summary>
    [Conditional("CORE_LOGS")]
    public static void Log(string? message, string? logTag = DefaultTag, bool hideStackTraceInBatchMode = false) =>
        Write(EngineLog.Info, $"💬 [{logTag}] {message}", hideStackTraceInBatchMode);

    /// <summary>
    /// Either symbol is enough.
    /// </summary>
    [Conditional("CORE_LOGS"), Conditional("CORE_LOGS_W")]
    public static void LogWarning(string? message, string? logTag = DefaultTag, bool hideStackTraceInBatchMode = false) =>
        Write(EngineLog.Warning, $"⚠️ [{logTag}] {message}", hideStackTraceInBatchMode);

    public static void LogError(string? message, string? logTag = DefaultTag, bool hideStackTraceInBatchMode = false) =>
        Write(EngineLog.Error, $"❌ [{logTag}] {message}", hideStackTraceInBatchMode);

    private static void Write(Action<string> log, string line, bool printsInBatchMode)
    {
        // The console gets only the line itself, past the engine's log.
        if (printsInBatchMode && Host.Current is HeadlessHost)
        {
            Console.WriteLine(line);
        }
        else
        {
            log(line);
        }
    }
}
