using System.Globalization;

namespace Worbix.Client;

/// <summary>The date and the time of day. For animations and pauses, use the engine's clock, which the player can't change.</summary>
public static class WallClock
{
    static WallClock() => Host.Resetting += static () => (Source, DateChanged) = (Wire.Utils.ComputerClock, null);

    /// <summary>
    /// Raised at midnight, local or UTC, and when the computer's clock has jumped, for example after the computer has slept. Data that depends on the
    /// date must then be requested and shown again.
    /// </summary>
    public static event Action? DateChanged;

    /// <summary>The computer's clock. Tests can replace it. The dates in requests also come from this clock.</summary>
    public static TimeProvider Source
    {
        get => Wire.Utils.Clock;
        set => Wire.Utils.Clock = value;
    }

    public static DateTime UtcNow => Source.GetUtcNow().UtcDateTime;

    public static DateTime Now => Source.GetUtcNow().LocalDateTime;

    public static DateTime Today => Now.Date;

    /// <summary>Returns the date that <see cref="WriteDate"/> has stored under the key. Null if there is none.</summary>
    public static DateTime? ReadDate(string key) =>
        long.TryParse(Preferences.GetText(key), CultureInfo.InvariantCulture, out var stored) ? DateTime.FromBinary(stored) : null;

    public static void WriteDate(string key, DateTime date) => Preferences.SetText(key, date.ToBinary().ToString(CultureInfo.InvariantCulture));

    internal static void RaiseDateChanged() => Guard.Raise(DateChanged);
}
