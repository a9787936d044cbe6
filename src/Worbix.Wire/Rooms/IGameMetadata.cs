namespace Worbix.Wire.Rooms;

/// <summary>The settings of a room's game, which are fixed when the game begins.</summary>
public interface IGameMetadata
{
    /// <summary>In milliseconds since 1970 (UTC).</summary>
    long? InitializationUtcTimeInMilliseconds { get; }

    IParameters ServerParameters { get; }

    /// <summary>Parameters from the player who opened the room, or was looking for one.</summary>
    IParameters ClientParameters { get; }
}

public interface IParameters
{
    string? Get(string key);

    /// <summary>A copy.</summary>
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
