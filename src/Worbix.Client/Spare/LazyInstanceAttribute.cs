namespace Worbix.Client;

/// <summary>Marks a class whose instance is made when it is first asked for.</summary>
/// <param name="resourcesPath">The path of the resource from which the instance is made.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LazyInstanceAttribute(string? resourcesPath = null) : Attribute
{
    public string? ResourcesPath { get; } = resourcesPath;
}
