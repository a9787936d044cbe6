using System.Buffers.Binary;
using System.Numerics;

namespace Worbix.Lobby;

/// <summary>Stores the games in which it is the player's turn, and whether each game is new. The next start reads this data.</summary>
internal static class YourTurnMarks
{
    private const string Key = "WbxYourTurnGames";

    /// <summary>The first byte of the stored data. It says that groups of three numbers follow.</summary>
    private const byte Triples = 5;

    private const int Size = 12;

    /// <summary>For each game: its id, its round, and 1 if the game is new.</summary>
    public static List<Vector3> Read()
    {
        Span<byte> bytes = new byte[Preferences.GetText(Key).Length];
        var marks = new List<Vector3>();
        if (!Convert.TryFromBase64String(Preferences.GetText(Key), bytes, out var length) || length == 0 || bytes[0] != Triples)
        {
            return marks;
        }
        for (var rest = bytes[1..length]; rest.Length >= Size; rest = rest[Size..])
        {
            marks.Add(new Vector3(
                BinaryPrimitives.ReadSingleLittleEndian(rest),
                BinaryPrimitives.ReadSingleLittleEndian(rest[4..]),
                BinaryPrimitives.ReadSingleLittleEndian(rest[8..])));
        }
        return marks;
    }

    public static void Write(List<Game> games)
    {
        var bytes = new byte[1 + games.Count * Size];
        bytes[0] = Triples;
        for (var i = 0; i < games.Count; i++)
        {
            var mark = bytes.AsSpan(1 + i * Size);
            BinaryPrimitives.WriteSingleLittleEndian(mark, games[i].id);
            BinaryPrimitives.WriteSingleLittleEndian(mark[4..], games[i].CurrentRound.round);
            BinaryPrimitives.WriteSingleLittleEndian(mark[8..], games[i].IsNew ? 1 : 0);
        }
        Preferences.SetText(Key, Convert.ToBase64String(bytes));
    }
}
