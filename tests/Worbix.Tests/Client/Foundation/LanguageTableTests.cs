/*
 * Checks that each value of the Language enum has what the game needs for it: a row in
 * LanguageInfo, its files, a flag, and its entries in the help pages, settings and other lists of
 * languages. Missing returns one line for each gap, and the test joins the gaps of all languages
 * into a single message. Someone who adds a language can therefore use the failed test as a list
 * of what is left to do.
 */
using Worbix.Account;
using Worbix.Help;
using Worbix.Words;
using Language = Worbix.Words.BoardConstants.Language;

namespace Worbix.Tests.Client;

public sealed class LanguageTableTests : GameTest
{
    [Fact]
    public void No_language_lacks_a_file_a_flag_or_a_name()
    {
        var missing = Enum.GetValues<Language>().SelectMany(Missing).ToArray();
        Assert.True(missing.Length == 0, string.Join('\n', missing));
    }

    private static IEnumerable<string> Missing(Language language)
    {
        // A language's value is also the index of its row, so a row in the wrong place counts as
        // missing. The other checks need the row, so they are left out then.
        if (LanguageInfo.All.ElementAtOrDefault((int)language) is not { } row || row.Language != language)
        {
            return [$"{language} has no row {(int)language} in LanguageInfo"];
        }
        // Must be set before the checks in "rest", which compare the row with what the game
        // derives from the current language.
        App.Language = row.Code;
        // The notice has no extension here, because the settings name it without one, while the
        // file has ".txt".
        var (isEnglish, notice) = (language == Language.English, $"Dictionaries/{row.Dictionary}.notice");
        var files = new[]
        {
            $"Localization/{language}.xml", $"Dictionaries/{row.Dictionary}.dawg", notice + ".txt", $"Dictionaries/{row.Dictionary}.rude.txt",
            $"Seeds/{row.Seeds}.seeds", $"Server/Familiar/Dictionaries/{row.Dictionary}.dawg", $"Server/Help/{row.Help}.json",
            $"Resources/TovCenterDefault/Localisation/{row.Help}.xml",
        };
        var pages = new[] { "Help/terms.html", "Promotions/worbix.html", "Promotions/pravell.html", "Promotions/sundrabeck.html" };
        // English as the result for another language is taken as a sign that the language is
        // unknown there, so it passes only for English itself.
        var rest = new (string What, bool IsThere)[]
        {
            ("a flag in Flags", Flags.All.ContainsKey(language)),
            ("a value of the help centre's Language", CultureName.GetCultureName(WorbixTovCenter.GameLanguage) == row.Help),
            ("a value of SystemLanguage, with first opponents in assets/Server/settings.json",
                (SystemLanguages.Current != SystemLanguage.English || isEnglish) && Assets.Text("Server/settings")!.Contains($"\"{SystemLanguages.Current}\":")),
            ("a value of Locale", Locale.Parse(row.Locale) != Locale.English || isEnglish),
            ("its dictionary's licence in TovCenterSettings.json", Assets.Text("Resources/TovCenter/TovCenterSettings")!.Contains($"\"{notice}\"")),
        };
        return files.Where(static file => Assets.Bytes(file) is null).Select(static file => "assets/" + file)
            .Concat(pages.Where(page => !Assets.Text("Server/" + page)!.Contains($"<main lang=\"{row.Locale[..2]}\""))
                .Select(static page => "its text in " + page))
            .Concat(rest.Where(static part => !part.IsThere).Select(static part => part.What))
            .Select(missing => $"{language} lacks {missing}");
    }
}
