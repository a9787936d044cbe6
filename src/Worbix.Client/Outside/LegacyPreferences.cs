using System.Diagnostics.CodeAnalysis;

namespace Worbix.Client;

/// <summary>The preferences of an earlier version of the game. The desktop had no such version, so every method returns the default.</summary>
public static class LegacyPreferences
{
    public static int GetInt(string key, int def) => def;

    public static bool GetBool(string key, bool def) => def;

    public static long GetLong(string key, long def) => def;

    [return: NotNullIfNotNull(nameof(def))]
    public static string? GetText(string key, string? def) => def;
}
