using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Reads the events from the remote settings. Each call reads the settings again.</summary>
public static class EventScheduler
{
    /// <summary>Replaces dates that don't exist, such as 30 February.</summary>
    public static readonly DateTime s_epoch = new(1970, 1, 1);

    public static IEnumerable<EventData> GetAllEvents() => SoloEventListBuilder.GetSoloEvents().Concat(ReapeatingEventListBuilder.GetRepeatingEvents());

    /// <param name="date">Year, month and day.</param>
    public static DateTime DateFromIntegerList(IReadOnlyList<int>? date) =>
        date is [>= 1 and <= 9999 and var year, >= 1 and <= 12 and var month, >= 1 and var day] && day <= DateTime.DaysInMonth(year, month)
            ? new DateTime(year, month, day)
            : s_epoch;

    /// <summary>The id is the same for all players, so that they meet in the same rooms.</summary>
    public static ulong GenerateEventId(Mode mode, string name, DateTime startDate, DateTime endDate) =>
        UInt64HashCode(string.Create(CultureInfo.InvariantCulture, $"{mode}{name}{startDate:MM/dd/yyyy HH:mm:ss}{endDate:MM/dd/yyyy HH:mm:ss}"));

    public static ulong UInt64HashCode(string? text)
    {
        if (string.IsNullOrEmpty(text))
        {
            return 0;
        }
        ReadOnlySpan<byte> hash = SHA256.HashData(Encoding.Unicode.GetBytes(text));
        return WordAt(hash, 0) ^ WordAt(hash, 8) ^ WordAt(hash, 24);

        static ulong WordAt(ReadOnlySpan<byte> bytes, int start) => BinaryPrimitives.ReadUInt64LittleEndian(bytes[start..]);
    }
}
