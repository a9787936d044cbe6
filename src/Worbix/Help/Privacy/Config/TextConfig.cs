/*
 * Reads texts that the server's settings supply in several languages, and falls back step by step
 * when one is missing. TextConfig tries the wanted language, then the fallback language, then the
 * built-in text from Localisation, and logs each step down. MultipleParagraphsConfig picks a
 * paragraph by its index and leaves the search to that paragraph's TextConfig.
 */
using SkiaSharp;

namespace Worbix.Help;

public interface ITextConfig
{
    string GetText(Language language, Language fallbackLanguage, string? fallbackKey);
}

public interface IMultipleParagraphConfig
{
    string GetParagraphText(int index, Language language, Language fallbackLanguage, string? fallbackKey);
}

/// <summary>A coloured text from the server's settings, in several languages.</summary>
public class TextConfig : ColorConfig, ITextConfig
{
    public List<LocalisationConfig> localisation { get; set; } = [];

    /// <summary>If the text is missing in both languages, returns the game's built-in text with the fallback key.</summary>
    public virtual string GetText(Language language, Language fallbackLanguage, string? fallbackKey)
    {
        string? text = null, fallback = null;
        foreach (var entry in localisation)
        {
            var entryLanguage = entry.GetLanguage();
            // Tested separately from the wanted language, because both may be the same and one
            // entry then serves for both.
            if (entryLanguage == fallbackLanguage)
            {
                fallback = entry.value;
            }
            if (entryLanguage == language)
            {
                text = entry.value;
                break;
            }
        }
        if (string.IsNullOrEmpty(text))
        {
            TovLogger.LogWarning($"Localisation for {language} not found. Falling back to {fallbackLanguage}", this);
            text = fallback;
        }
        if (string.IsNullOrEmpty(text) && !string.IsNullOrEmpty(fallbackKey))
        {
            TovLogger.LogWarning(
                $"Localisation for {fallbackLanguage} not found. Falling back to built-in localisation with key: {fallbackKey}", this);
            // GetString returns the key itself if it has no translation, so an unknown key appears
            // as visible text instead of a blank.
            text = Localisation.GetString(fallbackKey);
        }
        if (string.IsNullOrEmpty(text))
        {
            TovLogger.LogError("All localisation fallbacks failed!", this);
        }
        return text ?? "";
    }
}

public sealed class ButtonConfig : TextConfig, IBackgroundColorConfig
{
    private SKColor? _parsedBackgroundColor;

    public string? backgroundColor { get; set; }

    /// <summary>
    /// The colour is parsed once and kept, so backgroundColor has to be set before the first call.
    /// </summary>
    public SKColor GetBackgroundColor() => _parsedBackgroundColor ??= Read(backgroundColor);
}

public sealed class MultipleParagraphsConfig : ColorConfig, IMultipleParagraphConfig
{
    public TextConfig[] paragraphs { get; set; } = [];

    /// <summary>
    /// Checks the upper end only; GetParagraphText rules out negative indexes itself.
    /// </summary>
    public bool HasParagraph(int index) => index < paragraphs.Length;

    public string GetParagraphText(int index, Language language, Language fallbackLanguage, string? fallbackKey) =>
        index >= 0 && HasParagraph(index)
            ? paragraphs[index].GetText(language, fallbackLanguage, fallbackKey)
            : Localisation.GetString(fallbackKey);
}

public sealed class LocalisationConfig
{
    /// <summary>A culture name, such as "pt-br".</summary>
    public string? language { get; set; }

    public string? value { get; set; }

    /// <summary>
    /// A missing or unlisted name counts as EN_US: the search gives -1, which is raised to 0.
    /// </summary>
    public Language GetLanguage() => CultureName.GetLanguage(language);
}
