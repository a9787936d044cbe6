using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Worbix.Client;

public static class IntegerExtensions
{
    /// <summary>Returns "1st", "2nd", "3rd" and so on. Numbers below 1 stay unchanged.</summary>
    public static string ToOrdinalString(this int num)
    {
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
    public static void InvokeTrue(this Action<bool>? callback) => callback?.Invoke(true);

    public static void InvokeFalse(this Action<bool>? callback) => callback?.Invoke(false);
}

public static class DateTimeExtensions
{
    /// <param name="unixTime">In milliseconds since 1970.</param>
    public static DateTime ToDateTimeFromUnix(this long unixTime) => unixTime.ToDateTimeFromUnixUtc().ToLocalTime();

    /// <param name="unixTime">In milliseconds since 1970.</param>
    public static DateTime ToDateTimeFromUnixUtc(this long unixTime) => DateTime.UnixEpoch.AddMilliseconds(unixTime);

    /// <summary>Returns the seconds since 1970. The date is treated as UTC, even if it is a local date.</summary>
    public static long ToUnixTime(this DateTime date) => (long)Math.Round((date - DateTime.UnixEpoch).TotalSeconds);

    public static TimeSpan GetUtcOffset(this DateTime utcDateTime) => TimeZoneInfo.Local.GetUtcOffset(utcDateTime);
}

public static class RectTransformExtensions
{
    /// <summary>Returns the size of the box, even if it depends on the size of the parent.</summary>
    public static Vector2 GetRealSizeForRectTransform(this Box rect) => rect.Size;
}

public static class AttributeExtensions
{
    public static T? GetAttribute<T>(this Type type) where T : Attribute => type.GetCustomAttributes<T>(inherit: true).FirstOrDefault();
}
