using System.Diagnostics;
using EngineLog = Worbix.Engine.Log;

namespace Tov.Core.Utils;

/// <summary>
/// The log of the core modules. Information and warnings cost nothing, not even the building of their texts, unless the build
/// defines CORE_LOGS (or CORE_LOGS_W for warnings).
/// </summary>
public static class CoreLogger
{
    public const string DefaultTag = "CoreLogger";

    [Conditional("CORE_LOGS")]
    public static void Log(string? message, string? logTag = DefaultTag, bool hideStackTraceInBatchMode = false) =>
        EngineLog.Info($"💬 [{logTag}] {message}");

    [Conditional("CORE_LOGS"), Conditional("CORE_LOGS_W")]
    public static void LogWarning(string? message, string? logTag = DefaultTag, bool hideStackTraceInBatchMode = false) =>
        EngineLog.Warning($"⚠️ [{logTag}] {message}");

    public static void LogError(string? message, string? logTag = DefaultTag, bool hideStackTraceInBatchMode = false) =>
        EngineLog.Error($"❌ [{logTag}] {message}");
}
