/*
 * Small helpers for strings, integers, callbacks and dates, each independent of the others except
 * that the local date conversion builds on the UTC one. Dates are read from Unix milliseconds but
 * written as Unix seconds, so a round trip needs a factor of 1000.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Loomwerk;

public static class StringExtensions
{
    /// <summary>
    /// The attribute lets the compiler treat the string as non-null once this has returned false.
    /// </summary>
    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? str) => string.IsNullOrEmpty(str);

    public static string Italic(this string str) => $"<i>{str}</i>";

    public static string Bold(this string str) => $"<b>{str}</b>";

    /// <param name="color">As tags write it: "#FFD76A".</param>
    public static string Color(this string str, string color) => $"<color={color}>{str}</color>";
}

public static class IntegerExtensions
{
    /// <summary>1st, 2nd, 3rd; numbers below 1 stay as they are.</summary>
    public static string ToOrdinalString(this int num)
    {
        // The last two digits are tested before the last one, so 111 becomes "111th" while 121
        // becomes "121st".
        var ending = (num % 100, num % 10) switch
        {
            _ when num <= 0 => "",
            (11 or 12 or 13, _) => "th",
            (_, 1) => "st",
            (_, 2) => "nd",
            (_, 3) => "rd",
            _ => "th",
        };
        return num.ToString(CultureInfo.InvariantCulture) + ending;
    }
}

public static class ActionExtensions
{
    /// <summary>
    /// A null callback is skipped, so callers needn't check for one.
    /// </summary>
    public static void InvokeTrue(this Action<bool>? callback) => callback?.Invoke(true);

    public static void InvokeFalse(this Action<bool>? callback) => callback?.Invoke(false);
}

public static class DateTimeExtensions
{
    /// <param name="unixTime">Milliseconds.</param>
    public static DateTime ToDateTimeFromUnix(this long unixTime) => unixTime.ToDateTimeFromUnixUtc().ToLocalTime();

    /// <param name="unixTime">Milliseconds.</param>
    public static DateTime ToDateTimeFromUnixUtc(this long unixTime) => DateTime.UnixEpoch.AddMilliseconds(unixTime);

    /// <summary>Seconds, taking the date as UTC whatever it says.</summary>
    public static long ToUnixTime(this DateTime date) => (long)Math.Round((date - DateTime.UnixEpoch).TotalSeconds);
}
