/*
 * Checks the way of a message through Tessary: a request becomes a raw request, is signed, then
 * compressed and encrypted, and is read again with the same key and salt. Answers are made with
 * SerializeBody and read with DeserializeResponse, and both directions have limits on their size.
 * The encrypting tests share Key, taken from the current deployment settings. The last test stores
 * a raw request as JSON and restores it.
 */
using Newtonsoft.Json;

namespace Worbix.Wire.Tests;

public sealed class TessaryTests
{
    private static readonly byte[] Key = Encryption.StringToByteArray(DeploymentSettings.Current.SharedKey);

    [Fact]
    public void A_request_reaches_the_server_as_it_was_made_and_signed()
    {
        // The user name looks like a date. Json.NET by default turns such strings into dates,
        // which could change their text on the way, so it must arrive exactly as given.
        var raw = Tessary.CreateRawRequest(new RequestLogin
        {
            user = new SessionUser { username = "2024-05-01T10:00:00.000Z", blockedUsers = [7], useFacebookImage = true },
            deviceId = "device",
            version = "1.2",
        });
        // The ticket covers the session, so the session has to be set before SignRequest. Signing
        // in turn comes before SerializeRequest, or the encrypted body would lack the ticket.
        raw.session = "abc";
        raw.userId = 42;
        Tessary.SignRequest(raw);
        var sent = Tessary.SerializeRequest(raw, Key);

        var received = Tessary.DeserializeRequest<RequestLogin>(Key, sent.EncryptionSalt, sent.EncryptedBody)!;

        Assert.Equal("user/login", sent.URI);
        Assert.Equal("2024-05-01T10:00:00.000Z", received.user!.username);
        Assert.Equal([7], received.user.blockedUsers);
        Assert.Equal((42, "abc", "device", null), (received.userId, received.session, received.deviceId, received.tracks));
        // The ticket is the SHA-1 hash, in lower case, of the constant, the version, "login", the
        // session and the timestamp, joined without separators. The timestamp is taken from the
        // received request, as signing or creating it sets the value.
        Assert.Equal(
            Encryption.sha1($"{DeploymentSettings.Current.SigningConstant}1.2loginabc{received.timestamp}").ToLowerInvariant(),
            received.ticket);
    }

    [Fact]
    public void Answers_hold_the_games_own_records_wherever_they_occur_also_in_lists_sent_as_one_element()
    {
        // The transition is registered on the static Tessary: wherever a SessionUser is expected,
        // a GameUser is made instead.
        Tessary.AddTypeTransition<SessionUser, GameUser>();
        var salt = Encryption.SecuredRandom(16);
        // users is a single object and blockedUsers a bare 9 where the records have lists; reading
        // must wrap each in a list of one.
        var body = Tessary.SerializeBody(Key, salt, new
        {
            users = new { user = new { userId = 5, ranking = 3, blockedUsers = 9 }, wallets = new[] { new { amount = 10 } } },
        });

        var answer = Tessary.DeserializeResponse<IdentifyResponse>(Key, salt, body)!;

        var account = Assert.Single(answer.users!);
        var user = Assert.IsType<GameUser>(account.user);
        Assert.Equal((5, 3), (user.userId, user.ranking));
        Assert.Equal([9], user.blockedUsers);
        Assert.Empty(user.inventory!);
        Assert.Equal(10, Assert.Single(account.wallets!).amount);
        // The transition also applies when the record is the whole answer and not a part of it.
        Assert.Equal(3, Assert.IsType<GameUser>(Tessary.DeserializeResponse<SessionUser>("""{"ranking":3}""")).ranking);
    }

    [Fact]
    public void A_body_that_is_cut_off_too_long_or_under_another_key_is_refused()
    {
        var salt = Encryption.SecuredRandom(16);
        var body = Tessary.SerializeBody(Key, salt, new { token = "abc" });
        // The token alone is as long as a whole request may be, so the JSON around it exceeds the
        // limit. Compressed, the body is far smaller, which is why the length has to be checked
        // while unpacking.
        var bomb = Tessary.SerializeBody(Key, salt, new { token = new string('a', Tessary.MaxRequestLength) });

        Assert.Equal("abc", Read(body, Key).token);
        Assert.Throws<InvalidDataException>(() => Read(bomb, Key));
        // Answers have a limit of their own, exceeded here by one byte after unpacking.
        bomb = Encryption.Encrypt(Encryption.CompressWithGzip(new byte[Tessary.MaxAnswerLength + 1]), Key, salt);
        Assert.Throws<InvalidDataException>(() => Tessary.DeserializeResponseToString(Key, salt, bomb));
        Assert.ThrowsAny<Exception>(() => Read(body[..16], Key));
        Assert.ThrowsAny<Exception>(() => Read(body[..^1], Key));
        Assert.ThrowsAny<Exception>(() => Read(body, Encryption.SecuredRandom(32)));

        RequestReadUserWithAccountToken Read(byte[] data, byte[] key) =>
            Tessary.DeserializeRequest<RequestReadUserWithAccountToken>(key, salt, data)!;
    }

    /// <summary>Compressed, such an answer has only a few thousand bytes.</summary>
    [Fact]
    public void An_answer_with_too_many_records_is_refused()
    {
        // Exactly 10,000 records are still accepted, and one more is refused. Entries under the
        // name "unknown" must not get round the limit either.
        Assert.Equal(10_000, Tessary.DeserializeResponse<UserList>(Repeat("user", "{}", 10_000))!.user!.Count);
        Assert.ThrowsAny<JsonException>(() => Tessary.DeserializeResponse<UserList>(Repeat("user", "{}", 10_001)));
        Assert.ThrowsAny<JsonException>(() => Tessary.DeserializeResponse<UserList>(Repeat("unknown", "[]", 1_000_000)));

        // Two dollar signs make single braces literal: Repeat("user", "{}", 2) gives
        // {"user":[{},{}]}.
        static string Repeat(string list, string entry, int count) =>
            $$"""{"{{list}}":[{{string.Join(',', Enumerable.Repeat(entry, count))}}]}""";
    }

    [Fact]
    public void A_stored_request_comes_back_whole()
    {
        var raw = Tessary.CreateRawRequest(new RequestUpdateUserDict { user = new() { ["avatarId"] = 3 } });
        raw.session = "abc";

        var stored = Json.Read<RawRequest>(Json.Write(raw))!;

        Assert.Equal(typeof(RequestUpdateUserDict), stored.RequestType);
        // Persisted is compared with true rather than with the value in raw: a request read from
        // storage has to be marked as such.
        Assert.Equal((raw.Id, raw.URI, raw.QueueId, true, "abc"), (stored.Id, stored.URI, stored.QueueId, stored.Persisted, stored.session));
        Assert.Equal(3, (int)stored.RequestData["user"]!["avatarId"]!);
        // A stored name that does not belong to a request gives a null type without an exception,
        // so callers have to expect null.
        Assert.Null(Json.Read<RawRequest>("""{"RequestType":"System.Diagnostics.Process","Json":"{}"}""")!.RequestType);
    }

    private sealed class GameUser : SessionUser
    {
        public int ranking { get; set; }
    }
}
