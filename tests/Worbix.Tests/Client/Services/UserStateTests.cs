/*
 * Checks how the player's private state and its campaigns are stored, read back and updated. Two
 * tests change the state through the shared Instance or Backend.States and then construct a second
 * PrivateUserStatePersistedData, which knows the changes only from what was stored. The others
 * read JSON directly or expect a write of a foreign state type to be refused.
 */
using Worbix.Events;

namespace Worbix.Tests.Client;

public sealed class UserStateTests : GameTest
{
    private static PrivateUserStatePersistedData Private => PrivateUserStatePersistedData.Instance;

    [Fact]
    public void The_private_state_comes_back_as_it_was_stored()
    {
        Private.PurchaseBundle("starter");
        Private.RegistryFirstTimeDisplay("starter");
        // Kept before the second registration, because the bundle must still hold this first time
        // afterwards.
        var first = Private.FetchOrCreateBundle("starter").FirstDisplayTime;
        Private.RegistryFirstTimeDisplay("starter");
        Private.SetAutoRefillTimeStamp();
        Private.UpdateData(state => state.Boosters.SetPlayerBoosters(BoosterPlacement.Tournament, BoosterSubtype.TimeExtension_L0 | BoosterSubtype.BonusTile_L0));

        var stored = new PrivateUserStatePersistedData();
        var bundle = Assert.Single(stored.GetBundleUserStates());
        Assert.Equal(("starter", 1, first!.Value.ToUnixTimeSeconds()), (bundle.BundleId, bundle.PurchaseCount, bundle.FirstDisplayTime!.Value.ToUnixTimeSeconds()));
        Assert.Null(bundle.LastDisplayedTimeInPopup);
        Assert.Equal(Private.GetAutoRefillTimeStamp(), stored.GetAutoRefillTimeStamp());
        // Index 1 belongs to Tournament, and 9 is the two booster flags combined into one number.
        Assert.Contains("""{"m_PlayerBoosters":[0,9,0,0]}""", Json.Write(stored.Get()));
    }

    [Fact]
    public void States_of_older_versions_are_understood()
    {
        // Null boosters must read as no boosters, and -62135596800, the Unix seconds of the first
        // day of year 1, as no date at all, whereas 60 stays a real time.
        var state = Json.Read<PrivateUserState>(
            """
            {
              "campaigns": [{ "id": 3 }], "m_BoostersUserState": null,
              "m_BundleUserStates": [{ "m_BundleId": "a", "m_LastPurchasedDateOffsetDateTimeOffset": 60, "m_FirstDisplayTime": -62135596800 }]
            }
            """)!;

        Assert.Equal(3, Assert.Single(state.Campaigns).Id);
        Assert.Equal((60, null), (state.BundleUserStates[0].LastPurchaseDate?.ToUnixTimeSeconds(), state.BundleUserStates[0].FirstDisplayTime));
        Assert.Equal(BoosterSubtype.None, state.Boosters.GetPlayerBoosters(BoosterPlacement.Events));

        // The list has a single entry: index 0 gives TeamPlay its 9, and Events, beyond the end,
        // gives None.
        var boosters = Json.Read<BoostersUserState>("""{ "m_PlayerBoosters": [9] }""")!;
        Assert.Equal((BoosterSubtype.TimeExtension_L0 | BoosterSubtype.BonusTile_L0, BoosterSubtype.None),
            (boosters.GetPlayerBoosters(BoosterPlacement.TeamPlay), boosters.GetPlayerBoosters(BoosterPlacement.Events)));
    }

    [Fact]
    public async Task Progress_in_a_campaign_is_kept_for_what_was_there_when_it_began()
    {
        var campaign = new CampaignData { Id = 4, Weeks = [Week(11, 12), Week(13)] };
        await Assert.ThrowsAsync<InvalidOperationException>(() => Backend.States.UpdateCampaign(campaign));

        Backend.States.AddCampaign(campaign);
        // Added after AddCampaign, so the update must leave it out: only weeks 0 and 1 are stored,
        // though with their later values.
        campaign.Weeks.Add(Week(14));
        (campaign.Weeks[0].BotGameId, campaign.Weeks[0].Bots[1].Attempts) = (99, 2);
        // The task is not awaited, so the change has to be readable from the store once the call
        // returns.
        _ = Backend.States.UpdateCampaign(campaign);

        var stored = Assert.Single(new PrivateUserStatePersistedData().GetCampaigns());
        Assert.Equal([0, 1], stored.Weeks.ConvertAll(week => week.Id));
        Assert.Equal((99, 0, 2), (stored.Weeks[0].BotGameId, stored.Weeks[0].Bots[0].Attempts, stored.Weeks[0].Bots[1].Attempts));
    }

    [Fact]
    public async Task Only_what_the_client_owns_can_be_written() => await Assert.ThrowsAsync<NotSupportedException>(
        () => Backend.States.RequestWriteUserState(new UserStateType("public_client_read_type")));

    private static CampaignWeek Week(params int[] bots) => new() { Bots = [.. bots.Select(id => new BotData { Id = id })] };
}
