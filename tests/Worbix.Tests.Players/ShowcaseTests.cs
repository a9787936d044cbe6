/*
 * Plays through a new player's first visits on a real server, once as showcase and once as
 * ordinary game, and compares the popups met with the switches in the settings file. The player
 * logs in as guest, returns to the home screen again and again, visits the coin store and enters a
 * tournament. After each step Look notes the popup that is open in _met and closes it. At the end
 * each screen listed in Quiet must have been met in the showcase and in no other case.
 */
using Newtonsoft.Json.Linq;
using Worbix.Account;
using Worbix.Ads;
using Worbix.Events;
using Worbix.Round;
using Worbix.Scenes;
using Worbix.Shop;
using Worbix.Tests.Account;

namespace Worbix.Tests;

/// <summary>A new player looks around, in the showcase and in the ordinary game.</summary>
public sealed class ShowcaseTests : TitleTest
{
    /// <summary>For each switch in the group "Quiet" of the server's settings, what a player meets when it is on.</summary>
    private static readonly Dictionary<string, string[]> Quiet = new()
    {
        ["AndroidCMP"] = [nameof(Consent)],
        ["CampaignOffers"] = [nameof(ChristmasCampaignAnnouncePopup), nameof(CampaignSpecialOfferPopup)],
        ["CoinsAfterStore"] = [nameof(DailyRewardedAdsPopup)],
        ["DailyRewardTutorialSettings"] = [DailyRewardTutorialPopUp.View],
        ["EnableDUV"] = [nameof(DUVInfoView)],
        ["ExtraTimeTournamentsRound"] = [nameof(TournamentExtraTimePopup)],
        ["GreetOnEachVisit"] = [nameof(CampaignChapterUnlockedPopup)],
        ["NonPayersCoinRewards"] = [nameof(NonPayersRewardedAdsModal)],
        ["SocialMediaFollowUs"] = [nameof(FollowUsView)],
        ["SoloAnnouncementActive"] = [nameof(SoloAnnouncementView)],
        ["StoreOfferPopup"] = [nameof(StoreOfferPopUpView)],
    };

    /// <summary>
    /// A set, so a popup that comes again doesn't count as something new.
    /// </summary>
    private readonly HashSet<string> _met = [];

    private ViewNavigationManager Navigation => Locator.Get<ViewNavigationManager>();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_player_meets_everything_in_the_showcase_and_nothing_of_it_elsewhere(bool isShowcase)
    {
        // Set before server and game start, so that both start in the right mode.
        IsShowcase = isShowcase;
        StartServer();
        StartGame();
        Press("Play as guest", "OK");
        Wait(() => Host.Scenes.Active.Name == MainScene.Name || Shows(AdvertisingQuestion));
        if (Shows(AdvertisingQuestion))
        {
            // Noted by hand, because this question comes before the main scene, where Look isn't
            // used yet.
            _met.Add(nameof(Consent));
        }
        WaitForMainScene();
        Press("Continue", "Let's play", "Keep it", "No, thanks");

        // On a slow machine, some visits to the home screen bring no popup.
        for (var (visits, known) = (0, 0); visits < 10; visits++)
        {
            // A popup met for the first time sets the count back to 0. The loop therefore ends
            // only after at least nine visits in a row without a new one.
            if (known != _met.Count)
            {
                (visits, known) = (0, _met.Count);
            }
            Locator.Get<SettingsMobileController>().Open();
            Arrive<SettingsMobileController>();
            Back();
            Look();
        }
        Host.Click(Host.Scenes.Find<CoinCounter>()!);
        Host.Advance(1);
        Host.Scenes.Find<ModalViewScript>()!.CloseButton();
        Look();
        // This button belongs to an offer that may not be there, and Press would wait for it in
        // vain.
        if (Shows("More about it"))
        {
            Press("More about it");
            Look();
        }
        // The points are added on the server, and its answer becomes the local user, so that both
        // agree on the player's progress.
        CoreSessionPlayerPersistedData.Instance.Set(Wait(Backend.Games.AddUserExperience(400))!.user!);
        Locator.FindObjectOfTypeAll<TournamentOverviewControllerV2>()!.OpenView();
        Press("Play");
        Wait(() => Shows("Three levels"));
        Host.Advance(1);
        Back();
        Press("Play");
        // The game runs on for 70 seconds without a move, so that Look finds what opens by itself
        // in the meantime.
        Host.Advance(70);
        Look();

        var settings = JObject.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", "Server", "settings.json")));
        // Goes through the switches of the file, not of the dictionary: a new switch without an
        // entry in Quiet throws here. The screen is part of the compared pair so that a failure
        // names it.
        Assert.All(((JObject)settings["properties"]!["Quiet"]!).Properties(), quiet => Assert.All(
            Quiet[quiet.Name], screen => Assert.Equal((screen, isShowcase), (screen, _met.Contains(screen)))));
    }

    /// <summary>Remembers the popup that has opened by itself, and closes it.</summary>
    private void Look()
    {
        Host.Advance(2);
        // Notes one popup per call. A view that isn't modal is an ordinary screen and stays open.
        if (Navigation.CurrentView is { isModal: true } popup)
        {
            _met.Add(popup.Object.Name);
            Back();
        }
    }
}
