/*
 * Checks how the player's consent to the terms and to tracking is kept, first by the device alone
 * and then against what the server says, and how texts, colours and versions from the settings are
 * read. The consent tests register an answer for a path, queue a request or accept the terms, and
 * then run the queue. A yes therefore counts before the queue has run, and the server's word can
 * only change it afterwards. The theories at the end need neither queue nor screen and call the
 * config types directly.
 */
using Newtonsoft.Json;
using SkiaSharp;
using Worbix.Help;

namespace Worbix.Tests.Help;

public sealed class PrivacyTests : CentreTest
{
    private const string AcceptTerms = "privacy/acceptTermsOfService";
    private PrivacyManager Privacy => Centre.PrivacyManager;

    [Fact]
    public void Accepting_the_terms_counts_at_once_and_lasts_when_the_server_agrees()
    {
        Answer(AcceptTerms, new PrivacyResponse());
        var answers = new List<bool>();
        TovCenter.TermsOfService.Open(Language.EN_US, answers.Add);
        Host.Frame();
        var button = Host.Scenes.FindAll<ButtonFace>().Last(static face => face.Text == "OK");
        Host.Click(button);
        Assert.Equal([true], answers);
        Assert.True(TovCenter.TermsOfService.HasBeenAccepted);
        // The popup is still closing when the second click lands, so this proves that the callback
        // runs once and not once per click.
        Host.Click(button);
        Assert.Equal([true], answers);
        Host.Advance(0.2f);
        Assert.False(TovCenter.IsOpen);
        RunQueue();
        Assert.True(TovCenter.TermsOfService.HasBeenAccepted);
    }

    [Fact]
    public void The_player_is_asked_again_when_the_server_refuses_their_yes()
    {
        // No answer is registered for the terms request in this test, which is what makes it fail
        // and turns the yes back into a no.
        Privacy.AcceptTermsOfService(null);
        Assert.True(Privacy.HasAcceptedTermsOfService);
        RunQueue();
        Assert.False(Privacy.HasAcceptedTermsOfService);
    }

    [Fact]
    public void Settings_that_the_server_wrote_before_it_heard_the_yes_do_not_take_it_back()
    {
        var asked = 0;
        Privacy.OnTermsOfServiceNeedsAccepting += () => asked++;
        Answer("game/clavor/settings", Settings("false"));
        Queue.QueueRequest(new RequestSettings());
        RunQueue();
        Assert.Equal(1, asked);

        // The order matters: the request is under way after the first Update, the yes comes next,
        // and the second Update brings a "false" that is older than the yes. The count stays at 1,
        // so the player is not asked again.
        Queue.QueueRequest(new RequestSettings());
        Queue.Update();
        Privacy.AcceptTermsOfService(null);
        Queue.Update();
        Assert.Equal((1, true), (asked, Privacy.HasAcceptedTermsOfService));
    }

    [Fact]
    public void The_servers_setting_decides_how_to_ask_about_advertising()
    {
        Assert.True(Privacy.IdfaOnlyEnableForNewUsers);
        Answer("game/clavor/settings", Settings("true"));
        Queue.QueueRequest(new RequestSettings());
        RunQueue();
        // The settings text gives only enabled and usePlate. The custom popup follows from
        // usePlate being false, while 14.4 is the default for a version that was not sent.
        Assert.Equal(
            (true, IdfaPopupType.CustomPopup, new Version(14, 4)),
            (Privacy.HasIdfaOptInPopupEnabled, Privacy.IdfaPopupType, Privacy.FanIdfaBypassMaxIosVersion));
        Assert.False(Privacy.ShouldPresentTracking());
    }

    /// <summary>
    /// The list has no "de", so German falls back to en-us. That language occurs twice, and the
    /// expected "C" shows that the later entry wins over "A".
    /// </summary>
    [Theory]
    [InlineData("fr", "B")]
    [InlineData("de", "C")]
    public void A_text_of_the_server_falls_back_to_the_other_language(string language, string text)
    {
        var config = JsonConvert.DeserializeObject<TextConfig>("""
            { "localisation": [{ "language": "en-us", "value": "A" }, { "language": "fr", "value": "B" }, { "language": "en-us", "value": "C" }] }
            """)!;
        Assert.Equal(text, config.GetText(CultureName.GetLanguage(language), Language.EN_US, "ok"));
    }

    /// <summary>
    /// Web pages write the alpha last and SKColor takes it first, so #FF000080 becomes 0x80FF0000.
    /// Without alpha the colour is opaque, and null or unreadable text gives an opaque grey.
    /// </summary>
    [Theory]
    [InlineData("#FF0000", 0xFFFF0000)]
    [InlineData("#FF000080", 0x80FF0000)]
    [InlineData("red-ish", 0xFF808080)]
    [InlineData(null, 0xFF808080)]
    public void Colours_are_read_as_web_pages_write_them(string? text, uint colour) =>
        Assert.Equal(new SKColor(colour), new ColorConfig { color = text }.GetColor());

    /// <summary>
    /// A version needs at least two numbers right at the start and keeps at most four; what follows
    /// is dropped. So "14" and "v14.4" throw, and "1.2.3.4.5" ends as 1.2.3.4.
    /// </summary>
    [Theory]
    [InlineData("14.4", "14.4")]
    [InlineData("14.4.1-beta", "14.4.1")]
    [InlineData("1.2.3.4.5", "1.2.3.4")]
    [InlineData("14", null)]
    [InlineData("v14.4", null)]
    public void Versions_may_be_followed_by_more(string text, string? version)
    {
        if (version is null)
        {
            Assert.Throws<ArgumentException>(() => new VersionConfig(text));
        }
        else
        {
            Assert.Equal(version, new VersionConfig(text).ToString());
        }
    }

    private static Settings Settings(string hasAcceptedTerms) => new()
    {
        properties =
        [
            new() { key = "HasAcceptedTerms", value = hasAcceptedTerms },
            new() { key = IdfaOptInConfig.Key, value = """{ "enabled": true, "usePlate": false }""" },
        ],
    };
}
