namespace Worbix.Developer;

/// <summary>
/// On a static method without parameters that builds a screen, or a part of one, with invented content: the gallery draws it.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class GalleryAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
