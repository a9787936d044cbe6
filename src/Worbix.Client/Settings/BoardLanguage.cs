/*
 * Holds the board's current language, which Host.Resetting sets back to English, and gives
 * BoardConstants a lookup of localized language names.
 */
using Worbix.Words;
using Language = Worbix.Words.BoardConstants.Language;

namespace Worbix.Client;

public static class BoardLanguage
{
    extension(BoardConstants)
    {
        public static string GetLanguageStringForIndex(int index) => Localize(BoardConstants.GetLanguageKeyForIndex(index));
    }

    static BoardLanguage() => Host.Resetting += static () => Current = Language.English;

    public static Language Current { get; set; }
}
