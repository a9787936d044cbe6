/*
 * Checks what the server does with requests that come late, twice or for more than a player owns.
 * Changes carry the time at which they were made, which decides between them instead of their
 * arrival. Repeated requests carry the same requestId, so that the first result stands. Each test
 * reads the outcome from a later answer or from the repeated one.
 */
namespace Worbix.Server.Tests;

public class DoneRequestsTests
{
    /// <summary>Of two changes that were made offline, the later one must stay, even if it arrives first.</summary>
    [Theory]
    [InlineData(200, 100, 300, "later")]
    [InlineData(100, 200, 300, "earlier")]

    // The first change is dated a quarter of an hour ahead. So its date comes from a fast clock, and doesn't count.
    [InlineData(900_000, 200, 300, "earlier")]

    // Somebody has recorded an old change, and sends it again.
    [InlineData(-100, -200, -200, "later")]
    public async Task The_latest_change_stands(long firstMade, long secondMade, long secondSent, string expected)
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        var start = Utils.GetEpochTimestamp();

        // The names tell when a change was made in the normal case, not when it arrives. In the
        // first case, "later" is made at 200 ms and arrives first. "earlier" is made at 100 ms,
        // arrives at 300 ms, and must not replace it.
        await client.SendAsync(Rename("later", firstMade), time: start + firstMade);
        var user = await client.SendAsync(Rename("earlier", secondMade), time: start + secondSent);

        Assert.Equal(expected, user.username);

        // The same times now apply to a cancellation and a request for data removal. The removal
        // stands in just those cases in which the second name did.
        await client.SendAsync(new CancelDataRemovalRequest { requestTime = start + firstMade }, time: start + firstMade);
        var removal = new RequestDataRemovalRequest { requestTime = start + secondMade };
        Assert.Equal(expected == "earlier", (await client.SendAsync(removal, time: start + secondSent)).dataRemovalStatus is not null);

        RequestUpdateUserDict Rename(string name, long made) => new() { user = new() { ["username"] = name }, requestTime = start + made };
    }

    [Fact]
    public async Task A_bundle_that_is_opened_twice_gives_the_same_once()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        await client.SendAsync(Buy("AddOneCoin", 30));
        await client.SendAsync(Buy("ChipsSurprise", 2));

        var open = new RequestConsumeBundleProduct { productName = "ChipsSurprise", requestId = "open" };
        var first = await client.SendAsync(open);
        // After the restart, the server can know the request only from its file.
        await server.RestartAsync();
        var second = await client.SendAsync(open);

        // The balance equals the first award. A second opening would have added another one to it.
        Assert.Equal(first.awardedProducts!.Single().count, second.newBalances!.Single().amount);
        Assert.Equal(first.awardedProducts!.Single().product!.name, second.awardedProducts!.Single().product!.name);
        // Two were bought, and one opening leaves one.
        Assert.Equal(("ChipsSurprise", 1), (second.newInventory!.Single().name, second.newInventory!.Single().count));
    }

    [Fact]
    public async Task Only_what_is_owned_is_used_up()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        await client.SendAsync(Buy("AddOneCoin", 30));
        await client.SendAsync(Buy("ChipsSurprise", 2));

        await client.SendRefusedAsync(new RequestConsumeProduct { productName = "ChipsSurprise", numberOfProducts = 3 });
        // If the server simply subtracted the number, -1 would give the player a third bundle.
        await client.SendRefusedAsync(new RequestConsumeProduct { productName = "ChipsSurprise", numberOfProducts = -1 });
        // The entries of a batch are judged one by one: the two owned bundles are used up,
        // although the other product is refused and listed.
        var answer = await client.SendAsync(new RequestConsumeProductBatch
        {
            commerceRequests =
            [
                new() { productName = "ChipsSurprise", numberOfProducts = 2 }, new() { productName = "WidgetWordCount", numberOfProducts = 1 },
            ],
        });

        Assert.Equal(["WidgetWordCount"], answer.unsuccessfulCommerceRequests!);
        Assert.Empty(answer.newInventory!);
        // The purchase stays in the history, even though nothing of it is left.
        Assert.Contains(
            (await client.SendAsync(new RequestPurchaseHistory())).HistoricPurchases!, purchase => purchase.ProductName == "ChipsSurprise");
    }

    [Fact]
    public async Task What_comes_again_is_done_once()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);

        var game = (await SendTwiceAsync(new RequestCreateGame { game = new Game { player2User = new WorbixUser { userId = 1 } } })).id;
        Assert.Single((await client.SendAsync(new RequestRefreshCache())).cacheableGameList![2].games!);
        var talk = await SendTwiceAsync(new RequestSendChatMessage { game = new Game { id = game, chatMessage = "Hello" } });
        Assert.Single(talk.chatConversation!.messages!);
        await SendTwiceAsync(new RequestUpdateExperience { xpGained = 20 });
        var self = await client.SendAsync(new Worbix.Wire.Games.RequestFindFriend { user = new WorbixUser { username = client.User!.username } });
        // The experience was sent twice, so 40 would mean that it counted twice.
        Assert.Equal(20, self.userProgress!.userExperience);

        // Gives the request an id of its own, and returns the second answer. So the checks above
        // also cover what a repeated request is told.
        async Task<T> SendTwiceAsync<T>(Request<T> request)
            where T : Response
        {
            request.requestId = Guid.NewGuid().ToString();
            await client.SendAsync(request);
            return await client.SendAsync(request);
        }
    }

    private static RequestPurchase2 Buy(string product, int count) =>
        new() { product = new CommerceProduct { name = product }, numberOfProducts = count, currency = "1" };
}
