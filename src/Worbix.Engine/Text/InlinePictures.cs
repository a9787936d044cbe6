namespace Worbix.Engine;

/// <summary>Gives the emoji that a text begins with, and how many characters it takes up; null when it begins with none.</summary>
public delegate Sprite? EmojiFinder(ReadOnlySpan<char> text, out int length);

/// <summary>Where labels find the small pictures that stand among their letters.</summary>
public static class InlinePictures
{
    static InlinePictures() => Host.Resetting += static () => (Find, FindEmoji) = (null, null);

    /// <summary>For <c>&lt;sprite&gt;</c> tags, by sheet (null: the usual one) and by name or number.</summary>
    public static Func<string?, string, Sprite?>? Find { get; set; }

    public static EmojiFinder? FindEmoji { get; set; }
}
