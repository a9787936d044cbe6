using Language = Worbix.Words.BoardConstants.Language;

namespace Worbix.Round;

/// <summary>The language that the player's boards are made in.</summary>
public static class BoardLanguage
{
    static BoardLanguage() => Host.Resetting += static () => Current = Language.English;

    public static Language Current { get; set; }
}
