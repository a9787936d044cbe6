/*
 * Holds the texts of one language in a static dictionary and hands them out by key. Most lookups
 * first call SetSystemLanguageIfNone, so the first one loads the system's language unless
 * SetLanguage has already run. SetLanguage fills the dictionary from XML, updates the registered
 * labels and then tells the event's subscribers, who therefore find the new texts in place.
 * Labels, texts and the current language are shared by the whole process until Dispose empties
 * them.
 */
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Worbix.Help;

public delegate void OnLocalisationChangedEvent(Language language);

/// <summary>The texts of the help and privacy centre. The game chooses their language whenever it opens one of the centre's screens.</summary>
public static class Localisation
{
    public const string DefaultLocalisationFolder = "TovCenterDefault/Localisation";
    public const string NativeLocalisationKeySeparator = ":";
    public const string NativeLocalisationKeyPrefix = "NATIVE_KEY:";
    public const string LineBreak = "{BR}";
    public const string NameKey = "name";

    private static readonly List<LocalisedString> LocalisedStrings = [];
    private static readonly Dictionary<string, string> LookUp = [];
    /// <summary>
    /// Null until a language is set, and again after Dispose. The null is what makes the next
    /// lookup load the system's language.
    /// </summary>
    private static Language? _language;

    static Localisation() => Host.Resetting += Dispose;

    public static event OnLocalisationChangedEvent? OnLocalisationChanged;

    /// <summary>The text of a key, or the key itself if it has no translation.</summary>
    public static string GetString(string? key) => GetString(key, key);

    public static string GetString(string? key, string? fallbackKey)
    {
        if (string.IsNullOrEmpty(key))
        {
            return "";
        }
        SetSystemLanguageIfNone();
        // The fallback is itself a key: if "a" has no text but "b" has, GetString("a", "b") gives
        // the text of "b". If neither has one, the result is "b" itself.
        return LookUp.TryGetValue(key, out var text) ? text : LookUp.GetValueOrDefault(fallbackKey ?? "", fallbackKey ?? "");
    }

    public static string GetUpperCaseString(string? key) => GetString(key).ToUpperInvariant();

    /// <summary>A text for the dialogues of the operating system. Empty if the key has no text.</summary>
    public static string GetNativeString(string? nativeKey)
    {
        if (string.IsNullOrEmpty(nativeKey))
        {
            return "";
        }
        SetSystemLanguageIfNone();
        // A key without a colon gets the prefix, so "ok" is looked up as "NATIVE_KEY:ok". A key
        // that has a colon is used unchanged.
        return LookUp.GetValueOrDefault(
            nativeKey.Contains(NativeLocalisationKeySeparator) ? nativeKey : NativeLocalisationKeyPrefix + nativeKey, "");
    }

    public static bool ContainsKey(string? key)
    {
        if (string.IsNullOrEmpty(key))
        {
            return false;
        }
        SetSystemLanguageIfNone();
        return LookUp.ContainsKey(key);
    }

    /// <summary>
    /// Hands out the live dictionary, not a copy, and loads no language first. A later SetLanguage
    /// or Dispose changes what the caller holds.
    /// </summary>
    public static Dictionary<string, string> GetLookupDictionary() => LookUp;

    public static Dictionary<string, string> GetNativeLookupDictionary()
    {
        SetSystemLanguageIfNone();
        // This is a new dictionary, and its keys keep their prefix.
        return LookUp.Where(static entry => entry.Key.Contains(NativeLocalisationKeyPrefix)).ToDictionary();
    }

    public static void SetLanguage(Language language)
    {
        if (_language == language)
        {
            return;
        }
        // Must be set before Refresh: the labels call GetString and GetCurrentLanguage, which
        // would start loading the system's language from inside this call if they still found
        // null.
        _language = language;
        Load(language);
        Refresh();
        OnLocalisationChanged?.Invoke(language);
    }

    public static void SetSystemLanguageIfNone()
    {
        if (_language is null)
        {
            SetLanguage(GetLanguageFromSystem());
        }
    }

    public static Language GetCurrentLanguage()
    {
        SetSystemLanguageIfNone();
        return _language!.Value;
    }

    public static string GetCurrentCultureName() => CultureName.GetCultureName(GetCurrentLanguage());

    /// <summary>
    /// CultureName.GetLanguage needs a culture that begins with a listed name. "pt" doesn't begin
    /// with "pt-br", and "nn" matches no name, so both would end as English without their own
    /// cases.
    /// </summary>
    public static Language GetLanguageFromSystem() => App.Language switch
    {
        "pt" => Language.PT_BR,
        "nb" or "nn" => Language.NO,
        var language => CultureName.GetLanguage(language),
    };

    /// <summary>The first language whose culture name begins with this text.</summary>
    public static Language ToLanguage(string culture) => (Language)Math.Max(0, Array.FindIndex(
        CultureName.LanguageCultureNames, name => name.StartsWith(culture.ToLowerInvariant(), StringComparison.Ordinal)));

    /// <summary>The label's text is updated whenever the language changes.</summary>
    public static void RegisterForUpdates(LocalisedString localisedString) => LocalisedStrings.Add(localisedString);

    public static void Dispose()
    {
        // Subscribers and labels are dropped too, so they must register again to hear of later
        // changes.
        OnLocalisationChanged = null;
        _language = null;
        LocalisedStrings.Clear();
        LookUp.Clear();
    }

    /// <summary>Loads a language's texts, and English texts for all other keys. If the language has no file, the present texts stay.</summary>
    private static void Load(Language language)
    {
        if (Read(language) is { } texts)
        {
            LookUp.Clear();
            Add(texts);
        }
        // English comes second because Add never overwrites: it can only fill the keys that are
        // still missing.
        if (language != Language.EN_US && Read(Language.EN_US) is { } fallback)
        {
            Add(fallback);
        }
    }

    private static IEnumerable<XElement>? Read(Language language)
    {
        if (Assets.Text($"Resources/{DefaultLocalisationFolder}/{CultureName.GetCultureName(language)}") is not { Length: > 0 } xml)
        {
            return null;
        }
        try
        {
            // The whole text is parsed here, so malformed XML fails inside this try and not later,
            // when Add walks through the elements.
            return XDocument.Parse(xml).Root!.Elements();
        }
        catch (XmlException exception)
        {
            TovLogger.LogError($"The texts in {language} can't be read: {exception.Message}", nameof(Localisation));
            return null;
        }
    }

    /// <summary>If a key appears twice, the first text is used.</summary>
    private static void Add(IEnumerable<XElement> texts)
    {
        foreach (var text in texts)
        {
            if (text.Attribute(NameKey) is { Value: var key })
            {
                // "{BR}" becomes a line break first, then Unescape resolves escapes such as a
                // written "\n" or "\t". A backslash that is meant to be shown must be doubled in
                // the file.
                LookUp.TryAdd(key, Regex.Unescape(text.Value.Replace(LineBreak, "\n")));
            }
        }
    }

    private static void Refresh()
    {
        // Labels have no call to unregister, so those that are gone are removed here, before
        // UpdateText could reach them.
        LocalisedStrings.RemoveAll(static label => !label.IsAlive());
        foreach (var label in LocalisedStrings)
        {
            label.UpdateText();
        }
    }
}
