/*
 * Checks the choice of the advertised game and the rests between showings, without a server or a
 * screen. Build makes a campaign from JSON, a test assigns it to the model, UpdateShown records
 * showings, and Ask reads the resulting status and game for one interstitial place in English. The
 * model keeps its statistics in the memory store it got in the constructor. The test class also
 * plays the device's part: the field _installed decides which game counts as installed.
 */
using Worbix.Ads.CrossPromo;
using Worbix.Client.Rooms;

namespace Worbix.Tests.Ads;

/// <summary>Tests which other game is advertised, and when.</summary>
public sealed class CampaignTests : GameTest, ICrossPromoUtils
{
    private const string Place = "gamesummary";

    private readonly MemoryPersistence _store = new();
    private readonly CrossPromoModel _model = new();
    private GameId _installed;

    public CampaignTests() => _model.Init(_store);

    [Fact]
    public void Each_game_gets_its_share_of_all_showings()
    {
        _model.Campaign = Build();
        var shown = new List<GameId>();
        for (var i = 0; i < 10; i++)
        {
            shown.Add(Ask().GameId);
            // Recording each showing matters, because the next choice depends on the counts so
            // far.
            _model.UpdateShown(shown[^1], UnitType.Interstitial, Place, Locale.English);
        }
        // Pravell has priority 0.7 and comes first. Then Zoberant is the one behind its share,
        // with none of one showing against 0.3.
        Assert.Equal([GameId.Pravell, GameId.Zoberant], shown[..2]);
        Assert.Equal(7, shown.Count(game => game == GameId.Pravell));
    }

    /// <param name="minutes">The test shows two advertisements, and asks for a third this many minutes after the second.</param>
    [Theory]
    [InlineData("""{ "active": true, "minutes": 10.9 }""", """{ "timeUnit": "day" }""", 9, PlacementStatus.Paced)]
    [InlineData("""{ "active": true, "minutes": 10.9 }""", """{ "timeUnit": "day" }""", 10.5, PlacementStatus.Ready)]
    [InlineData("""{ "active": true, "minutes": 70000 }""", """{ "timeUnit": "day" }""", 5000, PlacementStatus.Paced)]
    [InlineData("{}", """{ "active": true, "impressions": 3, "timeUnit": "hour" }""", 1, PlacementStatus.Ready)]
    [InlineData("{}", """{ "active": true, "impressions": 2, "timeUnit": "hour" }""", 59, PlacementStatus.Capped)]
    [InlineData("{}", """{ "active": true, "impressions": 2, "timeUnit": "hour" }""", 61, PlacementStatus.Ready)]
    [InlineData("{}", """{ "active": true, "impressions": 2, "timeUnit": "week" }""", 6.9 * 1440, PlacementStatus.Capped)]
    public void A_place_rests_between_showings(string pacing, string capping, double minutes, PlacementStatus status)
    {
        // Pacing drops the fraction: 10.9 minutes count as 10, so 10.5 are enough. 70000 minutes
        // must not wrap around at 16 bits, which would leave 4464 and make the place ready after
        // 5000. Capping counts the two showings below: a limit of 3 isn't reached, a limit of 2
        // holds for 59 minutes of an hour but not for 61, and for 6.9 days of a week.
        _model.Campaign = Build(pacing, capping);
        _model.UpdateShown(GameId.Pravell, UnitType.Interstitial, Place, Locale.English);
        _model.UpdateShown(GameId.Pravell, UnitType.Interstitial, Place, Locale.English);
        // Moving the stored time back replaces waiting. It comes after both showings are recorded,
        // and the count of two stays.
        _model.TryGetPlacementStatistics(UnitType.Interstitial, Place)!.LastShown = WallClock.UtcNow.AddMinutes(-minutes);

        // The status is the same after a restart.
        var restarted = new CrossPromoModel { Campaign = _model.Campaign };
        var store = new MemoryPersistence();
        // The statistics pass through their stored text, so the second model knows just what
        // survives being written as JSON.
        store.Put("CrossPromoStatistics", Json.Read<CrossPromoStatistics>(_store.GetRaw("CrossPromoStatistics")!));
        restarted.Init(store);
        Assert.Equal(status, restarted.GetPlacementStatusAndAssets(UnitType.Interstitial, Place, Locale.English).Status);
        Assert.Equal(status, Ask().Status);
    }

    [Fact]
    public void Only_games_that_the_player_can_get_are_promoted()
    {
        // Set before Build, which hands this object to the campaign as its source of installed
        // games.
        _installed = GameId.Pravell;
        var campaign = Build();
        // Pravell is missing because it is installed, and the two unknown names are skipped
        // without an error.
        Assert.Equal([GameId.Zoberant], campaign.CrossPromoteTo.Keys);
        _model.Campaign = campaign;
        Assert.Equal((PlacementStatus.Ready, GameId.Zoberant), (Ask().Status, Ask().GameId));
        // The creatives have English assets alone, so Swedish finds nothing to show.
        Assert.Equal(PlacementStatus.Unknown, _model.GetPlacementStatusAndAssets(UnitType.Interstitial, Place, Locale.Swedish).Status);
        // Both games use the same two pictures, yet each address is listed once. The unknown place
        // "other" adds nothing.
        Assert.Equal(["http://a/1", "http://a/2"], _model.GetAssetsUrlsForPlacements([Place, "other"], Locale.English).Order());

        // It started a day ago and lasts one day, so it is over by the time of the question.
        _model.Campaign = Build(ends: 0);
        Assert.Equal(PlacementStatus.Unknown, Ask().Status);
    }

    [Fact]
    public void A_campaign_that_contradicts_itself_is_none()
    {
        // Time units are case-sensitive: "day" is accepted elsewhere in these tests, "Day" is
        // refused.
        Assert.Throws<InvalidDataException>(() => Build(capping: """{ "timeUnit": "Day" }"""));
        // Names of games ignore case, so "pravell" is a second entry for Pravell, and a game may
        // be listed once.
        Assert.Throws<ArgumentException>(() => Build(another: "pravell"));
    }

    void ICrossPromoUtils.TryOpenApplication(string? appIdOrScheme, Action<bool> callback) => throw new NotSupportedException();

    /// <summary>
    /// A game counts as installed if the device can open its Android application id.
    /// </summary>
    bool ICrossPromoUtils.CanOpenApplication(string? appIdOrScheme) => appIdOrScheme == _installed.GetAndroidAppId();

    private (PlacementStatus Status, GameId GameId, AssetData? Asset) Ask() =>
        _model.GetPlacementStatusAndAssets(UnitType.Interstitial, Place, Locale.English);

    /// <param name="another">
    /// The name of a third advertised game, besides Pravell and Zoberant. A name that this version doesn't know must not cause an error.
    /// </param>
    private CampaignData Build(string pacing = "{}", string capping = """{ "timeUnit": "day" }""", int ends = 1, string another = "Not invented yet")
    {
        // "1" and "2" are the ids of the campaign's resources below, through which the model finds
        // the addresses of the pictures.
        const string creative = """
            "interstitialCreatives": { "placements": ["gamesummary"], "localisedAssets": [{ "locale": "en", "overlayImage": "1", "creativeImage": "2" }] }
            """;
        // "Zo berant" and "zoberant" must both lead to the same game, so spaces and case don't
        // count. The unknown games have priority 9, far above 0.7 and 0.3, so the expected shares
        // come out only if they are left out before the choice.
        return new CampaignData(
            new HappeningData
            {
                Id = "7",
                BaseType = HappeningBaseType.CrossPromotion,
                StartTimeUtc = WallClock.UtcNow.AddDays(-1),
                DurationOfHappening = TimeSpan.FromDays(1 + ends),
                Resources = [new HappeningAsset("1", "http://a/1"), new HappeningAsset("2", "http://a/2")],
                CustomJson = $$"""
                    {
                      "campaign": {
                        "crossPromoteTo": [
                          { "gameId": "Zo berant", "priority": 0.3 }, { "gameId": "Pravell", "priority": 0.7 },
                          { "gameId": "{{another}}", "priority": 9 }, { "gameId": "Nor this", "priority": 9 }
                        ],
                        "availablePlacements": {
                          "interstitial": [{ "placementId": "gamesummary", "isActive": true, "pacing": {{pacing}}, "capping": {{capping}} }]
                        },
                        "campaignCreatives": {
                          "games": [{ "gameId": "Pravell", {{creative}} }, { "gameId": "zoberant", {{creative}} }, { "gameId": "Not invented yet", {{creative}} }]
                        }
                      }
                    }
                    """,
            },
            this);
    }
}
