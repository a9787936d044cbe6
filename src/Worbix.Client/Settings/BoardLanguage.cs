using Worbix.Words;
using Language = Worbix.Words.BoardConstants.Language;

namespace Worbix.Client;

/// <summary>The language of the player's boards.</summary>
public static class BoardLanguage
{
    extension(BoardConstants)
    {
        /// <summary>Returns the translated name of the language.</summary>
        public static string GetLanguageStringForIndex(int index) => LocalizationManager.Localize(BoardConstants.GetLanguageKeyForIndex(index));
    }

    static BoardLanguage() => Host.Resetting += static () => Current = Language.English;

    public static Language Current { get; set; }
}
