using System.Text.Json;
using System.Text.Json.Serialization;

namespace Worbix.Engine;

/// <summary>The player's small settings by key, kept in one file that survives a cut-off write.</summary>
public static class Preferences
{
    private static readonly JsonSerializerOptions Format = new()
    {
        WriteIndented = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    private static Dictionary<string, object>? _values;
    private static string? _file;
    private static bool _isChanged;

    static Preferences()
    {
        Host.Resetting += static () =>
        {
            Save();
            _values = null;
        };
    }

    private static Dictionary<string, object> Values => _values ??= Load();

    public static int GetInt(string key, int fallback = 0) => Values.GetValueOrDefault(key) is int value ? value : fallback;

    public static float GetFloat(string key, float fallback = 0) => Values.GetValueOrDefault(key) switch
    {
        float value => value,
        int value => value,
        _ => fallback,
    };

    public static string GetText(string key, string fallback = "") => Values.GetValueOrDefault(key) as string ?? fallback;

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetFloat(string key, float value) => Set(key, value);

    public static void SetText(string key, string value) => Set(key, value);

    public static bool Has(string key) => Values.ContainsKey(key);

    public static void Delete(string key) => _isChanged |= Values.Remove(key);

    public static void DeleteAll()
    {
        Values.Clear();
        _isChanged = true;
    }

    /// <summary>Writes at once; otherwise the file follows at focus loss and at the end.</summary>
    public static void Save()
    {
        if (!_isChanged || _file is null)
        {
            return;
        }
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(_file)!);
            var next = _file + ".new";
            using (var stream = File.Create(next))
            {
                JsonSerializer.Serialize(stream, Values, Format);
                stream.Flush(flushToDisk: true);
            }
            File.Move(next, _file, overwrite: true);
            _isChanged = false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences can't be saved: {exception.Message}");
        }
    }

    private static void Set(string key, object value)
    {
        if (!value.Equals(Values.GetValueOrDefault(key)))
        {
            Values[key] = value;
            _isChanged = true;
        }
    }

    private static Dictionary<string, object> Load()
    {
        _isChanged = false;
        _file = App.DataPath.Length == 0 ? null : Path.Combine(App.DataPath, "preferences.json");
        if (!File.Exists(_file))
        {
            return [];
        }
        try
        {
            if (Parse(File.ReadAllBytes(_file)) is { } values)
            {
                return values;
            }
            var aside = _file + ".damaged";
            File.Move(_file, aside, overwrite: true);
            Log.Error($"The preferences were damaged and start anew; the old file is kept as {aside}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The file may be sound, so this session must not write over it.
            _file = null;
            Log.Error($"The preferences can't be read, and changes won't be kept: {exception.Message}");
        }
        return [];
    }

    private static Dictionary<string, object>? Parse(byte[] json)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(json)?.ToDictionary(static pair => pair.Key, static pair => Read(pair.Value));
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static object Read(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Number when value.TryGetInt32(out var number) => number,
        JsonValueKind.Number => value.GetSingle(),
        JsonValueKind.String => value.GetString()!,
        _ => throw new JsonException("Preferences are numbers and texts."),
    };
}
