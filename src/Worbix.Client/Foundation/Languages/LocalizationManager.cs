using System.Globalization;
using System.Xml.Linq;
using Worbix.Words;
using Language = Worbix.Words.BoardConstants.Language;

namespace Worbix.Client;

/// <summary>
/// Translates the keys of texts into the player's language. If a translation is missing, the English text is used, or the key itself. The texts
/// always use the desktop's language. The board's language is a separate setting. It begins with the desktop's language, and on a friend's server with
/// the friend's.
/// </summary>
public static class LocalizationManager
{
    public const string LINE_BREAK = "{BR}";

    private static Dictionary<string, string> _dictionary = [];
    private static Dictionary<string, string> _fallbackdictionary = [];

    static LocalizationManager() => Host.Resetting += static () =>
    {
        OnLanguageChanged = null;
        LanguageInApp = Language.English;
        (_dictionary, _fallbackdictionary) = ([], []);
    };

    /// <summary>Raised when the player has chosen a language for the board.</summary>
    public static event Action? OnLanguageChanged;

    public static Language LanguageInApp
    {
        get;
        set
        {
            field = value;
            var thousands = LanguageInfo.All[(int)value].Thousands;
            Numbers.Format = new NumberFormatInfo { NumberGroupSeparator = $"{thousands}", NumberDecimalSeparator = thousands == ',' ? "." : "," };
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
            SetLanguage(ServerChoice.InviterLanguage ?? (int)LanguageInApp);
        }
        SwitchLanguage(LanguageInApp.ToString());
    }

    /// <param name="language">A two-letter code, or a locale such as "nb_NO". An unknown language means English.</param>
    public static void ChangeLanguage(string language) =>
        LanguageInApp = LanguageInfo.Find(language.Split('_')[0])?.Language ?? Language.English;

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

    /// <summary>Reads the texts of a language. If a key occurs twice, the first text is used.</summary>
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

    /// <summary>Returns a text in which the values stand in the places of {0}, {1} and so on.</summary>
    public static string Localize(string input, params ReadOnlySpan<object?> values) => string.Format(CultureInfo.InvariantCulture, Localize(input), values);

    /// <summary>
    /// Returns a text with a number, such as "3 words". In some languages, the word depends on the number. The translation keys of these texts end in
    /// ", one" and ", few".
    /// </summary>
    public static string Count(string key, long count)
    {
        var form = key + FormOf(count);
        return Localize(Localize(form) == form ? key : form, Numbers.Text(count));
    }

    public static string Percent(float number) => Localize("PERCENT", number);

    private static string FormOf(long count) => LanguageInApp switch
    {
        Language.Russian when count % 100 is >= 11 and <= 14 => "",
        Language.Russian => (count % 10) switch { 1 => ", one", 2 or 3 or 4 => ", few", _ => "" },
        Language.French when count == 0 => ", one",
        _ => count == 1 ? ", one" : "",
    };

    /// <summary>Returns the text in capitals. Greek capitals have no accents. The Turkish "i" keeps its dot, except in the game's name.</summary>
    public static string InCapitals(this string text) => LanguageInApp switch
    {
        Language.Greek => string.Concat(text.ToUpperInvariant().Select(WithoutAccent)),
        Language.Turkish => text.Replace(App.ProductName, App.ProductName.ToUpperInvariant()).Replace('i', 'İ').Replace('ı', 'I').ToUpperInvariant(),
        _ => text.ToUpperInvariant(),
    };

    private static char WithoutAccent(char letter) =>
        "ΆΈΉΊΌΎΏ".IndexOf(letter) is >= 0 and var accented ? "ΑΕΗΙΟΥΩ"[accented] : letter;

    public static string LocaliseToEnglish(string input) =>
        (LanguageInApp == Language.English ? _dictionary : _fallbackdictionary).GetValueOrDefault(input, input);

    public static void LocalizeLabels() => Localize(Host.Current.Scenes.FindAll<Label>());

    /// <summary>Translates the labels of a view, including inactive labels, because views are prepared while they are hidden.</summary>
    public static void LocalizeLabelsInView(SceneObject obj) => Localize(obj.GetAllInChildren<Label>(includeInactive: true));

    private static void Localize(IEnumerable<Label> labels)
    {
        foreach (var label in labels)
        {
            label.Text = Localize(label.Text);
        }
    }

    public static string GetCrossPromoLocaleFromBoardLanguage(Language language) => LanguageInfo.All[(int)language].Locale;

    public static string GetCurrentCrossPromoLocale() => GetCrossPromoLocaleFromBoardLanguage(LanguageInApp);

    /// <summary>Returns the desktop's language in the form that the help and privacy pages use, for example "pt-br".</summary>
    public static string GetLanguageCulture() => (LanguageInfo.Find(App.Language) ?? LanguageInfo.All[0]).Help;
}
