namespace Worbix.Client;

public static class EnumHelper
{
    /// <summary>Finds the value with this name. Unlike Enum.Parse, this doesn't accept numbers.</summary>
    public static T EnumFromString<T>(string? value, T defaultValue, bool ignoreCase) where T : struct, Enum
    {
        var comparison = ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;
        var name = Array.Find(Enum.GetNames<T>(), name => name.Equals(value, comparison));
        return name is null ? defaultValue : Enum.Parse<T>(name);
    }
}
