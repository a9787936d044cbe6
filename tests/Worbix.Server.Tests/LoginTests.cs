/*
 * Follows accounts from registration through login, renaming and reading back, and checks which
 * names, passwords, keys and tokens open which account. Each test starts its own server, registers
 * clients there and compares user numbers to see whose account a request has reached. A login
 * replaces the client's User, so the tests keep the earlier record or its number when they need to
 * compare. Two tests move the clock eight days ahead to see that a device still gets in with its
 * key.
 */
namespace Worbix.Server.Tests;

public class LoginTests
{
    [Fact]
    public async Task Guest_comes_back_after_restart_as_the_same_player()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        // Kept because the login below puts a new record into client.User. The number must stay
        // the same, while the session must change.
        var guest = client.User!;
        Assert.Equal("Guest", guest.userNameForTag);
        Assert.Equal(4, guest.userNameDigitTag!.Length);

        // What the server held just in memory is gone after this, so the account and its session
        // must come from storage.
        await server.RestartAsync();

        // The old session is still valid, and the player can log in with the registered password.
        await client.SendAsync(new RequestReadUsers { userIds = [] });
        await client.LoginAsync(new SessionUser { username = guest.username, password = "5ec2e7" });
        Assert.Equal(guest.userId, client.User!.userId);
        Assert.NotEqual(guest.session, client.User.session);

        // The answer to the password was a key for this device.
        Assert.NotEqual("5ec2e7", client.User.password);
        // The client now holds the key instead of the password, and the key has to work after
        // eight days as well.
        server.Clock.Ahead += TimeSpan.FromDays(8);
        await client.LoginAsync(client.User);
    }

    [Fact]
    public async Task Device_needs_no_password_once_its_player_is_identified()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server, "anna");
        var stranger = new TestClient(server, "another device");
        // A device without an account gets an empty list and not an error.
        Assert.Empty((await stranger.SendAsync(new RequestIdentify())).users!);

        var identified = (await client.SendAsync(new RequestIdentify { walletCurrencies = [1, 8] })).users!.Single();
        Assert.Equal([1, 8], identified.wallets!.Select(wallet => wallet.currency));
        await client.LoginAsync(identified.user!);
        server.Clock.Ahead += TimeSpan.FromDays(8);
        // The same key logs in a second time, eight days later, so using it once doesn't use it
        // up.
        await client.LoginAsync(identified.user!);
        Assert.Equal("anna", client.User!.username);

        // An unknown name and a wrong password have different errors. A missing password counts as
        // a wrong one.
        foreach (var (username, password, error) in new[]
        {
            ("anne", "5ec2e7", "unknown username"), ("anna", "5ec2e8", "wrong password"), ("anna", null, "wrong password"),
        })
        {
            var refused = await stranger.SendRefusedAsync(
                new RequestLogin { user = new SessionUser { username = username, password = password } });
            Assert.Equal(error, refused.ServerMessage);
        }
    }

    /// <summary>
    /// The first name is registered, the second is what somebody types. "Işıl" needs "I" to match
    /// "ı", while "FELIX" needs it to match "i", so lowering letters by the rules of a single
    /// language isn't enough. The Greek pair also loses its accent in capitals and ends in a
    /// different form of sigma.
    /// </summary>
    [Theory]
    [InlineData("Anna", "ANNA")]
    [InlineData("İpek", "ipek")]
    [InlineData("Işıl", "ışıl")]
    [InlineData("Özlem", "özlem")]
    [InlineData("Иван", "иван")]
    [InlineData("Νίκος", "ΝΙΚΟΣ")]
    // A bot is named Felix. It must give up this name when a player chooses it, even in small letters.
    [InlineData("felix", "FELIX")]
    public async Task Names_are_known_without_their_capitals(string name, string typed)
    {
        await using var server = await TestServer.StartAsync();
        var player = await TestClient.RegisterAsync(server, name);
        await player.SendAsync(new RequestCreateTeam { team = new Team { name = $"Team {name}", privacy = 1 } });
        var other = await TestClient.RegisterAsync(server, "Bert");
        var found = await other.SendAsync(new Worbix.Wire.Games.RequestFindFriend { user = new WorbixUser { username = typed } });
        // The player is found by the typed spelling but keeps the one that was registered.
        Assert.Equal(name, found.username);
        // The team is named "Team Anna", for example, and "ANNA" finds it, so a part of the name
        // is enough.
        Assert.Single((await other.SendAsync(new RequestFindTeam { teamName = typed })).teams!);

        // Whoever is found by a spelling also blocks it for others. Otherwise, two players could
        // answer to one name.
        var sameName = await other.SendRefusedAsync(new RequestUpdateUserDict { user = new() { ["username"] = typed } });
        Assert.Equal("user already exists", sameName.ServerMessage);
        await other.SendRefusedAsync(new RequestCreateTeam { team = new Team { name = $"team {typed}", privacy = 1 } });

        // This client belonged to Bert until now. The number shows that the typed name, and not
        // the device, decided which account was opened.
        await other.LoginAsync(new SessionUser { username = typed, password = "5ec2e7" });
        Assert.Equal(player.User!.userId, other.User!.userId);
    }

    [Fact]
    public async Task Names_are_known_without_their_accents_unless_that_fits_several()
    {
        await using var server = await TestServer.StartAsync();
        var first = await TestClient.RegisterAsync(server, "Bjørn José");
        // While a single player fits, the name may be typed without its accents.
        Assert.Equal(first.User!.userId, (await first.SendAsync(LookFor("bjorn jose"))).userId);

        // A name that differs just in its accents can still be registered. From then on, the exact
        // spelling finds its player, and "bjorn jose" is refused because it fits both.
        var second = await TestClient.RegisterAsync(server, "Björn José");
        Assert.Equal(second.User!.userId, (await first.SendAsync(LookFor("björn josé"))).userId);
        await first.SendRefusedAsync(LookFor("bjorn jose"));

        // The name contains an invisible non-joiner that many people leave out when typing.
        var third = await TestClient.RegisterAsync(server, "علی\u200Cرضا");
        Assert.Equal(third.User!.userId, (await first.SendAsync(LookFor("علیرضا"))).userId);

        static Worbix.Wire.Games.RequestFindFriend LookFor(string name) => new() { user = new WorbixUser { username = name } };
    }

    [Fact]
    public async Task Automatic_account_logs_in_with_what_it_was_given()
    {
        await using var server = await TestServer.StartAsync();
        var client = new TestClient(server, "device");
        // The request names nobody. The answer brings both the name and what is needed to log in,
        // so it is passed on below as it is.
        var account = await client.SendAsync(new RequestAutoRegister { user = new SessionUser(), acceptedTerms = true });
        Assert.StartsWith("auto", account.username);

        await client.LoginAsync(account);
        Assert.Equal(account.userId, client.User!.userId);
    }

    [Fact]
    public async Task Registration_that_comes_twice_makes_one_account()
    {
        await using var server = await TestServer.StartAsync();
        var client = new TestClient(server, "device");
        var guest = new RequestRegister { user = new SessionUser { userNameForTag = "Guest", password = "1" } };
        var named = new RequestRegister { user = new SessionUser { username = "anna", password = "1" } };
        var ids = new List<long>();
        // Each request is repeated directly, as a device does when an answer got lost. The second
        // "anna" must get the first one's account and not hear that the name is taken.
        foreach (var request in new[] { guest, guest, named, named })
        {
            ids.Add((await client.SendAsync(request)).userId);
        }

        Assert.Equal(ids[0], ids[1]);
        Assert.NotEqual(ids[1], ids[2]);
        Assert.Equal(ids[2], ids[3]);
    }

    [Fact]
    public async Task Social_account_opens_the_one_player_it_belongs_to_and_only_with_its_token()
    {
        await using var server = await TestServer.StartAsync();
        var token = LocalSocialAccount.CreateToken();
        // The id is computed from the token, so the two belong together. "guess" and null don't
        // prove this id.
        var id = LocalSocialAccount.GetUserId(token);
        var anna = await TestClient.RegisterAsync(server, "anna");
        var bert = await TestClient.RegisterAsync(server, "bert");

        // The token is genuine, but no player is bound to it yet, so the error is about the name
        // and not the password.
        Assert.Equal("unknown username", (await anna.SendRefusedAsync(Login(token))).ServerMessage);
        Assert.Equal("wrong password", (await anna.SendRefusedAsync(Bind(null))).ServerMessage);
        await anna.SendAsync(Bind(token));
        // Bert has the right token, too, but the social account already belongs to Anna and isn't
        // moved.
        Assert.Equal("user already exists", (await bert.SendRefusedAsync(Bind(token))).ServerMessage);
        Assert.Equal("wrong password", (await bert.SendRefusedAsync(Login("guess"))).ServerMessage);
        // Sent from Bert's client, the token still opens Anna's account.
        Assert.Equal(anna.User!.userId, (await bert.SendAsync(Login(token))).userId);

        RequestUpdateUserDict Bind(string? proof) => new() { user = new() { ["facebookId"] = id, ["facebookAccessToken"] = proof } };
        RequestFacebookLogin Login(string proof) => new() { user = new SessionUser { facebookId = id, facebookAccessToken = proof } };
    }

    [Fact]
    public async Task Taken_names_and_addresses_are_refused()
    {
        await using var server = await TestServer.StartAsync();
        // A name of the greatest length leaves no room for an addition, so suggestions can't be
        // made by just appending something to it.
        var longest = "anna".PadRight(User.LongestName, 'a');
        var anna = await TestClient.RegisterAsync(server, longest);
        var guest = await TestClient.RegisterAsync(server);
        await anna.SendAsync(Change("email", "anna@example.org"));

        var taken = await guest.SendRefusedAsync(Change("username", longest.ToUpperInvariant()));
        Assert.Equal("user already exists", taken.ServerMessage);
        // The refusal carries its suggestions as a JSON list in the description. There must be
        // three different ones.
        var suggestions = Json.Read<List<string>>(taken.ServerDescription!)!;
        Assert.Equal(3, suggestions.Distinct().Count());
        // Taking a suggestion proves that it is free and also valid as a name.
        Assert.Equal(suggestions[2], (await guest.SendAsync(Change("username", suggestions[2]))).username);

        // Addresses are compared without their capitals, just like names.
        Assert.Equal("email already registered", (await guest.SendRefusedAsync(Change("email", "ANNA@example.org"))).ServerMessage);
        Assert.Equal("email has an invalid format", (await guest.SendRefusedAsync(Change("email", "anna"))).ServerMessage);

        static RequestUpdateUserDict Change(string key, object value) => new() { user = new() { [key] = value } };
    }

    [Fact]
    public async Task Own_record_is_complete_and_others_hide_what_is_private()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server, "anna");
        var bert = await TestClient.RegisterAsync(server, "bert");
        await anna.SendAsync(new RequestUpdateUserDict { user = new() { ["email"] = "anna@example.org", ["avatarId"] = 7, ["password"] = "new" } });
        await anna.SendAsync(new RequestWriteUserState2("public_client_read_write_type", new { badge = "gold" }));
        await anna.SendAsync(new RequestWriteUserState2("private_client_only_read_write_type", new { secret = "diary" }));

        // The answer to blocking somebody is the player's own record, which is why it can be
        // checked for completeness here.
        var own = await anna.SendAsync(new RequestBlockUser { user = new User { userId = bert.User!.userId } });
        Assert.Equal(("anna@example.org", 7), (own.email, own.avatarId));
        Assert.Equal([bert.User.userId], own.blockedUsers!);
        Assert.NotNull(own.inventory);
        Assert.NotNull(own.tessaryTags);
        Assert.NotEmpty(own.abTests!);

        // Anna has just blocked Bert, but he can still find her and add her as a friend. What he
        // sees then is the view that others have of her.
        var found = await bert.SendAsync(new Worbix.Wire.Games.RequestFindFriend { user = new WorbixUser { username = "anna" } });
        await bert.SendAsync(new Worbix.Wire.Games.RequestAddFriend { user = new WorbixUser { userId = found.userId } });
        var friend = (await bert.SendAsync(new RequestFriendList())).users!.Single();
        Assert.Equal("""{"badge":"gold"}""", friend.publicClientReadWriteState);
        // Searching the whole written record catches the address in whichever field it might turn
        // up.
        Assert.DoesNotContain("example.org", Json.Write(friend));

        // The private state belongs to the account, so it is still there after a new password and
        // a new login. The null asks for it without writing anything.
        await anna.LoginAsync(new SessionUser { username = "anna", password = "new" });
        var state = await anna.SendAsync(new RequestReadUserState2("private_client_only_read_write_type", null));
        Assert.Equal("""{"secret":"diary"}""", state.userStateData);
    }
}
