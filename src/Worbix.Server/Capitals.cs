namespace Worbix.Server;

internal static class Capitals
{
    private const string Greek = "άέήίόύώϊϋΐΰς";
    private const string GreekOfCapitals = "αεηιουωιυιυσ";

    private const string Accented = "àáâãäåçèéêëìíîïñòóôõöøùúûüýğşё";
    private const string Plain = "aaaaaaceeeeiiiinoooooouuuuygsе";

    /// <summary>
    /// The same for texts that differ in nothing but capitals. Turkish has two letters i, each with a capital of its own; Greek capitals have no accents,
    /// and one S for two small ones.
    /// </summary>
    /// <remarks>The database has an index of names as this gives them. Who changes it makes that anew, in a step of the schema.</remarks>
    public static string Ignore(string text) => Exchange(text.Replace('ı', 'i').Replace('İ', 'i').ToLowerInvariant(), Greek, GreekOfCapitals);

    /// <summary>The same also for texts that differ in accents, which many leave out when they type.</summary>
    public static string IgnoreAccents(string text) => Exchange(Ignore(text), Accented, Plain);

    private static string Exchange(string text, string letters, string others) =>
        string.Concat(text.Select(letter => letters.IndexOf(letter) is >= 0 and var place ? others[place] : letter));
}
