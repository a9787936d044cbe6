using System.Text.Json;

namespace Worbix.Engine;

/// <summary>The player's settings, each with a key. They are stored in one file, which isn't damaged if the program ends while writing it.</summary>
public static class Preferences
{
    private const string FileName = "preferences.json";

    /// <summary>Seconds from a change until the file is written. There are often several changes at the same time.</summary>
    private const double Delay = 0.5;

    /// <summary>Seconds until the next try, when the file couldn't be written.</summary>
    private const double RetryDelay = 60;

    private static Dictionary<string, object>? _values;
    private static string? _file;
    private static bool _isChanged;
    private static double? _due;

    static Preferences() => Host.Resetting += static () =>
    {
        Save();
        (_values, _due, _isChanged) = (null, null, false);
    };

    private static Dictionary<string, object> Values => _values ??= Load();

    public static int GetInt(string key, int fallback = 0) => Values.GetValueOrDefault(key) is int value ? value : fallback;

    public static float GetFloat(string key) => Values.GetValueOrDefault(key) switch
    {
        float value => value,
        int value => value,
        _ => 0,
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

    /// <summary>Writes changes at once. Otherwise, they are written a moment later, or when the window loses the focus or the program ends.</summary>
    public static void Save()
    {
        if (!_isChanged || _file is null)
        {
            return;
        }
        try
        {
            WholeFile.Write(_file, ".new", static stream => Write(stream, Values));
            _isChanged = false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences can't be saved: {exception.Message}");
        }
    }

    /// <summary>Writes changes that are old enough. Called in each frame, so that almost nothing is lost when the program is killed.</summary>
    internal static void SaveInTime(double now)
    {
        if (!_isChanged)
        {
            _due = null;
        }
        else if (now >= (_due ??= now + Delay))
        {
            Save();
            _due = _isChanged ? now + RetryDelay : null;
        }
    }

    /// <summary>Copies the settings with these keys to another data folder, unless that folder has settings already.</summary>
    public static void HandOn(string folder, IReadOnlyCollection<string> keys)
    {
        var file = Path.Combine(folder, FileName);
        if (!File.Exists(file))
        {
            WholeFile.Write(file, ".new", stream => Write(stream, Values.Where(entry => keys.Contains(entry.Key))));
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
        _file = App.DataPath.Length == 0 ? null : Path.Combine(App.DataPath, FileName);
        if (!File.Exists(_file))
        {
            return [];
        }
        try
        {
            return Parse(File.ReadAllBytes(_file));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The file can't be read now, but its content may still be good. Without the file's path, this session can't overwrite it.
            _file = null;
            Log.Error($"The preferences can't be read, and changes won't be kept: {exception.Message}");
        }
        catch (Exception exception)
        {
            var aside = _file + ".damaged";
            File.Move(_file, aside, overwrite: true);
            Log.Error($"The preferences start anew, and the damaged file is kept as {aside}: {exception.Message}");
        }
        return [];
    }

    // The file is read and written without a serializer: starting the serializer would take longer than the rest of the first screen.

    private static Dictionary<string, object> Parse(byte[] json)
    {
        using var document = JsonDocument.Parse(json);
        return document.RootElement.EnumerateObject().ToDictionary(static entry => entry.Name, static entry => Read(entry.Value));
    }

    private static void Write(Stream stream, IEnumerable<KeyValuePair<string, object>> values)
    {
        using var json = new Utf8JsonWriter(stream, new JsonWriterOptions { Indented = true });
        json.WriteStartObject();
        foreach (var (key, value) in values)
        {
            switch (value)
            {
                case int number:
                    json.WriteNumber(key, number);
                    break;
                case float number when float.IsFinite(number):
                    json.WriteNumber(key, number);
                    break;
                default:
                    json.WriteString(key, value.ToString());
                    break;
            }
        }
        json.WriteEndObject();
    }

    private static object Read(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Number when value.TryGetInt32(out var number) => number,
        JsonValueKind.Number => value.GetSingle(),
        JsonValueKind.String => value.GetString()!,
        _ => throw new JsonException("Preferences are numbers and texts."),
    };
}
