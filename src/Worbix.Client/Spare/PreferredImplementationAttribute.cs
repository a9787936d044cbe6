namespace Worbix.Client;

/// <summary>Sets the default implementation of an interface.</summary>
[AttributeUsage(AttributeTargets.Interface)]
public sealed class PreferredImplementationAttribute(Type type) : Attribute
{
    public Type Type { get; } = type;
}
