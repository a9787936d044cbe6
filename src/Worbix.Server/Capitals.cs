namespace Worbix.Server;

internal static class Capitals
{
    private const string Greek = "άέήίόύώϊϋΐΰς";
    private const string GreekOfCapitals = "αεηιουωιυιυσ";

    private const string Accented = "àáâãäåçèéêëìíîïñòóôõöøùúûüýğşё";
    private const string Plain = "aaaaaaceeeeiiiinoooooouuuuygsе";

    /// <summary>
    /// Returns the same text for names that differ only in capitals. The Turkish letters i and ı count as the same letter. Greek accents are ignored,
    /// because Greek capitals are written without them.
    /// </summary>
    /// <remarks>
    /// An index of the database contains names in this form. If this method changes, the schema needs a new step that creates the index again.
    /// </remarks>
    public static string Ignore(string text) => Exchange(text.Replace('ı', 'i').Replace('İ', 'i').ToLowerInvariant(), Greek, GreekOfCapitals);

    /// <summary>Also ignores accents and the sign that keeps Persian letters apart, because many people leave them out when they type.</summary>
    public static string IgnoreAccents(string text) => Exchange(Ignore(text).Replace("\u200C", ""), Accented, Plain);

    private static string Exchange(string text, string letters, string others) =>
        string.Concat(text.Select(letter => letters.IndexOf(letter) is >= 0 and var place ? others[place] : letter));
}
