using System.Text.RegularExpressions;

namespace Worbix.Engine;

/// <summary>Finds the emoji that a text begins with, and the number of its characters. Null if the text doesn't begin with an emoji.</summary>
public delegate Sprite? EmojiFinder(ReadOnlySpan<char> text, out int length);

/// <summary>Finds the small pictures that labels show among their letters.</summary>
public static partial class InlinePictures
{
    static InlinePictures() => Host.Resetting += static () => (Find, FindEmoji) = (null, null);

    /// <summary>Finds the picture of a <c>&lt;sprite&gt;</c> tag by its number.</summary>
    public static Func<string, Sprite?>? Find { get; set; }

    public static EmojiFinder? FindEmoji { get; set; }

    /// <summary>Finds characters that only change the look of the emoji before them, such as skin tones. All looks have the same picture.</summary>
    [GeneratedRegex(@"[\uFE00-\uFE0F]|\uD83C[\uDFFB-\uDFFF]")]
    public static partial Regex Looks { get; }
}
