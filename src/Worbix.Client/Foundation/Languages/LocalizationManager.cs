using System.Globalization;
using System.Xml.Linq;
using Language = Worbix.Words.BoardConstants.Language;

namespace Worbix.Client;

/// <summary>
/// Every text the game shows, by key: in the player's language, else in English, else the key itself. The language of the texts
/// follows the desktop's on every start; the language of the board is a setting of its own that only the first start takes from it.
/// </summary>
public static class LocalizationManager
{
    public const string LINE_BREAK = "{BR}";

    private static readonly Dictionary<string, Language> LanguageBySystemLanguage = new()
    {
        ["no"] = Language.Norwegian,
        ["nb"] = Language.Norwegian,
        ["nn"] = Language.Norwegian,
        ["nl"] = Language.Dutch,
        ["da"] = Language.Danish,
        ["sv"] = Language.Swedish,
        ["de"] = Language.German,
        ["es"] = Language.Spanish,
        ["ca"] = Language.Spanish,
        ["fr"] = Language.French,
        ["pt"] = Language.BrazilianPortuguese,
        ["it"] = Language.Italian,
        ["ru"] = Language.Russian,
        ["tr"] = Language.Turkish,
        ["el"] = Language.Greek,
    };

    private static readonly string[] LanguageToLocale =
        ["en-GB", "nb-NO", "nl-NL", "da-DK", "sv-SE", "de-DE", "es-ES", "fr-FR", "pt-BR", "it-IT", "ru-RU", "tr-TR", "el-GR"];

    private static readonly NumberFormatInfo WithDots = new() { NumberGroupSeparator = ".", NumberDecimalSeparator = "," };
    private static readonly NumberFormatInfo WithSpaces = new() { NumberGroupSeparator = "\u00A0", NumberDecimalSeparator = "," };

    private static Dictionary<string, string> _dictionary = [];
    private static Dictionary<string, string> _fallbackdictionary = [];

    static LocalizationManager() => Host.Resetting += static () =>
    {
        OnLanguageChanged = null;
        LanguageInApp = Language.English;
        (_dictionary, _fallbackdictionary) = ([], []);
    };

    /// <summary>The board language was chosen.</summary>
    public static event Action? OnLanguageChanged;

    public static Language LanguageInApp
    {
        get;
        set
        {
            field = value;
            Numbers.Format = value switch
            {
                Language.English => NumberFormatInfo.InvariantInfo,
                Language.French or Language.Norwegian or Language.Russian or Language.Swedish => WithSpaces,
                _ => WithDots,
            };
        }
    }

    public static void Init() => SetUpLocalizer(App.Language);

    /// <param name="systemLanguage">The desktop's language as a two-letter code.</param>
    public static void SetUpLocalizer(string systemLanguage)
    {
        ChangeLanguage(systemLanguage);
        SetUp();
    }

    public static void SetUpLocalizer(int language)
    {
        LanguageInApp = (Language)language;
        SetUp();
    }

    private static void SetUp()
    {
        if (!FilePersistantManager.IsLanguageKeyPresent())
        {
            SetLanguage((int)LanguageInApp);
        }
        SwitchLanguage(LanguageInApp.ToString());
    }

    /// <param name="language">A two-letter code, or a locale such as "nb_NO". Anything unknown means English.</param>
    public static void ChangeLanguage(string language) =>
        LanguageInApp = LanguageBySystemLanguage.GetValueOrDefault(language.Split('_')[0]);

    /// <summary>Stores the board's language.</summary>
    public static void SetLanguage(int languageIndex)
    {
        FilePersistantManager.SetLanguage(languageIndex);
        BoardLanguage.Current = (Language)languageIndex;
        OnLanguageChanged?.Invoke();
    }

    public static void SwitchLanguage(string languageIndex)
    {
        SetUpDictionary(languageIndex);
        if (LanguageInApp != Language.English)
        {
            SetUpFallbackDictionary();
        }
        LocalizeLabels();
    }

    public static void SetUpDictionary(string language) => _dictionary = Read(language);

    public static void SetUpFallbackDictionary() => _fallbackdictionary = Read(nameof(Language.English));

    /// <summary>The first entry of a key wins.</summary>
    private static Dictionary<string, string> Read(string language)
    {
        var texts = new Dictionary<string, string>();
        if (Assets.Text("Localization/" + language) is { } xml)
        {
            foreach (var entry in XDocument.Parse(xml).Root?.Elements() ?? [])
            {
                if (entry.Attribute("name") is { Value: var key })
                {
                    texts.TryAdd(key, entry.Value.Replace(LINE_BREAK, "\n").Replace("\\n", "\n"));
                }
            }
        }
        return texts;
    }

    public static string Localize(string input) =>
        _dictionary.TryGetValue(input, out var text) || _fallbackdictionary.TryGetValue(input, out text) ? text : input;

    /// <summary>"3 words". A language may have other texts for some numbers, whose keys end in ", one" and ", few".</summary>
    public static string Count(string key, long count)
    {
        var form = key + FormOf(count);
        var text = Localize(form);
        return string.Format(text == form ? Localize(key) : text, Numbers.Text(count));
    }

    private static string FormOf(long count) => LanguageInApp switch
    {
        Language.Russian when count % 100 is >= 11 and <= 14 => "",
        Language.Russian => (count % 10) switch { 1 => ", one", 2 or 3 or 4 => ", few", _ => "" },
        _ => count == 1 ? ", one" : "",
    };

    /// <summary>Greek capitals have no accents, and Turkish ones keep the dot of the i.</summary>
    public static string InCapitals(this string text) => LanguageInApp switch
    {
        Language.Greek => string.Concat(text.ToUpperInvariant().Select(WithoutAccent)),
        Language.Turkish => text.Replace('i', 'İ').Replace('ı', 'I').ToUpperInvariant(),
        _ => text.ToUpperInvariant(),
    };

    private static char WithoutAccent(char letter) =>
        "ΆΈΉΊΌΎΏ".IndexOf(letter) is >= 0 and var accented ? "ΑΕΗΙΟΥΩ"[accented] : letter;

    public static string LocaliseToEnglish(string input) =>
        (LanguageInApp == Language.English ? _dictionary : _fallbackdictionary).GetValueOrDefault(input, input);

    /// <summary>Replaces the keys that stand on the labels of the loaded scenes by their texts.</summary>
    public static void LocalizeLabels() => Localize(Host.Current.Scenes.FindAll<Label>());

    /// <summary>Views are made ready while they are hidden, so inactive labels count as well.</summary>
    public static void LocalizeLabelsInView(SceneObject obj) => Localize(obj.GetAllInChildren<Label>(includeInactive: true));

    private static void Localize(IEnumerable<Label> labels)
    {
        foreach (var label in labels)
        {
            label.Text = Localize(label.Text);
        }
    }

    public static string GetCrossPromoLocaleFromBoardLanguage(Language language) => LanguageToLocale[(int)language];

    public static string GetCurrentCrossPromoLocale() => GetCrossPromoLocaleFromBoardLanguage(LanguageInApp);

    /// <summary>What help and privacy pages call the desktop's language.</summary>
    public static string GetLanguageCulture() => App.Language switch
    {
        "ca" => "es",
        "nb" or "nn" => "no",
        "pt" => "pt-br",
        var language when LanguageBySystemLanguage.ContainsKey(language) => language,
        _ => "en-us",
    };
}
