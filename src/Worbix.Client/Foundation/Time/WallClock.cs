using System.Globalization;

namespace Worbix.Client;

/// <summary>The date and the time of day. The engine's own clock, which nobody can set, is for movements and waits.</summary>
public static class WallClock
{
    static WallClock() => Host.Resetting += static () => (Source, DateChanged) = (Wire.Utils.ComputerClock, null);

    /// <summary>
    /// Raised when midnight has passed, here or in UTC, when the computer has slept, and when its clock was corrected. Data that depends on the day
    /// must be requested and shown again, even on a screen that is open.
    /// </summary>
    public static event Action? DateChanged;

    /// <summary>The computer's clock, unless a test moves it. Requests are dated by it as well.</summary>
    public static TimeProvider Source
    {
        get => Wire.Utils.Clock;
        set => Wire.Utils.Clock = value;
    }

    public static DateTime UtcNow => Source.GetUtcNow().UtcDateTime;

    /// <summary>In the computer's time zone.</summary>
    public static DateTime Now => Source.GetUtcNow().LocalDateTime;

    /// <summary>In the computer's time zone.</summary>
    public static DateTime Today => Now.Date;

    /// <summary>A stored time that lies in the future counts as now: the clock was fast when it was stored.</summary>
    public static DateTimeOffset NotAfterNow(DateTimeOffset stored) => stored <= Source.GetUtcNow() ? stored : Source.GetUtcNow();

    /// <inheritdoc cref="NotAfterNow(DateTimeOffset)"/>
    public static DateTimeOffset? NotAfterNow(DateTimeOffset? stored) => stored is { } time ? NotAfterNow(time) : null;

    /// <summary>A date that <see cref="WriteDate"/> has stored, or now if it lies in the future. Null when no readable date is stored.</summary>
    public static DateTime? ReadDate(string key)
    {
        if (!long.TryParse(Preferences.GetText(key), CultureInfo.InvariantCulture, out var stored))
        {
            return null;
        }
        try
        {
            var date = DateTime.FromBinary(stored);
            var now = date.Kind == DateTimeKind.Utc ? UtcNow : Now;
            if (date <= now)
            {
                return date;
            }
            WriteDate(key, now);
            return now;
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    public static void WriteDate(string key, DateTime date) => Preferences.SetText(key, date.ToBinary().ToString(CultureInfo.InvariantCulture));

    internal static void RaiseDateChanged() => Guard.Raise(DateChanged);
}
