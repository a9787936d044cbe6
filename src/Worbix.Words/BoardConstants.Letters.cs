namespace Worbix.Words;

public static partial class BoardConstants
{
    /// <summary>The letters of boards whose language number is one higher than that of the last language. The server can send such boards.</summary>
    private const string Unnamed =
        "A17/2 B21/2 C94/2 D6/2 E142/2 F33/2 G11/2 H43/2 I6/2 J11/2 K24/2 L9/2 M26/2 N2/2 O13/1 P10/2 R11/1 S15/3 T28/2 U32/3 V22/3 X25/3 Y42/2 Z52/4 a34/4 b100/3 c56/5 d83/5 e3/3 f8/2 g4/2";

    private static readonly string[][] Letters = [.. LanguageInfo.All.Select(static language => language.Letters).Append(Unnamed).Select(static row => row.Split(' '))];

    /// <summary>The characters on the tiles, by language.</summary>
    public static readonly string[] LETTERCHAR = Array.ConvertAll(Letters, static row => string.Concat(row.Select(Tile)));

    /// <summary>The letters on the tiles as the player sees them, by language.</summary>
    public static readonly string[] LETTERSHOWN = Array.ConvertAll(Letters, static row => string.Concat(row.Select(static letter => letter[0])));

    public static readonly int[][] LETTERCOUNT = Array.ConvertAll(Letters, static row => Array.ConvertAll(row, static letter => Numbers(letter).Count));

    public static readonly int[][] LETTERPOINTS = Array.ConvertAll(Letters, static row => Array.ConvertAll(row, static letter => Numbers(letter).Points));

    private static char Tile(string letter) => char.IsDigit(letter[1]) ? letter[0] : letter[1];

    private static (int Count, int Points) Numbers(string letter)
    {
        var numbers = letter[(char.IsDigit(letter[1]) ? 1 : 2)..].Split('/');
        return (int.Parse(numbers[0]), int.Parse(numbers[1]));
    }
}
