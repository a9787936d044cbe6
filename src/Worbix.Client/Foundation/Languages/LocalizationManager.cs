using System.Globalization;
using System.Xml.Linq;
using Worbix.Words;
using Language = Worbix.Words.BoardConstants.Language;

namespace Worbix.Client;

/// <summary>
/// Every text the game shows, by key: in the player's language, else in English, else the key itself. On every start, the texts
/// follow the desktop's language. The board's language is a setting of its own: only the first start takes it from the desktop.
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

    /// <summary>The board language was chosen.</summary>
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
            SetLanguage((int)LanguageInApp);
        }
        SwitchLanguage(LanguageInApp.ToString());
    }

    /// <param name="language">A two-letter code, or a locale such as "nb_NO". Anything unknown means English.</param>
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

    public static string Percent(float number) => string.Format(Localize("PERCENT"), number);

    private static string FormOf(long count) => LanguageInApp switch
    {
        Language.Russian when count % 100 is >= 11 and <= 14 => "",
        Language.Russian => (count % 10) switch { 1 => ", one", 2 or 3 or 4 => ", few", _ => "" },
        Language.French when count == 0 => ", one",
        _ => count == 1 ? ", one" : "",
    };

    /// <summary>Greek capitals have no accents, and Turkish ones keep the dot of the i, except in the game's name.</summary>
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

    /// <summary>Replaces the keys on the labels of the loaded scenes by their texts.</summary>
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

    public static string GetCrossPromoLocaleFromBoardLanguage(Language language) => LanguageInfo.All[(int)language].Locale;

    public static string GetCurrentCrossPromoLocale() => GetCrossPromoLocaleFromBoardLanguage(LanguageInApp);

    /// <summary>The name that help and privacy pages have for the desktop's language.</summary>
    public static string GetLanguageCulture() => (LanguageInfo.Find(App.Language) ?? LanguageInfo.All[0]).Help;
}
