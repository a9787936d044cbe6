/*
 * Checks the popups for rating the game and for giving an email address. The rating tests call the
 * controllers' handlers directly and read the button texts, the clipboard or the tracking reports.
 * The email test types into the real field and lets a scripted server answer. The addresses for
 * support and the store are static, so the constructor sets them before each test.
 */
using Worbix.Account;
using Worbix.Gallery;
using Worbix.Help;

namespace Worbix.Tests.Account;

public sealed class PopupTests : GameTest
{
    public PopupTests() => (TovCenterSettings.SupportEmailAddress, AppStoreLinks.AndroidFreeUrl) = ("help@example.com", "https://example.com/");

    public override void Dispose()
    {
        AppStoreLinks.AndroidFreeUrl = "";
        base.Dispose();
    }

    /// <summary>
    /// Only the buttons that the rating popup switches between are kept, so other buttons on the
    /// screen can't disturb the checks.
    /// </summary>
    private string Texts => string.Join('|', Host.Scenes.FindAll<ButtonFace>().Select(face => face.Text).Where(text => text is "Later" or "Write to us" or "Write review" or "Send" or "OK"));

    [Fact]
    public void Where_no_program_opens_a_page_or_a_letter_the_player_gets_the_address()
    {
        Open("Rating");
        IncentivisedRateUsPopupController.OpenAppStorePage();
        Host.Advance(1);
        Assert.True(Shows("https://example.com/"));
        // The address is both shown and copied, so the player can paste it into a browser.
        Assert.Equal("https://example.com/", App.Clipboard);

        GameLinks.WriteToSupport("", "");
        Assert.Equal("help@example.com", App.Clipboard);
    }

    [Fact]
    public void Few_stars_lead_to_a_letter_and_many_to_a_review()
    {
        Open("Rating");
        var rating = Host.Scenes.Find<RateUsController>()!;
        rating.OnStarsClicked(2);
        Assert.Contains("Write to us", Texts);
        rating.OnStarsClicked(4);
        Assert.Contains("Write review", Texts);
        Assert.DoesNotContain("Write to us", Texts);

        var reports = new List<string>();
        // Takes the place of the real delivery, so a report ends up in the list as its name,
        // rating and feedback.
        TrackingMethods.Delivery = (name, variables) => reports.Add($"{name} {variables.BackingMap["rating"]} {variables.BackingMap["feedback"]}");
        rating.OnStarsClicked(1);
        rating.OnGiveFeedbackClicked();
        Host.Frame();
        // Nothing focuses the field here, so the step to the feedback form has to do it or the
        // typed text would be lost.
        Host.Keyboard.Type("Too few words");
        Host.Frame();
        rating.OnSubmitClicked();
        Assert.Equal(["WorbixFeedback 1 Too few words"], reports);
        // After sending, "OK" takes the place of "Send", so the same feedback can't be sent twice.
        Assert.Contains("OK", Texts);
        Assert.DoesNotContain("Send", Texts);
    }

    [Theory]
    [InlineData("anna@example.com", true)]
    [InlineData("anna@example.com.", false)]
    [InlineData("Anna <anna@example.com>", false)]
    [InlineData("anna", false)]
    [InlineData("", false)]
    public void An_email_address_stands_alone(string text, bool isOne) => Assert.Equal(isOne, RequestEmailViewController.VerifyEmailFormat(text));

    [Fact]
    public void An_email_address_is_sent_once_and_thanked_for()
    {
        Open("Email wanted");
        var services = new ScriptedServices(Host);
        Backend.Player.InventoryData.AddOne(new Item { name = EmailRequesterManager.REWARD_ADD_EMAIL_PRODUCT_NAME, count = 1 });
        var email = Host.Scenes.Find<RequestEmailViewController>()!.GetInChildren<TextField>()!;
        email.Text = "anna@example.com";
        email.Focus();
        // Enter is pressed twice before the server answers, yet only one request may go out.
        for (var press = 0; press < 2; press++)
        {
            Host.Keyboard.Press(Key.Enter);
            Host.Keyboard.Release(Key.Enter);
            Host.Advance(0.2f);
        }
        Assert.Equal("updateUser", services.Server.TakeSent());
        services.Server.Answer(new WorbixSessionUser { userId = 1, email = "anna@example.com" });
        Host.Advance(1);

        // The thanks replace the form only after the answer has come with the stored address.
        Assert.NotEmpty(Host.Scenes.FindAll<RequestEmailThanks>());
        Assert.Empty(Host.Scenes.FindAll<RequestEmailViewController>());
    }

    private void Open(string popup)
    {
        Open(SampleScreens.All[popup]());
        Host.Advance(1);
    }
}
