using System.Runtime.InteropServices;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Worbix.Wire;

public static class Utils
{
    /// <summary>The size of buffers, in characters. A small buffer is enough: most records are short, and their streams are in memory.</summary>
    private const int BufferSize = 256;

#pragma warning disable RS0030 // All other code uses a clock that tests can set.
    /// <summary>The computer's clock. Tests replace it with a clock that begins on a fixed day.</summary>
    public static TimeProvider ComputerClock { get; set; } = TimeProvider.System;
#pragma warning restore RS0030

    /// <summary>The clock of this process. The times in requests come from it.</summary>
    public static TimeProvider Clock { get; set; } = ComputerClock;

    public static long GetEpochTimestamp() => Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Milliseconds since the start of 1970 in the player's own time zone.</summary>
    public static long GetLocalEpochTimestamp()
    {
        var now = Clock.GetLocalNow();
        return now.ToUnixTimeMilliseconds() + (long)now.Offset.TotalMilliseconds;
    }

    public static TimeSpan GetUtcOffset(DateTime utcDateTime) => TimeZoneInfo.Local.GetUtcOffset(utcDateTime);

    public static List<KeyValue>? ToKeyValueArray(IDictionary<string, string?>? dict) =>
        dict?.Select(entry => new KeyValue(entry.Key, entry.Value)).ToList();

    public static Dictionary<string, string?>? ToDictionary(IEnumerable<KeyValue>? keyValues)
    {
        if (keyValues is null)
        {
            return null;
        }

        var result = new Dictionary<string, string?>();
        foreach (var pair in keyValues)
        {
            result[pair.key!] = pair.value;
        }
        return result;
    }

    public static string GetDeviceModel() => $"Desktop {RuntimeInformation.OSArchitecture}";

    public static string GetOperatingSystem() => RuntimeInformation.OSDescription;

    /// <summary>The fields of a record by their JSON names.</summary>
    public static JObject ConvertObjectToDictionaryViaJson(object input, JsonSerializer jsonSerializer) =>
        JObject.FromObject(input, jsonSerializer);

    /// <summary>Writes JSON. <paramref name="output"/> stays open.</summary>
    public static void SerializeToStream(object? input, Stream output, Encoding encoding, JsonSerializer serializer)
    {
        using var writer = new JsonTextWriter(new StreamWriter(output, encoding, BufferSize, leaveOpen: true)) { ArrayPool = CharPool.Instance };
        serializer.Serialize(writer, input);
    }

    /// <summary>Reads JSON. <paramref name="input"/> stays open.</summary>
    public static T? DeserializeFromStream<T>(Stream input, Encoding encoding, JsonSerializer serializer)
    {
        using var reader = new LimitedJsonReader(new StreamReader(input, encoding, leaveOpen: true)) { ArrayPool = CharPool.Instance };
        return serializer.Deserialize<T>(reader);
    }

    public static bool IsServerError(Error? error, string errorMessage) =>
        error is ServerError serverError && serverError.ServerMessage == errorMessage;
}
