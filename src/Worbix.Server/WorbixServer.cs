using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Worbix.Services;
using Worbix.Server.Hosting;
using Worbix.Server.Matches;
using Worbix.Server.Players;
using Worbix.Server.Shop;
using Worbix.Server.Storage;
using Worbix.Wire;
using RequestAddFriend = Worbix.Services.RequestAddFriend;
using RequestFindFriend = Worbix.Services.RequestFindFriend;
using RequestRemoveFriend = Worbix.Services.RequestRemoveFriend;

namespace Worbix.Server;

/// <summary>The game server, running inside this process.</summary>
public sealed class WorbixServer : IAsyncDisposable
{
    private readonly WebApplication _web;
    private readonly Database _database;

    private WorbixServer(WebApplication web, Database database)
    {
        _web = web;
        _database = database;
    }

    /// <summary>What clients put before the path of a request.</summary>
    public string Address => $"{_web.Urls.Single()}/api/";

    public static async Task<WorbixServer> StartAsync(WorbixServerOptions options)
    {
        var database = new Database(Path.Combine(Directory.CreateDirectory(options.DataFolder).FullName, "worbix.db"));
        var handler = new RequestHandler(options.Deployment, database, options.Log);
        MapEndpoints(handler, database, options.Clock);

        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.WebHost.UseUrls(options.Url).UseKestrelCore().ConfigureKestrel(kestrel => kestrel.AddServerHeader = false);

        var web = builder.Build();
        web.Run(handler.AnswerAsync);
        await web.StartAsync();
        return new WorbixServer(web, database);
    }

    public async ValueTask DisposeAsync()
    {
        await _web.DisposeAsync();
        _database.Dispose();
    }

    private static void MapEndpoints(RequestHandler handler, Database database, TimeProvider clock)
    {
        var assets = Path.Combine(AppContext.BaseDirectory, "assets");
        var settings = new GameSettings(Path.Combine(assets, "Server", "settings.json"), database);
        var catalogue = new Catalogue(Path.Combine(assets, "Server", "products.json"));

        var progress = new Progress(database, settings);
        var records = new PlayerRecords(database, progress);
        var wallets = new Wallets(database);
        var purchases = new Purchases(database, catalogue, wallets, records);
        var profiles = new Profiles(database, records);
        var logins = new Logins(database, profiles, records, wallets);
        var friends = new Friends(database, records);
        var states = new UserStates(database);
        var privacy = new Privacy(database);
        var events = new Events(database);

        var boards = new Boards(assets);
        var bots = new Bots(database);
        var ratings = new Ratings(database);
        var gameRecords = new GameRecords(database, boards, records);
        var matchmaking = new Matchmaking(database, clock, boards, bots, ratings, gameRecords, records);
        var rounds = new Rounds(database, clock, boards, gameRecords, ratings);
        var games = new Games(database, clock, gameRecords, matchmaking, rounds, boards, progress, records, wallets);
        var statistics = new Statistics(database, ratings, records);

        handler.MapOpen<RequestIdentify>("user/identify", logins.Identify);
        handler.MapOpen<RequestRegister>("user/register", logins.Register);
        handler.MapOpen<RequestAutoRegister>("user/autoRegister", logins.RegisterAutomatically);
        handler.MapOpen<RequestLogin>("user/login", logins.Login);
        handler.MapOpen<RequestResetPassword>("user/resetPassword", logins.ResetPassword);

        handler.Map<RequestUpdateUserDict>("user/updateUser", profiles.Update);
        handler.Map<RequestUpdateUsername>("user/updateUsername", profiles.UpdateTagName);
        handler.Map<RequestReadUsers>("user/readUsers", friends.ReadUsers);
        handler.Map<RequestFriendList>("user/friends", friends.List);
        handler.Map<RequestFindFriend>("user/findFriend", friends.Find);
        handler.Map<RequestAddFriend>("user/addFriend", friends.Add);
        handler.Map<RequestRemoveFriend>("user/removeFriend", friends.Remove);
        handler.Map<RequestBlockUser>("user/blockUser", friends.Block);
        handler.Map<RequestUnblockUser>("user/unblockUser", friends.Unblock);

        handler.Map<RequestReadUserState2>("userstate/readUserState2", states.Read);
        handler.Map<RequestWriteUserState2>("userstate/writeUserState2", states.Write);

        handler.Map<RemoteSettingsRequest>("game/clavor/settings", settings.Read);
        handler.Map<RequestSettings>("game/common/settings", settings.Read);
        handler.Map<RequestRegisterBatchedCustomEvent>("game/common/registerCustomEventBatch", events.Register);
        handler.Map<HappeningsRequests.ListHappeningsRequest>(
            "happenings/list", (player, request) => new HappeningsResponses { instances = [] });

        handler.Map<RequestRefreshCache>("game/clavor/refreshCache", games.Refresh);
        handler.Map<RequestReadGame>("game/clavor/readGame", games.Read);
        handler.Map<RequestPlayRound>("game/worbix/playRound", games.PlayRound);
        handler.Map<RequestCreateGame>("game/clavor/createGame", matchmaking.Create);
        handler.Map<RequestAcceptGame>("game/clavor/acceptGame", matchmaking.Accept);
        handler.Map<RequestDeclineGame>("game/clavor/declineGame", matchmaking.Decline);
        handler.Map<RequestResignGame>("game/clavor/resignGame", games.Resign);
        handler.Map<RequestSendChatMessage>("game/clavor/sendChatMessage", games.SendMessage);
        handler.Map<RequestMarkChatRead>("game/clavor/markChatRead", games.MarkMessagesRead);
        handler.Map<RequestPracticeBoard>("game/clavor/practiceBoard", games.DrawPracticeBoard);
        handler.Map<RequestUpdateExperience>("game/clavor/addXp", games.AddExperience);
        handler.Map<RequestReadAllPlayerStats>("game/clavor/readAllPlayerStats", statistics.ReadAll);
        handler.Map<RequestReadPlayerStats>("game/clavor/readPlayerStats", statistics.Read);
        handler.Map<RequestOpponentStatsList>("game/clavor/listOpponentStats", statistics.ReadOpponents);
        handler.Map<RequestGlobalRankings>("game/clavor/listRankings", statistics.ReadTop);

        handler.Map<RequestCommerceDetails>("commerce/readDetails", catalogue.Read);
        handler.Map<RequestGetBalance>("commerce/getBalance", wallets.Read);
        handler.Map<RequestGetMultipleBalances>("commerce/getMultipleBalances", wallets.Read);
        handler.Map<RequestPurchase2>("commerce/purchase2", purchases.Buy);
        handler.Map<RequestPurchaseAndConsumeBundleProduct>("commerce/purchaseAndConsumeBundleProduct", purchases.BuyAndOpenBundle);

        handler.Map<GetPrivacyRequestStatusRequest>("privacy/getPrivacyRequestStatus", privacy.ReadStatus);
        handler.Map<AcceptTermsRequest>("privacy/acceptTermsOfService", privacy.AcceptTerms);
        handler.Map<RequestDataDumpRequest>("privacy/requestDataDump", privacy.RequestData);
        handler.Map<RequestDataRemovalRequest>("privacy/requestDataRemoval", privacy.RequestRemoval);
        handler.Map<CancelDataRemovalRequest>("privacy/cancelDataRemoval", privacy.CancelRemoval);
        privacy.RemoveForgotten();
        bots.Enrol(Path.Combine(assets, "Server", "bots.json"));
    }
}
