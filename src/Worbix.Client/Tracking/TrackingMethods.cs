/*
 * Checks event variables, packs them into a TrackVars and hands that to Delivery. The
 * AssertVariable overloads create the variables; EvaluateAndSubmitEvent then merges them, adds a
 * hash and flags, and passes the result to SubmitEvent, which skips events that are switched off.
 * Invalid values are still sent, but are marked as such.
 */
using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Worbix.Client;

/// <summary>Converts the variables of an event to the format in which they are sent. All exceptions are caught here.</summary>
public static class TrackingMethods
{
    public const string LogTag = "TrackingMethods";

    /// <summary>
    /// After a reset, events are still prepared but go nowhere until Delivery is set again.
    /// </summary>
    static TrackingMethods() => Host.Resetting += static () => Delivery = null;

    /// <summary>Sends the prepared events. Null until the connection to the server has been created.</summary>
    public static Action<string, TrackVars>? Delivery { get; set; }

    /// <summary>Creates a variable and checks its rules. Returns null for an empty text, because empty texts aren't sent.</summary>
    public static TrackedVariable? AssertVariable(string key, IReadOnlyList<IAssertion<string>> assertions, string? value) =>
        string.IsNullOrEmpty(value) ? null : Evaluate(key, assertions, value);

    /// <summary>Creates a variable and checks its rules. Returns null if there is no value. False and 0 are values.</summary>
    public static TrackedVariable? AssertVariable<T>(string key, IReadOnlyList<IAssertion<T>> assertions, T? value)
        where T : struct =>
        value is { } present ? Evaluate(key, assertions, present) : null;

    /// <summary>
    /// A plain value can't be missing, so this overload never returns null.
    /// </summary>
    public static TrackedVariable AssertVariable<T>(string key, IReadOnlyList<IAssertion<T>> assertions, T value)
        where T : struct =>
        Evaluate(key, assertions, value);

    public static void EvaluateAndSubmitEvent(string eventName, IEnumerable<TrackedVariable?> trackedVariables)
    {
        try
        {
            // A lazy sequence is enumerated inside this try, so an exception while a variable is
            // being created is reported here too.
            SubmitEvent(eventName, Evaluate(eventName, trackedVariables));
        }
        catch (Exception e)
        {
            Guard.Report(e, $"Tracking event {eventName}");
        }
    }

    public static void SubmitEvent(string eventName, TrackVars trackVars)
    {
        if (ShouldTrackEvent(eventName))
        {
            DebugEvent(eventName, trackVars);
            Delivery?.Invoke(eventName, trackVars);
        }
        else
        {
            Log.Info($"Tracking event {eventName} is disabled on Ostrevel and will not be sent.");
        }
    }

    public static bool ShouldTrackEvent(string eventToTrack)
    {
        var settings = TrackingSettingsMethods.Instance;
        // An event without a setting is tracked; only a setting that is present and inactive stops
        // it.
        return !settings.HasTrackingSetting(eventToTrack) || settings.GetTrackingActive(eventToTrack);
    }

    /// <summary>
    /// Without CORE_LOGS the compiler removes calls to this method along with their arguments, so
    /// these must have no needed side effects.
    /// </summary>
    [Conditional("CORE_LOGS")]
    public static void LogFormat(string message, params object?[] args) =>
        Log.Info($"[{LogTag}] {string.Format(CultureInfo.InvariantCulture, message, args)}");

    [Conditional("CORE_LOGS")]
    public static void LogErrorFormat(string message, params object?[] args) =>
        Log.Error($"[{LogTag}] {string.Format(CultureInfo.InvariantCulture, message, args)}");

    /// <summary>Writes the event to the log. If a variable is invalid, it is logged as an error.</summary>
    [Conditional("CORE_LOGS")]
    public static void DebugEvent(string eventName, TrackVars trackVars)
    {
        var text = string.Concat(trackVars.Select(variable => $"\"{variable.Key}\" has value \"{variable.Value}\". "));
        if (trackVars.BackingMap.GetValueOrDefault("dataValid") == "False")
        {
            LogErrorFormat("{0}: {1}", eventName, text);
        }
        else
        {
            LogFormat("{0}: {1}", eventName, text);
        }
    }

    private static TrackedVariable Evaluate<T>(string key, IReadOnlyList<IAssertion<T>> assertions, T value)
        where T : notnull
    {
        // An empty rule list makes the value valid, because All is true for no elements.
        var variable = new TrackedVariable(key, value) { dataValid = assertions.All(assertion => assertion.Assert(value)) };
        if (!variable.dataValid)
        {
            Log.Warning($"Tracked variable {key} contains invalid data: {variable.value}");
        }
        return variable;
    }

    private static TrackVars Evaluate(string eventName, IEnumerable<TrackedVariable?> trackedVariables)
    {
        var trackVars = TrackVars.Create();
        var invalidKeys = new List<string>();
        var hash = new byte[MD5.HashSizeInBytes];
        foreach (var variable in trackedVariables)
        {
            if (variable is null)
            {
                Log.Warning($"Ignoring null TrackedVariable in event {eventName}");
                continue;
            }
            // The first value of a key wins. Later ones reach neither the event nor the hash.
            if (trackVars.BackingMap.ContainsKey(variable.key))
            {
                Log.Warning($"Ignoring the second value of {variable.key} in event {eventName}");
                continue;
            }
            trackVars.Add(variable.key, variable.value);
            // Each step hashes the previous 16 bytes followed by the new text, first the key and
            // then the value. The result thus depends on the order of the variables.
            hash = Append(Append(hash, variable.key), variable.value);
            if (!variable.dataValid)
            {
                invalidKeys.Add(variable.key);
            }
        }

        // The fields added from here on are not covered by the hash.
        trackVars.Add("core_hash", Convert.ToHexStringLower(hash));
        if (invalidKeys.Count > 0)
        {
            // If "score" and "round" fail their rules in that order, invalidVariables is
            // "score,round". DebugEvent looks for dataValid to choose the error log.
            trackVars.Add("dataValid", false).Add("invalidVariables", string.Join(',', invalidKeys));
        }
        if (TrackingVersion.TrackingVersionsDict.TryGetValue(eventName, out var version))
        {
            trackVars.Add("tracking_version", version);
        }
        if (Debug.isDebugBuild)
        {
            trackVars.Add("debugBuild", true);
        }
        return trackVars;
    }

    private static byte[] Append(byte[] hash, string text) => MD5.HashData([.. hash, .. Encoding.UTF8.GetBytes(text)]);
}
