using Newtonsoft.Json;
using Worbix.Words;

namespace Worbix.Account;

/// <summary>A first opponent's name, and his picture where it isn't left to chance.</summary>
public sealed record FTUEAvatarIdName(string? DefaultAvatarId, string FirstName)
{
    [JsonIgnore]
    public bool HasAvatarId => !string.IsNullOrWhiteSpace(DefaultAvatarId);
}

/// <summary>The first opponents that speak one language.</summary>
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

/// <summary>Whom new players meet first: names that are at home where the player is. They stand in the server's settings.</summary>
public sealed class FTUELocalisedAvatarData
{
    public static readonly SystemLanguage[] SUPPORTED_LANGUAGES = Enum.GetValues<SystemLanguage>();

    private readonly Dictionary<SystemLanguage, FTUEAvatarData> _avatarData = [];

    /// <summary>The settings may know languages that nobody speaks here.</summary>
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

    /// <summary>English for a language that nobody speaks here.</summary>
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

/// <summary>The languages of a device that first opponents speak, by the numbers that the settings may name them by.</summary>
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
    /// <summary>The language of this device.</summary>
    public static SystemLanguage Current => App.Language switch
    {
        "ca" => SystemLanguage.Catalan,
        "pt" => SystemLanguage.Portuguese,
        var code => Enum.TryParse($"{LanguageInfo.Find(code)?.Language}", out SystemLanguage language) ? language : SystemLanguage.English,
    };
}
