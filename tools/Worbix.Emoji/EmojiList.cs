/*
 * Reads a list in the format of Unicode's emoji-test.txt and yields the fully-qualified emoji with
 * their names and categories. A group heading sets the category for the lines beneath it, so the
 * order of lines matters. The file is read lazily, while the caller enumerates.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Worbix.Look;

namespace Worbix.Emoji;

/// <summary>
/// Reads the list of emoji for which the game needs pictures. Skin tones are left out, because the emoji without a skin tone is shown instead.
/// </summary>
internal static partial class EmojiList
{
    private static readonly HashSet<string> OrdinarySigns = ["©", "®", "™"];

    public static IEnumerable<(string Name, string Sequence, Category Category)> Read(string path)
    {
        var category = Category.Symbols;
        foreach (var line in File.ReadLines(path))
        {
            if (line.StartsWith("# group: ", StringComparison.Ordinal))
            {
                category = CategoryOf(line["# group: ".Length..]);
            }
            else if (Entry().Match(line) is { Success: true } entry)
            {
                var sequence = string.Concat(entry.Groups["codes"].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                    .Select(code => char.ConvertFromUtf32(int.Parse(code, NumberStyles.HexNumber, CultureInfo.InvariantCulture))));
                // The checks need the form without U+FE0F, because OrdinarySigns holds the bare
                // signs. The yielded sequence keeps the selector.
                var known = WithoutVariants(sequence);
                if (!OrdinarySigns.Contains(known) && !Tone().IsMatch(known))
                {
                    yield return (entry.Groups["name"].Value, sequence, category);
                }
            }
        }
    }

    public static string WithoutVariants(string sequence) => sequence.Replace("\uFE0F", "");

    private static Category CategoryOf(string group) => group switch
    {
        "Smileys & Emotion" or "People & Body" => Category.People,
        "Animals & Nature" => Category.Nature,
        "Travel & Places" or "Flags" => Category.Places,
        "Food & Drink" or "Activities" or "Objects" => Category.Objects,
        _ => Category.Symbols,
    };

    [GeneratedRegex(@"^(?<codes>[0-9A-F ]+?)\s*; fully-qualified\s+# \S+ E[\d.]+ (?<name>.+)$")]
    private static partial Regex Entry();

    /// <summary>
    /// Matches U+1F3FB to U+1F3FF, written as surrogate pairs because .NET expressions compare
    /// single chars.
    /// </summary>
    [GeneratedRegex(@"\uD83C[\uDFFB-\uDFFF]")]
    private static partial Regex Tone();
}
