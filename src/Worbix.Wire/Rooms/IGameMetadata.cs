namespace Worbix.Wire.Rooms;

/// <summary>The settings of a room's game. They don't change after the game has begun.</summary>
public interface IGameMetadata
{
    /// <summary>When the game began, in milliseconds since 1970 (UTC).</summary>
    long? InitializationUtcTimeInMilliseconds { get; }

    IParameters ServerParameters { get; }

    /// <summary>The parameters that a player has sent to open or to find the room.</summary>
    IParameters ClientParameters { get; }
}

public interface IParameters
{
    string? Get(string key);

    /// <summary>Copies all keys and values into a new dictionary.</summary>
    Dictionary<string, string?> GetDictionary();
}

public sealed class CommonGameMetadata : IGameMetadata
{
    public long? InitializationUtcTimeInMilliseconds { get; set; }

    public IParameters ServerParameters { get; set; } = new DictionaryParameters();

    public IParameters ClientParameters { get; set; } = new DictionaryParameters();
}

public sealed class DictionaryParameters(Dictionary<string, string?>? parameters = null) : IParameters
{
    private readonly Dictionary<string, string?> _parameters = parameters ?? [];

    public string? Get(string key) => _parameters.GetValueOrDefault(key);

    public Dictionary<string, string?> GetDictionary() => new(_parameters);
}
