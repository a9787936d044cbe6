/*
 * Follows a player whose settings say that the terms are not accepted, from the arrival of those
 * settings to the closed popup. The components must be in the scene before the settings are
 * delivered, for it is that delivery that opens the popup.
 */
using Worbix.Help;

namespace Worbix.Tests.Help;

public sealed class TermsTests : CentreTest
{
    [Fact]
    public void A_player_who_comes_into_the_game_without_accepting_the_terms_is_asked_once()
    {
        Answer("privacy/acceptTermsOfService", new PrivacyResponse());
        Answer("game/clavor/settings", new Settings { properties = [new() { key = "HasAcceptedTerms", value = "false" }] });
        var ads = Host.Scenes.Active.Add(new Worbix.Ads.AdsManager());
        ads.Object.Add<TermsOfService>();
        ads.Object.Add<PrivacyPopUp>();
        Host.Frame();
        Queue.QueueRequest(new RequestSettings());
        RunQueue();
        Assert.True(TovCenter.IsOpen);

        // No browser opens in a test, so the game shows the address.
        Press("Read the terms");
        Assert.True(Shows(TovCenterSettings.TermsPageUrl));

        Press("OK");
        // Closing takes a moment, so the popup is given 0.2 seconds before it is checked.
        Host.Advance(0.2f);
        Assert.False(TovCenter.IsOpen);
        Assert.True(TermsOfService.HasAcceptedTerms());
    }
}
