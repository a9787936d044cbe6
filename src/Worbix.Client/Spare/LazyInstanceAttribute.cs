namespace Worbix.Client;

/// <summary>Marks a class whose instance is created when it is first needed.</summary>
/// <param name="resourcesPath">The path of the resource from which the instance is created.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LazyInstanceAttribute(string? resourcesPath = null) : Attribute
{
    public string? ResourcesPath { get; } = resourcesPath;
}
