namespace Worbix.Developer;

/// <summary>
/// Marks a static method that builds a screen, or a part of one, with invented content. The gallery calls the method and draws the result.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class GalleryAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
