/*
 * Checks how culture names lead to languages and how Localisation finds its texts. SetLanguage
 * changes shared state, so the tests that switch languages begin by setting English.
 */
using Worbix.Help;

namespace Worbix.Tests.Help;

public sealed class LocalisationTests : GameTest
{
    /// <summary>
    /// Case doesn't matter, and another region can share a language, as es-MX does with ES.
    /// Portuguese is only known from Brazil, so pt-PT gets English.
    /// </summary>
    [Theory]
    [InlineData("nb-NO", Language.NO)]
    [InlineData("es-MX", Language.ES)]
    [InlineData("pt-br", Language.PT_BR)]
    [InlineData("pt-PT", Language.EN_US)]
    [InlineData("zh-CN", Language.EN_US)]
    [InlineData("", Language.EN_US)]
    public void A_culture_of_the_game_leads_to_a_language(string culture, Language language) =>
        Assert.Equal(language, CultureName.GetLanguage(culture));

    [Fact]
    public void Labels_follow_the_language_in_capitals_except_in_greek()
    {
        Localisation.SetLanguage(Language.EN_US);
        var label = new PlainLabel();
        label.Object.Add(new LocalisedString { Key = "cancel" });
        Open(label);
        Host.Frame();
        Assert.Equal("CANCEL", label.Text);

        Localisation.SetLanguage(Language.EL);
        // No frame has run since the switch, so the label has to follow at once, with the text as
        // it is stored.
        Assert.Equal(Localisation.GetString("cancel"), label.Text);
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_language_has_every_text_with_its_gaps(Language language)
    {
        Localisation.SetLanguage(Language.EN_US);
        // Copied, so that the English texts outlast the switch below.
        var english = Localisation.GetLookupDictionary().ToDictionary();
        var file = Assets.Text($"Resources/{Localisation.DefaultLocalisationFolder}/{CultureName.GetCultureName(language)}")!;
        Localisation.SetLanguage(language);
        foreach (var (key, text) in english)
        {
            // Looked up in the file itself, because GetString hides a missing text by returning
            // its key.
            Assert.Contains($"name=\"{key}\"", file);
            // A text with one gap splits into two parts, so equal numbers of parts mean equally
            // many gaps.
            Assert.Equal(text.Split("{0}").Length, Localisation.GetString(key).Split("{0}").Length);
        }
    }

    public static TheoryData<Language> Languages => [.. Enum.GetValues<Language>()];

    [Fact]
    public void Missing_texts_show_their_key()
    {
        Assert.Equal("", Localisation.GetString(""));
        Assert.Equal("no such text", Localisation.GetString("no such text"));
        // The fallback isn't returned as it stands: "ok" gives "OK".
        Assert.Equal("OK", Localisation.GetString("no such text", "ok"));
    }
}
