namespace Worbix.Help;

/// <summary>The languages that the centre speaks, whatever those of the game are. Its files and addresses have the same names: "pt-br".</summary>
public enum Language
{
    EN_US,
    PT_BR,
    ES,
    NO,
    DE,
    FR,
    DA,
    SV,
    TR,
    IT,
    NL,
    RU,
    PL,
    FI,
    EL,
}

/// <summary>What files, web addresses and the game call each language.</summary>
public static class CultureName
{
    /// <summary>By the value of the language.</summary>
    public static readonly string[] LanguageCultureNames =
        Array.ConvertAll(Enum.GetNames<Language>(), static name => name.ToLowerInvariant().Replace('_', '-'));

    public static string GetCultureName(Language lang) => LanguageCultureNames[(int)lang];

    /// <summary>English for whatever the centre doesn't speak.</summary>
    public static Language GetLanguage(string? culture)
    {
        culture = culture?.ToLowerInvariant() ?? "";
        if (culture.StartsWith("nb", StringComparison.Ordinal))
        {
            culture = culture.Replace("nb", "no");
        }
        return (Language)Math.Max(0, Array.FindIndex(LanguageCultureNames, name => culture.StartsWith(name, StringComparison.Ordinal)));
    }
}
