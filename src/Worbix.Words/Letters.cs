using static Worbix.Words.BoardConstants;

namespace Worbix.Words;

/// <summary>
/// Converts letters between three forms: the letter that the player sees, the character that a tile stores, and the character in dictionaries (the
/// lookup form). Tiles store Ü, Æ, Ø, Å, Ä and Ö as other characters. For Russian, Turkish and Greek, tiles and dictionaries contain Latin
/// characters.
/// </summary>
public static class Letters
{
    private const string OnTiles = @"()/[\]";
    private const string InWords = "ÜÆØÅÄÖ";

    /// <summary>
    /// For each language, whether it has letters that don't fit into one byte. Files of words have one byte for each letter, so they contain Latin
    /// letters instead.
    /// </summary>
    private static readonly bool[] HasStandIns = Array.ConvertAll(LETTERSHOWN, static letters => letters.Any(static letter => letter > 'ÿ'));

    public static char ToLookup(char tile) => OnTiles.IndexOf(tile) is >= 0 and var i ? InWords[i] : tile;

    public static char ToTile(char lookup) => InWords.IndexOf(lookup) is >= 0 and var i ? OnTiles[i] : lookup;

    /// <summary>Converts a word from a dictionary, or a tile's character, to the letters that the player sees: for example, "MIR" to "МИР".</summary>
    public static string Display(Language language, string lookup)
    {
        if (!HasStandIns[(int)language])
        {
            return lookup;
        }
        var (letters, shown) = (LETTERCHAR[(int)language], LETTERSHOWN[(int)language]);
        return string.Concat(lookup.Select(letter => letters.IndexOf(letter)).Where(static place => place >= 0).Select(place => shown[place]));
    }

    /// <summary>Converts a word from display form, which the player sees, to lookup form, which dictionaries contain.</summary>
    /// <exception cref="ArgumentException">The word has a letter that isn't on any tile.</exception>
    public static string Lookup(Language language, string display)
    {
        var (letters, shown) = (LETTERCHAR[(int)language], LETTERSHOWN[(int)language]);
        return string.Concat(display.Select(letter => shown.IndexOf(letter) is >= 0 and var place
            ? ToLookup(letters[place])
            : throw new ArgumentException($"No {language} tile shows the '{letter}' of {display}.", nameof(display))));
    }
}
