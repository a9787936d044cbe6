using System.Reflection;

namespace Worbix.Wire.Rooms;

/// <summary>How the keys of a payload are made from the names of a record's properties.</summary>
public enum NameFormatting
{
    None,
    CamelCase,
    SnakeCase,
}

/// <summary>Says how a record names its values in a payload.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GenericPayloadAttribute : Attribute
{
    public NameFormatting nameFormatting { get; set; } = NameFormatting.CamelCase;

    public static NameFormatting GetFormatting(Type type) =>
        type.GetCustomAttribute<GenericPayloadAttribute>()?.nameFormatting ?? NameFormatting.CamelCase;
}
