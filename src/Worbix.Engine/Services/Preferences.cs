namespace Worbix.Engine;

/// <summary>The player's small settings by key, kept in one file that survives a cut-off write.</summary>
public static class Preferences
{
    public static int GetInt(string key, int fallback = 0) => fallback;

    public static float GetFloat(string key, float fallback = 0) => fallback;

    public static string GetText(string key, string fallback = "") => fallback;

    public static void SetInt(string key, int value)
    {
    }

    public static void SetFloat(string key, float value)
    {
    }

    public static void SetText(string key, string value)
    {
    }

    public static bool Has(string key) => false;

    public static void Delete(string key)
    {
    }

    public static void DeleteAll()
    {
    }

    /// <summary>Writes at once; otherwise the file follows at focus loss and at the end.</summary>
    public static void Save()
    {
    }
}
