using Worbix.Words;
using Language = Worbix.Words.BoardConstants.Language;

namespace Worbix.Client;

/// <summary>The language that the player's boards are made in.</summary>
public static class BoardLanguage
{
    extension(BoardConstants)
    {
        /// <summary>The language's name as the player reads it.</summary>
        public static string GetLanguageStringForIndex(int index) => LocalizationManager.Localize(BoardConstants.GetLanguageKeyForIndex(index));
    }

    static BoardLanguage() => Host.Resetting += static () => Current = Language.English;

    public static Language Current { get; set; }
}
