namespace Worbix.Gallery;

/// <summary>Marks a static method that builds a screen, or a part of one, with invented content. The gallery draws the result.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class GalleryAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
