using System.Globalization;
using System.Text;

namespace Worbix.Words;

/// <summary>The format of a round's record, on which the game and the server must agree.</summary>
public static class GameHelper
{
    /// <summary>Writes moves as hexadecimal digits, such as "20153FEAB": for each move, the number of its tiles minus one, then its tiles.</summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(moves))]
    public static string? EncodeMoves(IEnumerable<GameRoundMove>? moves)
    {
        if (moves is null)
        {
            return null;
        }
        var text = new StringBuilder();
        foreach (var move in moves)
        {
            text.Append(HexDigits[move.Sequence.Count - 1]);
            foreach (var tile in move.Sequence)
            {
                text.Append(HexDigits[tile]);
            }
        }
        return text.ToString();
    }

    /// <summary>The moves' times in milliseconds: "1200,3400".</summary>
    public static string EncodeMoveTimes(IEnumerable<GameRoundMove> moves) =>
        string.Join(',', moves.Select(static move => move.TimeOffset.ToString(CultureInfo.InvariantCulture)));

    /// <summary>Reads the tiles and times of moves. The words and scores stay empty. Without a time for each move, all times stay 0.</summary>
    /// <exception cref="FormatException">The texts don't have the right format.</exception>
    public static List<GameRoundMove> DecodeMoves(string? encodedMoves, string? encodedMoveTimes)
    {
        var moves = new List<GameRoundMove>();
        for (var rest = encodedMoves.AsSpan(); !rest.IsEmpty;)
        {
            var end = Digit(rest[0]) + 2;
            if (end > rest.Length)
            {
                throw new FormatException($"The last move of '{encodedMoves}' is cut off.");
            }
            var move = new GameRoundMove();
            foreach (var tile in rest[1..end])
            {
                move.Sequence.Add(Digit(tile));
            }
            moves.Add(move);
            rest = rest[end..];
        }

        if (encodedMoveTimes?.Split(',') is { } times && times.Length == moves.Count)
        {
            for (var i = 0; i < times.Length; i++)
            {
                moves[i].TimeOffset = int.TryParse(times[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out var time)
                    ? time
                    : throw new FormatException($"'{times[i]}' is no move time.");
            }
        }
        return moves;
    }

    /// <summary>2 if the language's dictionary has replaced an older one, otherwise 1.</summary>
    public static int GetDictionaryVersionForLanguage(int language) =>
        LanguageInfo.All.ElementAtOrDefault(language)?.Dictionary.EndsWith("-2", StringComparison.Ordinal) is true ? 2 : 1;

    private const string HexDigits = "0123456789ABCDEF";

    private static int Digit(char character) =>
        HexDigits.IndexOf(char.ToUpperInvariant(character)) is >= 0 and var digit ? digit : throw new FormatException($"'{character}' is no tile.");
}
