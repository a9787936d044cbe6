namespace Worbix.Client;

/// <summary>Marks a class whose instance is made when it is first asked for.</summary>
/// <param name="resourcesPath">What it is made from, among the resources.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LazyInstanceAttribute(string? resourcesPath = null) : Attribute
{
    public string? ResourcesPath { get; } = resourcesPath;
}
