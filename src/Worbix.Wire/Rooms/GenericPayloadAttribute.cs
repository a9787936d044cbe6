using System.Reflection;

namespace Worbix.Wire.Rooms;

/// <summary>How the names of a record's properties are converted to the keys of a payload.</summary>
public enum NameFormatting
{
    None,
    CamelCase,
    SnakeCase,
}

/// <summary>Defines how the properties of a record are named in a payload.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GenericPayloadAttribute : Attribute
{
    public NameFormatting nameFormatting { get; set; } = NameFormatting.CamelCase;

    public static NameFormatting GetFormatting(Type type) =>
        type.GetCustomAttribute<GenericPayloadAttribute>()?.nameFormatting ?? NameFormatting.CamelCase;
}
