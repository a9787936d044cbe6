namespace Worbix.Help;

/// <summary>The languages of the help and privacy centre. The game may have more languages. In files and web addresses, PT_BR is written "pt-br".</summary>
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

/// <summary>The names of the languages in files, in web addresses and in the game.</summary>
public static class CultureName
{
    /// <summary>The culture names of all languages. The numeric value of a language is its index here.</summary>
    public static readonly string[] LanguageCultureNames =
        Array.ConvertAll(Enum.GetNames<Language>(), static name => name.ToLowerInvariant().Replace('_', '-'));

    public static string GetCultureName(Language lang) => LanguageCultureNames[(int)lang];

    /// <summary>Returns English for cultures that aren't in <see cref="LanguageCultureNames"/>.</summary>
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
