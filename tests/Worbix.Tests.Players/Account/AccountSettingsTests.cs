/*
 * Drives the account settings form through its text fields and checks which requests it sends and
 * what the device stores afterwards. The constructor opens the sample screen, lets it settle for a
 * second and then creates the scripted services. From there a test fills in fields, saves, reads
 * the request from Sent and plays the server's part with Answer. The answer takes effect only when
 * the host is advanced again.
 */
using Worbix.Account;
using Worbix.Gallery;

namespace Worbix.Tests.Account;

public sealed class AccountSettingsTests : GameTest
{
    private readonly ScriptedServices _services;

    public AccountSettingsTests()
    {
        Open(SampleScreens.All["Settings, account"]());
        Host.Advance(1);
        _services = new ScriptedServices(Host);
    }

    private SettingsAccountController Settings => Host.Scenes.FindAll<SettingsAccountController>().Single();

    /// <summary>
    /// Reading this has effects: it runs the game for a moment so that a saved change can go out,
    /// and it takes what was sent, so the next read shows only newer requests.
    /// </summary>
    private string Sent
    {
        get
        {
            Host.Advance(0.1f);
            return _services.Server.TakeSent();
        }
    }

    /// <summary>
    /// Four characters are too few even if both fields agree, while five are enough but must be
    /// repeated exactly. Two empty fields mean that the password stays as it is, so the form may
    /// close without a request.
    /// </summary>
    [Theory]
    [InlineData("1234", "1234", false)]
    [InlineData("12345", "12346", false)]
    [InlineData("12345", "", false)]
    [InlineData("", "", true)]
    public void A_password_that_wont_do_is_not_sent(string password, string again, bool closes)
    {
        Fill("New password", password);
        Fill("New password again", again);
        Assert.Equal(closes, Settings.Save());
        Assert.Equal("", Sent);
    }

    [Fact]
    public void Names_may_hold_emoji_but_no_signs_that_cant_be_seen()
    {
        Find("New name").Focus();
        // The joiner stays inside the emoji and the non-joiner between the Arabic letters, where
        // they shape the text. Between Latin letters both are dropped, as are the zero-width space
        // and the Hangul filler.
        Host.Keyboard.Type("W\u200Dr\u200Cen👩\u200D🚀\u200B प्रिया\u3164 علی\u200Cرضا");
        Host.Advance(0.1f);
        Assert.Equal("Wren👩\u200D🚀 प्रिया علی\u200Cرضا", Find("New name").Text);
    }

    [Fact]
    public void Enter_leads_from_a_new_password_to_its_repetition_and_saves()
    {
        Find("New password").Focus();
        // Type ends with Enter. The first Enter only moves the focus to the repetition, and the
        // second one saves.
        Type("12345");
        Assert.Equal("", Sent);
        Assert.True(Find("New password again").HasFocus);
        Type("12345");
        Assert.Equal("updateUser", Sent);
        _services.Server.Answer(new WorbixSessionUser { userId = 7 });
        Host.Advance(0.1f);
        Assert.Equal(Encryption.Encode("12345"), CoreSessionPlayerPersistedData.Instance.GetPassword());
    }

    [Fact]
    public void What_the_server_refuses_can_be_mended_and_sent_again()
    {
        Fill("Email", "taken@example.com");
        // Save returns false while the server's answer is awaited, so the form stays open for a
        // possible refusal.
        Assert.False(Settings.Save());
        Assert.Equal("updateUser", Sent);
        _services.Server.Answer(new ServerErrorResponse { message = ServerError.EMAIL_ALREADY_REGISTERED });
        Host.Advance(0.5f);
        // The refused address must not have replaced the stored one.
        Assert.Equal("juniper@example.com", CoreSessionPlayerPersistedData.Instance.GetEmail());

        Fill("Email", "free@example.com");
        Assert.False(Settings.Save());
        Assert.Equal("updateUser", Sent);
        _services.Server.Answer(new WorbixSessionUser { userId = 7, username = "Juniper", email = "free@example.com" });
        Host.Advance(1);
        Assert.Equal("free@example.com", CoreSessionPlayerPersistedData.Instance.GetEmail());
        // Once the server has accepted the change, the form closes without another call.
        Assert.Empty(Host.Scenes.FindAll<SettingsAccountController>());
    }

    /// <summary>
    /// Choosing the avatar that is already worn changes nothing and sends nothing, unless the
    /// social network's picture is shown in its place. Then the choice has to reach the server.
    /// </summary>
    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "updateUser")]
    public void The_same_avatar_only_counts_in_place_of_the_social_networks_picture(bool hasNetworkPicture, string sent)
    {
        Backend.Player.FacebookData.SetUseImage(hasNetworkPicture);
        Settings.AvatarSelected(CoreSessionPlayerPersistedData.Instance.GetAvatarId());
        Settings.Save();
        Assert.Equal(sent, Sent);
    }

    private void Fill(string placeholder, string text) => Find(placeholder).Text = text;

    private TextField Find(string placeholder) => Settings.Object.GetAllInChildren<TextField>().First(field => field.Placeholder == placeholder);

    /// <summary>
    /// Unlike Fill, which sets a field's text directly, this goes through the keyboard and so
    /// reaches whichever field has the focus.
    /// </summary>
    private void Type(string text)
    {
        Host.Keyboard.Type(text);
        Host.Keyboard.Press(Key.Enter);
        Host.Keyboard.Release(Key.Enter);
        Host.Advance(0.1f);
    }
}
