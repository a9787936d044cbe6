namespace Worbix.Client;

/// <summary>Names the implementation of an interface that is used by default.</summary>
[AttributeUsage(AttributeTargets.Interface)]
public sealed class PreferredImplementationAttribute(Type type) : Attribute
{
    public Type Type { get; } = type;
}
