/*
 * Writes whole numbers with the thousands separator of the app's language, which is read on each
 * call, so a change of language shows at once.
 */
using System.Globalization;
using Language = Worbix.Words.BoardConstants.Language;

namespace Worbix.Look;

/// <summary>Numbers as the player's language writes them: 2,450.</summary>
public static class Numbers
{
    /// <summary>
    /// Below 1000 there is no separator, so these strings serve all languages and are made once.
    /// </summary>
    private static readonly string[] Small = [.. Enumerable.Range(0, 1000).Select(number => number.ToString(CultureInfo.InvariantCulture))];

    private static readonly NumberFormatInfo WithDots = new() { NumberGroupSeparator = "." };
    private static readonly NumberFormatInfo WithSpaces = new() { NumberGroupSeparator = "\u00A0" };

    private static NumberFormatInfo Format => LocalizationManager.LanguageInApp switch
    {
        Language.English => NumberFormatInfo.InvariantInfo,
        Language.French or Language.Norwegian or Language.Russian or Language.Swedish => WithSpaces,
        _ => WithDots,
    };

    /// <summary>
    /// 2450 becomes "2,450", "2.450" or, with a no-break space, "2 450". Negative numbers also take
    /// the formatted way.
    /// </summary>
    public static string Text(long number) => number is >= 0 and < 1000 ? Small[number] : number.ToString("N0", Format);
}
