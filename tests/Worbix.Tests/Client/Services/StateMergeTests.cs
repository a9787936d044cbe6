/*
 * Checks StateMerge, which combines a device's and a server's copy of a player's state with the
 * last state known to both. The known copy tells a deliberate change or removal from a value that
 * one side merely hasn't got. Fields that this version doesn't define must survive reading,
 * merging and writing, so that an older client doesn't erase what a newer one stored. The last
 * test walks the state types by reflection and fails when a field has a type without a merge rule.
 */
using System.Collections;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Worbix.Tests.Client;

public sealed class StateMergeTests
{
    /// <summary>
    /// The fifth booster and both "newer" fields stand for data from a newer version, and the first
    /// test expects them in the merged JSON.
    /// </summary>
    private const string Known =
        """
        {
          "m_Campaigns": [{ "id": 1, "weeks": [{ "id": 0, "botGameId": 7, "bots": [{ "id": 5, "attempts": 1 }] }, { "id": 1 }] }],
          "m_BundleUserStates": [{ "m_BundleId": "a", "m_PurchaseCount": 1, "m_FirstDisplayTime": 60 }],
          "m_ChipsRewards": { "m_WatchedVideos": 3, "m_AutoRefillStartTime": "2025-01-01T00:00:00+00:00" },
          "m_NonPayersCoinRewardsUserState": { "m_AccumulatedVideos": 2, "m_LastDisplayTime": "2025-01-01T00:00:00+00:00" },
          "m_BoostersUserState": { "m_PlayerBoosters": [9, 0, 0, 0, 5] },
          "progress": { "wordScore": 10, "words": ["CAT"], "newer": 6 },
          "newer": { "a": 7 }
        }
        """;

    [Fact]
    public void What_two_devices_have_done_counts_on_both()
    {
        // Three separate parses, because the changes below must not show up in the other copies.
        var (known, device, server) = (Read(Known), Read(Known), Read(Known));

        device.Campaigns[0].Weeks[1].Purchased = true;
        // The server still has 7 here. Zero must win because the device changed the value and the
        // server didn't; taking the larger number would undo it.
        device.Campaigns[0].Weeks[0].BotGameId = 0;
        device.Campaigns[0].Weeks[0].Bots[0].Attempts = 2;
        device.BundleUserStates[0].ResetFirstTimeDisplay();
        device.ChipsRewards.m_AutoRefillStartTime = null;
        // Both sides change this count, to 0 and to 5. The device's lower value is expected, along
        // with its display time, which is a day later than the server's.
        device.NonPayersCoinRewards.m_AccumulatedVideos = 0;
        device.NonPayersCoinRewards.m_LastDisplayTime = new DateTime(2025, 1, 2, 0, 0, 0, DateTimeKind.Utc);
        device.Boosters.SetPlayerBoosters(BoosterPlacement.TeamPlay, BoosterSubtype.BonusTile_L0);
        device.Progress.Words.Add("DOG");

        server.Campaigns[0].Weeks[0].Completed = true;
        server.Campaigns[0].Weeks[0].Bots[0].Attempts = 4;
        server.AddCampaign(new CampaignUserState { Id = 2 });
        server.BundleUserStates[0].Purchase();
        server.ChipsRewards.m_WatchedVideos = 4;
        server.NonPayersCoinRewards.m_AccumulatedVideos = 5;
        server.Boosters.SetPlayerBoosters(BoosterPlacement.TeamPlay, BoosterSubtype.TimeExtension_L0 | BoosterSubtype.BonusTile_L0 | BoosterSubtype.ExtraWords_L2);
        server.Progress.WordScore = 12;
        server.Progress.Words.Add("EMU");

        var merged = StateMerge.Merge(known, device, server);

        Assert.Equal([1, 2], merged.Campaigns.ConvertAll(campaign => campaign.Id));
        var weeks = merged.Campaigns[0].Weeks;
        // Attempts were 1, then 2 on the device and 4 on the server. The merge gives 4, the higher
        // count, not the sum of both increases, which would be 5.
        Assert.Equal((true, 0, 4, true), (weeks[0].Completed, weeks[0].BotGameId, weeks[0].Bots[0].Attempts, weeks[1].Purchased));
        var bundle = Assert.Single(merged.BundleUserStates);
        Assert.Equal((2, null), (bundle.PurchaseCount, bundle.FirstDisplayTime));
        Assert.Equal((4, null), (merged.ChipsRewards.m_WatchedVideos, merged.ChipsRewards.m_AutoRefillStartTime));
        Assert.Equal(0, merged.NonPayersCoinRewards.m_AccumulatedVideos);
        // Flags merge one by one: TimeExtension_L0 goes because the device lacks it, although the
        // server has it, and ExtraWords_L2 comes in from the server. Taking either side's value
        // whole would fail.
        Assert.Equal(BoosterSubtype.BonusTile_L0 | BoosterSubtype.ExtraWords_L2, merged.Boosters.GetPlayerBoosters(BoosterPlacement.TeamPlay));
        Assert.Equal((12, 3), (merged.Progress.WordScore, merged.Progress.Words.Count));
        Assert.All([",5]", "\"newer\":6", "\"newer\":{\"a\":7}"], fromNewerVersion => Assert.Contains(fromNewerVersion, Json.Write(merged)));
    }

    [Fact]
    public void A_device_that_has_lost_its_copy_deletes_nothing()
    {
        // Without a known state, the device's empty lists and fields can't count as removals, so
        // the server's state must come back whole.
        var merged = StateMerge.Merge(null, new PrivateUserState(), Read(Known));

        Assert.Equal(Json.Write(Read(Known)), Json.Write(merged));
    }

    /// <summary>The player has a newer version on another device. It has a new field in every record, and one field has another type there.</summary>
    [Fact]
    public void What_a_newer_version_has_stored_comes_back_except_a_field_of_another_type()
    {
        Check(Read(Known));
        Check(new PublicUserState { BadgeProductId = "a", BadgeTime = DateTimeOffset.UnixEpoch });

        static void Check<T>(T state)
            where T : class, new()
        {
            var newer = JObject.Parse(Json.Write(state));
            // Listed before the "new" fields are added, so only fields that this version defines
            // get another type. The copy is also needed because the loops below change the tree.
            var fields = newer.Descendants().OfType<JProperty>().ToList();
            foreach (var record in newer.DescendantsAndSelf().OfType<JObject>().ToList())
            {
                record["new"] = 8;
            }
            foreach (var field in fields)
            {
                var before = field.Value;
                foreach (var other in new JToken[] { "text", new JArray(8, "text"), new JObject { ["a"] = new JObject { ["b"] = 8 } } })
                {
                    field.Value = other;
                    var server = new UserStateResponse { userStateData = newer.ToString() }.GetUserState<T>();
                    var merged = JObject.Parse(Json.Write(StateMerge.Merge(null, new T(), server)));
                    // The mistyped field is the one permitted loss. Putting it back before
                    // comparing means that any other difference fails, including a lost sibling or
                    // a lost "new" field.
                    merged.SelectToken(field.Parent!.Path)![field.Name] = other;
                    Assert.True(JToken.DeepEquals(newer, merged), $"With {field.Path} as {other}, {newer} has become {merged}");
                }
                // Restored so that only one field at a time has the wrong type.
                field.Value = before;
            }
        }
    }

    [Fact]
    public void Of_two_badges_the_one_chosen_later_is_worn()
    {
        var known = new PublicUserState();
        var older = Json.Read<PublicUserState>("""{ "m_BadgeProductId": "older", "m_BadgeTime": "1970-01-01T00:00:00Z", "newer": 6 }""")!;
        var newer = new PublicUserState { BadgeProductId = "newer", BadgeTime = DateTimeOffset.UnixEpoch.AddDays(1) };

        // Merged in both directions, so that neither side can win by its position. The unknown
        // field of the losing badge must still be kept.
        Assert.Equal("newer", StateMerge.Merge(known, older, newer).BadgeProductId);
        var merged = StateMerge.Merge(known, newer, older);
        Assert.Equal("newer", merged.BadgeProductId);
        Assert.Contains("\"newer\":6", Json.Write(merged));
    }

    /// <summary>Finds new fields whose type has no rule for merging yet.</summary>
    [Fact]
    public void Every_field_of_the_state_says_by_its_type_how_it_merges()
    {
        Check(typeof(PrivateUserState));
        Check(typeof(PublicUserState));

        // Follows the type down to values that merge as a whole: comparable ones, such as numbers,
        // strings, enums and dates, and the two kinds of set. Anything else must be a list or a
        // JSON object, whose item or field types are checked in turn.
        static void Check(Type type)
        {
            type = Nullable.GetUnderlyingType(type) ?? type;
            if (typeof(IComparable).IsAssignableFrom(type) || type == typeof(HashSet<string>) || type == typeof(HashSet<long>))
            {
                return;
            }
            if (typeof(IList).IsAssignableFrom(type))
            {
                var item = type.GetElementType() ?? type.GetGenericArguments()[0];
                // Items of two lists can be paired only by a key. Arrays are exempt, as their
                // items have fixed positions.
                Assert.True(type.IsArray || typeof(IKeyed).IsAssignableFrom(item), $"What finds a {item.Name} in a list?");
                Check(item);
                return;
            }
            var fields = Assert.IsType<JsonObjectContract>(Json.Serializer.ContractResolver.ResolveContract(type));
            Assert.True(fields.ExtensionDataSetter is not null, $"{type.Name} deletes the fields of newer versions, because it isn't a GrowingUserState");
            foreach (var field in fields.Properties.Where(field => field is { Readable: true, Ignored: false }))
            {
                Assert.True(field.Writable, $"{type.Name}.{field.PropertyName} can't take over a merged value");
                Check(field.PropertyType!);
            }
        }
    }

    private static PrivateUserState Read(string text) => Json.Read<PrivateUserState>(text)!;
}
