using static Worbix.Words.BoardConstants;

namespace Worbix.Words;

/// <summary>
/// The three codings of a letter: on a tile, as the player sees it, and in lookup form, as dictionaries and the server write it.
/// Tiles hold six letters outside ASCII as other characters, and all letters of Russian, Turkish and Greek as Latin ones.
/// </summary>
public static class Letters
{
    private const string OnTiles = @"()/[\]";
    private const string InWords = "ÜÆØÅÄÖ";

    /// <summary>
    /// Whether a language has letters that don't fit into one byte. Files of words have one byte for each letter, so other letters stand
    /// for these.
    /// </summary>
    private static readonly bool[] HasStandIns = Array.ConvertAll(LETTERSHOWN, static letters => letters.Any(static letter => letter > 'ÿ'));

    public static char ToLookup(char tile) => OnTiles.IndexOf(tile) is >= 0 and var i ? InWords[i] : tile;

    public static char ToTile(char lookup) => InWords.IndexOf(lookup) is >= 0 and var i ? OnTiles[i] : lookup;

    /// <summary>A word in lookup form, or a tile's character, as the player reads it. Characters unknown to Russian, Turkish and Greek vanish.</summary>
    public static string Display(Language language, string lookup)
    {
        if (!HasStandIns[(int)language])
        {
            return lookup;
        }
        var (letters, shown) = (LETTERCHAR[(int)language], LETTERSHOWN[(int)language]);
        return string.Concat(lookup.Select(letter => letters.IndexOf(letter)).Where(static place => place >= 0).Select(place => shown[place]));
    }

    /// <summary>Turns a word from display form into lookup form.</summary>
    /// <exception cref="ArgumentException">The word has a letter that no tile shows.</exception>
    public static string Lookup(Language language, string display)
    {
        var (letters, shown) = (LETTERCHAR[(int)language], LETTERSHOWN[(int)language]);
        return string.Concat(display.Select(letter => shown.IndexOf(letter) is >= 0 and var place
            ? ToLookup(letters[place])
            : throw new ArgumentException($"No {language} tile shows the '{letter}' of {display}.", nameof(display))));
    }
}
