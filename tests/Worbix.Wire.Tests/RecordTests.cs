/*
 * Checks the helpers on the wire records: defaults for absent fields, lookups in the catalogue,
 * typed settings, cache identifiers and equality. The tests build records directly or read them
 * from short JSON with Tessary.DeserializeResponse, then assert on what the helpers return. The
 * nested Cache takes the place of a real one and notes the order in which rooms reach it.
 */
namespace Worbix.Wire.Tests;

public sealed class RecordTests
{
    [Fact]
    public void Users()
    {
        Assert.Equal("#0000", new User().GetTag());
        Assert.Equal("#1234", new User { userNameDigitTag = "1234" }.GetTag());
        Assert.Equal("abc", new User { username = "a\r\nb\nc" }.usernameStripped);
        Assert.Equal(42L, new User { userId = 42 }.CacheIdentifier);
        // The identifier is computed from userId, so writing it as well would send the same value
        // twice.
        Assert.DoesNotContain("CacheIdentifier", Json.Write(new User()));
        Assert.Equal(3, new User { publicClientReadState = """{"count":3}""" }.GetPublicClientReadState<Item>().count);
        // Both an absent state and JSON of the wrong shape give an Item with count 0, so callers
        // need no null check and no catch.
        Assert.Equal(0, new User().GetPublicClientReadState<Item>().count);
        Assert.Equal(0, new User { publicClientReadState = "[]" }.GetPublicClientReadState<Item>().count);
    }

    [Fact]
    public void Offers_and_products_are_found_in_the_catalogue()
    {
        // The second product's foreignId equals the first one's name, and a search for "hint" must
        // still return the first. A lone string in productNames and a lone object in bundleEntries
        // must be accepted in place of lists.
        var catalogue = Tessary.DeserializeResponse<CommerceDetails>("""
            {
              "products": [
                { "name": "hint", "foreignId": "store.hint" },
                { "name": "other", "foreignId": "hint" },
                { "name": "pack", "bundleConfig": { "bundleEntries": { "productName": "hint", "amount": 2 } } }
              ],
              "offers": [
                { "campaignKey": "spring:2", "productNames": "hint", "offerEnds": 5000, "limitedSupply": -1 },
                { "campaignKey": "summer", "productNames": ["hint", "other"], "offerEnds": 1000 },
                { "campaignKey": "", "offerEnds": -1 }
              ]
            }
            """)!;
        var hint = catalogue.GetProduct("hint")!;

        Assert.Equal("store.hint", hint.foreignId);
        Assert.Same(hint, catalogue.GetProduct("store.hint"));
        Assert.True(catalogue.HasBundleForProduct(hint));
        Assert.False(catalogue.HasBundleForProduct(catalogue.GetProduct("other")!));
        // Both named offers contain the hint. The one returned is spring, and CampaignName cuts
        // the version off its key: "spring:2" becomes "spring".
        Assert.Equal("spring", catalogue.GetOfferForProduct(hint)!.CampaignName);
        Assert.Equal("summer", catalogue.GetOfferWithCampainKey("summer")!.GetCampaignKeyNoVersion());
        Assert.Null(catalogue.offers![2].CampaignName);
        // offerEnds counts milliseconds from the Unix epoch, so the largest value, 5000, is five
        // seconds after it, given in local time. The value -1 is no date: a catalogue with that
        // alone gives null.
        Assert.Equal(DateTime.UnixEpoch.AddSeconds(5).ToLocalTime(), catalogue.GetFurthestOfferEndDate());

        Assert.Null(new CommerceDetails { offers = [new() { offerEnds = -1 }] }.GetFurthestOfferEndDate());
        Assert.Null(new CommerceDetails().GetProduct("hint"));
        Assert.False(new CommerceDetails().HasOfferForProduct(hint));
    }

    [Fact]
    public void Settings_are_read_as_their_type()
    {
        var settings = Tessary.DeserializeResponse<Settings>("""{"properties":{"key":"a","value":" TRUE "}}""")!;

        // Spaces and case around the value are ignored, but keys are compared with their case, so
        // "A" does not find "a".
        Assert.True(settings.GetProperty("a")!.ToBool());
        Assert.Null(settings.GetProperty("A"));
        Assert.False(new SettingProperty().ToBool());
        // A missing value counts as false, but one that is present has to spell a Boolean; a
        // number is refused rather than interpreted.
        Assert.Throws<FormatException>(() => new SettingProperty { value = "1" }.ToBool());
        Assert.Equal<int>([1, 2], new SettingProperty { value = "[1,2]" }.GetValue<List<int>>()!);
        Assert.Equal(0, new SettingProperty().GetValue<int>());
    }

    [Fact]
    public void A_room_refresh_stores_every_room_on_its_own()
    {
        // Room B says CACHE_OK, so the cache answers with its own copy. The last received
        // invitation has no room at all.
        var refresh = new MultiplayerRefreshResponse
        {
            rooms = [new() { id = "A" }, new() { id = "B", status = "CACHE_OK" }],
            sentInvites = [new() { room = new() { id = "C" } }],
            receivedInvites = [new() { room = new() { id = "D" } }, new()],
        };
        var cache = new Cache();

        refresh.ExtraCache(cache);

        // Received invitations are stored before sent ones, whereas GetAllRooms lists the sent
        // ones first. "B held" shows that ExtraCache puts what the cache returns back into the
        // answer. The missing room is not stored but stays in the list as null.
        Assert.Equal(["A", "B", "D", "C"], cache.Stored);
        Assert.Equal(["A", "B held", "C", "D", null], refresh.GetAllRooms().Select(room => room?.id));
        Assert.Empty(new MultiplayerRefreshResponse().GetAllRooms());
    }

    [Fact]
    public void Room_participants_are_equal_whenever_they_were_told()
    {
        var metadata = new List<KeyValue>();
        var participant = new MultiplayerRoomParticipant { userId = 1, username = "a", metadata = metadata, timestamp = 1 };
        var later = new MultiplayerRoomParticipant { userId = 1, username = "a", metadata = metadata, timestamp = 2 };

        Assert.Equal(participant, later);
        Assert.Equal(participant.GetHashCode(), later.GetHashCode());
        // The timestamp does not take part in equality. The list does, by reference: the new one
        // is as empty as the shared one, and yet the participants now differ.
        later.metadata = [];
        Assert.NotEqual(participant, later);
    }

    /// <summary>
    /// The two kinds of request share their texts but not their states: PROCESSED means something
    /// for a dump, while a removal reads it as None. Other text and null give None for both.
    /// </summary>
    [Theory]
    [InlineData("PENDING", DataRequestState.Pending, DataRequestState.Pending)]
    [InlineData("PROCESSED", DataRequestState.Processed, DataRequestState.None)]
    [InlineData("ready", DataRequestState.None, DataRequestState.None)]
    [InlineData(null, DataRequestState.None, DataRequestState.None)]
    public void Privacy_states(string? state, DataRequestState dump, DataRequestState removal)
    {
        Assert.Equal(dump, new DataDumpRequestStatus { state = state }.GetState());
        Assert.Equal(removal, new DataRemovalRequestStatus { state = state }.GetState());
    }

    [Fact]
    public void Clans()
    {
        // moderators is a bare number where the record has a list, and the entry in
        // nonMemberActionList is JSON inside a string, which getNonMemberRequests has to parse a
        // second time.
        var answer = Tessary.DeserializeResponse<ClanResult>("""
            {"clan":{"clanId":7,"moderators":5,"nonMemberActionList":["{\"join\":3}"]}}
            """)!;

        // A cacheKey takes precedence; without it, the identifier is "clan_" followed by the id,
        // or by nothing if there is no clan.
        Assert.Equal("clan_7", answer.CacheIdentifier);
        Assert.Equal("clan_", new ClanResult().CacheIdentifier);
        Assert.Equal("key", new ClanResult { cacheKey = "key" }.CacheIdentifier);
        Assert.Equal([5], answer.clan!.Moderators);
        // The answer has no chat, but the record still supplies one with an empty list of
        // messages.
        Assert.Empty(answer.clan.Chat!.Messages!);
        Assert.Equal(3L, Assert.Single(answer.getNonMemberRequests()).request["join"]);
        Assert.Contains("\"cacheKey\":\"key\"", Json.Write(new ClanRequests.RefreshClan(new ClanId(7), "key", "1")));
    }

    /// <summary>
    /// Notes identifiers in the order of the calls and answers a CACHE_OK room with a recognisable
    /// substitute.
    /// </summary>
    private sealed class Cache : IResponseCache
    {
        public List<string?> Stored { get; } = [];

        public T? DoCache<T>(T cachedResponse)
            where T : CachedResponse
        {
            // An identifier that is not a string, such as a user's number, would be noted as null.
            Stored.Add(cachedResponse.CacheIdentifier as string);
            // The way through object lets the compiler accept the cast to T. It succeeds at run
            // time when T is MultiplayerRoom or one of its bases, so this cache suits rooms, not
            // other answers that say CACHE_OK.
            return cachedResponse.IsCacheOk()
                ? (T)(object)new MultiplayerRoom { id = $"{cachedResponse.CacheIdentifier} held" }
                : cachedResponse;
        }
    }
}
