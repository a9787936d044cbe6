/*
 * Runs one of two commands, chosen by the shape of the arguments: compiling a dictionary or
 * searching for seeds. It returns 0 after the work, and 1 with the usage text when no pattern
 * fits.
 */
using Worbix.Dictionaries;

switch (args)
{
    case ["compile", var list, var language, var assets] when Enum.TryParse<Language>(language, ignoreCase: true, out var known):
        DictionaryTool.Compile(known, list, assets);
        return 0;
    case ["seeds", var language, var assets] when Enum.TryParse<Language>(language, ignoreCase: true, out var known):
        SeedTool.Find(known, assets);
        return 0;
    // A lone argument after "seeds" is taken as the folder, even if it names a language.
    case ["seeds", var assets]:
        Parallel.ForEach(Enum.GetValues<Language>(), language => SeedTool.Find(language, assets));
        return 0;
    default:
        Console.Error.WriteLine("""
            compile LIST LANGUAGE ASSETS   makes the dictionary of a board language from a list: one word a line, UTF-8, capital letters, plain or .gz;
                                           what it lacks or has too much stands in the folder Corrections
            seeds [LANGUAGE] ASSETS        looks for good boards in one or all languages; the dictionaries must be there
            """);
        return 1;
}
