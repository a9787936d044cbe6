using Newtonsoft.Json;
using Worbix.Words;

namespace Worbix.Account;

/// <summary>An opponent for new players. Without an avatar id, the opponent gets a random avatar.</summary>
public sealed record FTUEAvatarIdName(string? DefaultAvatarId, string FirstName)
{
    [JsonIgnore]
    public bool HasAvatarId => !string.IsNullOrWhiteSpace(DefaultAvatarId);
}

/// <summary>The names of the opponents that new players meet first, for one language.</summary>
public sealed class FTUEAvatarData
{
    public enum Gender
    {
        Male,
        Female,
    }

    [JsonProperty("m_NameByGender")]
    private Dictionary<Gender, List<FTUEAvatarIdName>> m_NameByGender { get; } = new() { [Gender.Male] = [], [Gender.Female] = [] };

    public List<FTUEAvatarIdName> this[Gender gender] => m_NameByGender[gender];

    public IReadOnlyCollection<KeyValuePair<Gender, List<FTUEAvatarIdName>>> GetCollectionData() => m_NameByGender;
}

/// <summary>The first opponents of new players. The server's settings give them names that are common in the player's language.</summary>
public sealed class FTUELocalisedAvatarData
{
    public static readonly SystemLanguage[] SUPPORTED_LANGUAGES = Enum.GetValues<SystemLanguage>();

    private readonly Dictionary<SystemLanguage, FTUEAvatarData> _avatarData = [];

    /// <summary>The opponents' names by language, from the server's settings. Languages that the game doesn't have are left out.</summary>
    [JsonProperty("m_AvatarData", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    private Dictionary<string, FTUEAvatarData> Stored
    {
        get => _avatarData.ToDictionary(static pair => $"{pair.Key}", static pair => pair.Value);
        set
        {
            foreach (var (name, data) in value)
            {
                if (Enum.TryParse(name, out SystemLanguage language))
                {
                    Set(language, data);
                }
            }
        }
    }

    public FTUEAvatarData this[SystemLanguage language] => _avatarData[language];

    public static SystemLanguage ExistingOrDefault(SystemLanguage language) => Enum.IsDefined(language) ? language : SystemLanguage.English;

    public bool ContainsKey(SystemLanguage language) => _avatarData.ContainsKey(language);

    public void Set(SystemLanguage language, FTUEAvatarData data)
    {
        if (Enum.IsDefined(language))
        {
            _avatarData[language] = data;
        }
    }

    public void Remove(SystemLanguage language) => _avatarData.Remove(language);

    public IReadOnlyCollection<KeyValuePair<SystemLanguage, FTUEAvatarData>> GetCollectionData() => _avatarData;
}

/// <summary>The languages in which a new player's first opponents have names. The server's settings use these names and numbers.</summary>
public enum SystemLanguage
{
    Catalan = 5,
    Danish = 8,
    Dutch = 9,
    English = 10,
    French = 14,
    German = 15,
    Greek = 16,
    Italian = 21,
    Norwegian = 26,
    Portuguese = 28,
    Russian = 30,
    Spanish = 34,
    Swedish = 35,
    Turkish = 37,
}

public static class SystemLanguages
{
    /// <summary>The device's language, or English for languages that aren't in <see cref="SystemLanguage"/>.</summary>
    public static SystemLanguage Current => App.Language switch
    {
        "ca" => SystemLanguage.Catalan,
        "pt" => SystemLanguage.Portuguese,
        var code => Enum.TryParse($"{LanguageInfo.Find(code)?.Language}", out SystemLanguage language) ? language : SystemLanguage.English,
    };
}
