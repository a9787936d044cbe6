/*
 * Wraps a language code so that callers work with a fixed set of languages instead of free text.
 * Parse maps text to an entry of All, and the conversions lead from and to plain strings.
 * Comparisons ignore case.
 */
namespace Worbix.Client;

/// <summary>The language of promotion pictures and texts. An unknown language becomes English.</summary>
public readonly struct Locale
{
    /// <summary>
    /// Null only in default(Locale), which isn't the same as Default: its text is empty, not
    /// "default".
    /// </summary>
    private readonly string? _locale;

    /// <summary>
    /// Private, so the codes are the lower-case ones below. GetHashCode respects case, unlike
    /// Equals, and relies on this for equal locales to have equal hashes.
    /// </summary>
    private Locale(string locale) => _locale = locale;

    public static Locale Default { get; } = new("default");

    public static Locale English { get; } = new("en");

    public static Locale Swedish { get; } = new("sv");

    public static Locale Norwegian { get; } = new("no");

    public static Locale Danish { get; } = new("da");

    public static Locale Finish { get; } = new("fi");

    public static Locale German { get; } = new("de");

    public static Locale Dutch { get; } = new("nl");

    public static Locale Italian { get; } = new("it");

    public static Locale Spanish { get; } = new("es");

    public static Locale French { get; } = new("fr");

    public static Locale Portuguese { get; } = new("pt");

    public static Locale Greek { get; } = new("el");

    public static Locale Turkish { get; } = new("tr");

    public static Locale Russian { get; } = new("ru");

    public static Locale Polish { get; } = new("pl");

    /// <summary>
    /// Must stay below the other properties: static initializers run in textual order, and a later
    /// one would still be default(Locale) here.
    /// </summary>
    public static IReadOnlyList<Locale> All { get; } =
        [Default, English, Swedish, Norwegian, Danish, Finish, German, Dutch, Italian, Spanish, French, Portuguese, Greek, Turkish, Russian, Polish];

    /// <summary>Reads a language, or the language part of a locale such as "nb-NO" or "pt_BR".</summary>
    public static Locale Parse(string? locale)
    {
        // "pt_BR" gives "pt". Null stays null, matches nothing and ends as English.
        var language = locale?.Split('-', '_')[0];
        if (string.Equals(language, "nb", StringComparison.OrdinalIgnoreCase))
        {
            return Norwegian;
        }
        // Default is in the list too, so the text "default" gives Default, not English.
        foreach (var known in All)
        {
            if (string.Equals(known._locale, language, StringComparison.OrdinalIgnoreCase))
            {
                return known;
            }
        }
        return English;
    }

    /// <summary>Compares with another locale or with a language code. Any other type throws an exception.</summary>
    public override bool Equals(object? obj) => obj switch
    {
        Locale other => string.Equals(_locale, other._locale, StringComparison.OrdinalIgnoreCase),
        string text => string.Equals(_locale, text, StringComparison.OrdinalIgnoreCase),
        _ => throw new ArgumentException($"The provided value '{obj}' is not a valid {nameof(Locale)} or a string"),
    };

    public override int GetHashCode() => _locale?.GetHashCode() ?? 0;

    public override string ToString() => _locale ?? "";

    public static implicit operator string(Locale locale) => locale.ToString();

    /// <summary>
    /// Can lose the text: "ja" becomes English, and converting back gives "en".
    /// </summary>
    public static explicit operator Locale(string? text) => Parse(text);
}
