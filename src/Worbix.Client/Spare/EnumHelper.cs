namespace Worbix.Client;

public static class EnumHelper
{
    /// <summary>The value of exactly that name; numbers, which the runtime's own parser takes too, are no names.</summary>
    public static T EnumFromString<T>(string? value, T defaultValue, bool ignoreCase) where T : struct, Enum
    {
        var comparison = ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;
        var name = Array.Find(Enum.GetNames<T>(), name => name.Equals(value, comparison));
        return name is null ? defaultValue : Enum.Parse<T>(name);
    }
}
