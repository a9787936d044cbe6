using System.Collections;
using System.Globalization;

namespace Worbix.Wire;

/// <summary>Tracking variables for one request, in the order they were added.</summary>
public sealed class TrackVars : IEnumerable<KeyValuePair<string, string?>>
{
    private readonly OrderedDictionary<string, string?> _backingMap = [];

    public IReadOnlyDictionary<string, string?> BackingMap => _backingMap;

    public static TrackVars Create() => [];

    public TrackVars Add(string key, string? value)
    {
        _backingMap.Add(key, value);
        return this;
    }

    public TrackVars Add(string key, bool value) => TrackVarIConvertible(key, value);

    public TrackVars Add(string key, decimal value) => TrackVarIConvertible(key, value);

    public TrackVars Add(string key, double value) => TrackVarIConvertible(key, value);

    public TrackVars Add(string key, int value) => TrackVarIConvertible(key, value);

    public TrackVars Add(string key, long value) => TrackVarIConvertible(key, value);

    public IEnumerator<KeyValuePair<string, string?>> GetEnumerator() => _backingMap.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private TrackVars TrackVarIConvertible(string key, IConvertible? value) => Add(key, value?.ToString(CultureInfo.InvariantCulture));
}

/// <summary>A tracking variable that is sent with every request. Its value is read again each time.</summary>
public sealed class GlobalTrackVar(string key, Func<object?> valueGetter)
{
    public GlobalTrackVar(string key, object? value)
        : this(key, () => value)
    {
    }

    public string Key { get; } = key;

    /// <summary>The current value. Null if reading it fails, because a tracking variable must never stop a request.</summary>
    public object? Value
    {
        get
        {
            try
            {
                return valueGetter();
            }
            catch (Exception e)
            {
                Tessary.LogError(e.ToString());
                return null;
            }
        }
    }
}
