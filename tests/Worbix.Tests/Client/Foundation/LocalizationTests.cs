/*
 * Tests the translated texts and the LocalizationManager that looks them up. The first two tests
 * compare files: the keys found in the source code with the English texts, then the texts of each
 * language with the English ones. The others choose a language with SetUpLocalizer and check the
 * lookup, the board's language, labels, plural forms and capitals. The patterns at the end find
 * keys in the source code and placeholders in the texts.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Worbix.Round;
using Worbix.Words;
using static Worbix.Words.BoardConstants;

namespace Worbix.Tests.Client;

public sealed partial class LocalizationTests : GameTest
{
    [Fact]
    public void English_has_a_text_for_every_key_in_the_code()
    {
        var english = XDocument.Parse(Assets.Text("Localization/English")!).Root!.Elements().Select(text => text.Attribute("name")!.Value).ToArray();
        // A source file is left out if any folder in its path has one of these two names.
        var files = Directory.EnumerateFiles(SourceFolder(), "*.cs", SearchOption.AllDirectories)
            .Where(file => !file.Split(Path.DirectorySeparatorChar).Any(folder => folder is "Worbix.Look" or "Developer"));
        // Calls finds a whole call and Literals the strings in it, so Localize(won ? "A" : "B")
        // gives both keys. Unescape turns a written \n into the line break that the key contains.
        // Keys from the two tables are added because they needn't appear in such a call.
        var keys = files.SelectMany(file => Calls().Matches(File.ReadAllText(file)))
            .SelectMany(call => Literals().Matches(call.Value))
            .Select(literal => Regex.Unescape(literal.Groups[1].Value))
            .Where(key => key.Any(char.IsLetter))
            .Concat(BoosterInfo.All.SelectMany(booster => booster.TextKeys))
            .Concat(LanguageInfo.All.Select(language => language.NameKey))
            .ToHashSet();

        // Makes sure that the search found something. With a wrong folder or pattern, the next
        // check could pass on the keys of the tables alone.
        Assert.Contains("Connection error", keys);
        Assert.Equal([], keys.Except(english).Order());
        Assert.Equal([], english.CountBy(key => key).Where(key => key.Value > 1));
    }

    [Fact]
    public void Every_language_has_the_keys_of_English_with_the_same_placeholders()
    {
        var english = Placeholders("English");
        // A language without a file is skipped here. Keys that end in ", few" are plural forms
        // that English doesn't need, so they aren't compared. Key and placeholders are compared as
        // a pair, in both directions: a text with a wrong placeholder turns up twice, once from
        // each side, and Distinct names its language once.
        var faults = from language in Enum.GetNames<Language>()
            where Assets.Text("Localization/" + language) is not null
            let own = Placeholders(language).Where(static text => !text.Key.EndsWith(", few", StringComparison.Ordinal)).ToArray()
            from text in english.Except(own).Union(own.Except(english))
            group language by text.Key into fault
            select $"{fault.Key}: {string.Join(", ", fault.Distinct())}";

        Assert.True(!faults.Any(), string.Join('\n', faults));
    }

    [Fact]
    public void A_text_is_taken_from_the_players_language_then_from_English_then_from_its_key()
    {
        LocalizationManager.SetUpLocalizer("ja");
        // The English text differs from its key, so the result shows which of the two was used.
        Assert.Equal("No connection", LocalizationManager.Localize("Connection error"));

        LocalizationManager.SetUpLocalizer("sv");
        Assert.Equal(Language.Swedish, LocalizationManager.LanguageInApp);
        Assert.Equal("Ingen anslutning", LocalizationManager.Localize("Connection error"));
        LocalizationManager.SetUpDictionary("no such language");
        Assert.Equal("No connection", LocalizationManager.Localize("Connection error"));
        Assert.Equal("no such key", LocalizationManager.Localize("no such key"));
    }

    [Fact]
    public void Only_the_first_start_takes_the_boards_language_from_the_desktop()
    {
        LocalizationManager.SetUpLocalizer("sv");
        Assert.Equal(Language.Swedish, BoardLanguage.Current);

        // Once the player has chosen a language for the board, a later start changes the language
        // of the app but not that of the board.
        LocalizationManager.SetLanguage((int)Language.German);
        LocalizationManager.SetUpLocalizer("sv");
        Assert.Equal((int)Language.German, FilePersistantManager.GetCurrentLanguage());
        Assert.Equal(Language.Swedish, LocalizationManager.LanguageInApp);
    }

    [Fact]
    public void Labels_of_a_hidden_view_show_texts_and_not_keys()
    {
        LocalizationManager.SetUpLocalizer("en");
        var label = new PlainLabel { Text = "Connection error" };
        var view = new SceneObject("View");
        view.AddChild(label).SetActive(false);
        // The view is hidden before its labels are translated, so the search must include inactive
        // objects.
        Host.Scenes.Active.Add(view).SetActive(false);

        LocalizationManager.LocalizeLabelsInView(view);
        Assert.Equal("No connection", label.Text);
    }

    [Theory]
    [InlineData("en", "0 words", "1 word", "2 words", "5 words", "11 words", "21 words")]
    [InlineData("fr", "0 mot", "1 mot", "2 mots", "5 mots", "11 mots", "21 mots")]
    [InlineData("ru", "0 слов", "1 слово", "2 слова", "5 слов", "11 слов", "21 слово")]
    public void A_number_brings_the_right_form_of_its_noun(string language, params string[] texts)
    {
        LocalizationManager.SetUpLocalizer(language);
        // These counts separate the rules: French uses the singular for 0, too, and Russian has
        // one form for 1 and 21, another for 2 and a third for 0, 5 and 11.
        Assert.Equal(texts, new[] { 0, 1, 2, 5, 11, 21 }.Select(static count => LocalizationManager.Count("X WORDS", count)));
    }

    [Theory]
    [InlineData("en", "Again in 5 min", "AGAIN IN 5 MIN")]
    [InlineData("el", "Καλώς ήρθες", "ΚΑΛΩΣ ΗΡΘΕΣ")]
    [InlineData("tr", "İyi bir sıra", "İYİ BİR SIRA")]
    [InlineData("tr", "Worbix ekibi", "WORBIX EKİBİ")]
    public void Capitals_follow_the_language(string language, string text, string capitals)
    {
        LocalizationManager.SetUpLocalizer(language);
        // Greek capitals lose their accents, and a Turkish "i" keeps its dot. The name Worbix is
        // an exception: it gets a plain "I" even in a Turkish text.
        Assert.Equal(capitals, text.InCapitals());
    }

    /// <summary>
    /// Gives the placeholders of each text without repeats and in sorted order, so a translation
    /// may move or repeat them: "{b} {a} {b}" and "{a} {b}" are equal. A key that occurs twice in a
    /// file makes ToDictionary throw.
    /// </summary>
    private static Dictionary<string, string> Placeholders(string language) => XDocument.Parse(Assets.Text("Localization/" + language)!).Root!.Elements()
        .ToDictionary(
            static text => text.Attribute("name")!.Value,
            static text => string.Join(' ', Placeholder().Matches(text.Value).Select(static found => found.Value).Distinct().Order()));

    /// <summary>
    /// The compiler fills in the path of this source file if the argument is omitted. Four folders
    /// up is the root that holds both "tests" and "src", so the sources must still be where they
    /// were compiled.
    /// </summary>
    private static string SourceFolder([CallerFilePath] string file = "") =>
        Path.Combine(Path.GetDirectoryName(file)!, "..", "..", "..", "..", "src");

    [GeneratedRegex("{\\w+}|<[^>]+>")]
    private static partial Regex Placeholder();

    /// <summary>
    /// Finds the calls that translate a text, or that create a label with the key of a text. In the pattern, "\x22" is a quotation mark.
    /// </summary>
    [GeneratedRegex(@"(?<!Assets\.)\b(Localize|LocaliseToEnglish|Text|Title|Heading|Name|Note|Caption|Paragraph|Section|\w*Button|Link|Checkbox|Choice|Tag|Toast"
        + @"|Screen<\w+>)\(\x22(\\.|[^\x22\\])*\x22|\bLocalize\([^;)]*\)|eaderTitle = [^;]*;")]
    private static partial Regex Calls();

    /// <summary>
    /// Group 1 is the text between the quotation marks. A backslash takes the next character with
    /// it, so an escaped quotation mark doesn't end the string.
    /// </summary>
    [GeneratedRegex(@"\x22((?:\\.|[^\x22\\])*)\x22")]
    private static partial Regex Literals();
}
