namespace Worbix.Client;

/// <summary>The named values that a clan stores. The server sends them as JSON text, which is read only when a value is needed.</summary>
public sealed class ClanDictionary
{
    private Dictionary<string, object?>? _dictionary = [];
    private string? _payload;

    public void UpdateDictionary(string? payload)
    {
        if (payload != null && payload != _payload)
        {
            (_payload, _dictionary) = (payload, null);
        }
    }

    public Dictionary<string, object?> ReadDictionary() => _dictionary ??= Json.Read<Dictionary<string, object?>>(_payload!) ?? [];

    public bool ContainsKey(string key) => ReadDictionary().ContainsKey(key);

    public object? GetValue(string key) => ReadDictionary()[key];
}
