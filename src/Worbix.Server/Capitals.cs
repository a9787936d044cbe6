namespace Worbix.Server;

internal static class Capitals
{
    /// <summary>
    /// The same for texts that differ in nothing but capitals. Turkish has two letters i, each with a capital of its own; Greek has another small s at
    /// the end of a word.
    /// </summary>
    /// <remarks>The database has an index of names as this gives them. Who changes it makes that anew, in a step of the schema.</remarks>
    public static string Ignore(string text) => text.Replace('ı', 'i').Replace('İ', 'i').Replace('ς', 'σ').ToLowerInvariant();
}
