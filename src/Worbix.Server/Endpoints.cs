using Worbix.Server.Hosting;
using Worbix.Server.Matches;
using Worbix.Server.Players;
using Worbix.Server.Shop;
using Worbix.Server.Storage;
using Worbix.Server.Teams;
using Worbix.Services;
using Worbix.Wire;
using RequestAddFriend = Worbix.Services.RequestAddFriend;
using RequestFindFriend = Worbix.Services.RequestFindFriend;
using RequestRemoveFriend = Worbix.Services.RequestRemoveFriend;

namespace Worbix.Server;

/// <summary>Says who answers which request.</summary>
internal static class Endpoints
{
    public static void Map(RequestHandler handler, Database database, TimeProvider clock)
    {
        var assets = Path.Combine(AppContext.BaseDirectory, "assets");
        var settings = new GameSettings(Path.Combine(assets, "Server", "settings.json"), database);
        var catalogue = new Catalogue(Path.Combine(assets, "Server", "products.json"));

        var presence = new Presence(clock);
        var progress = new Progress(database, settings);
        var players = new PlayerRecords(database, progress);
        var wallets = new Wallets(database);
        MapPlayers(handler, database, players, wallets, presence);

        var boards = new Boards(assets);
        var bots = new Bots(database);
        var ratings = new Ratings(database);
        var records = new GameRecords(database, clock, boards, players);
        var rounds = new Rounds(database, clock, boards, records, ratings);
        var matchmaking = new Matchmaking(database, clock, bots, ratings, records, players, presence);
        MapGames(handler, matchmaking, new Games(database, clock, records, matchmaking, rounds, boards, progress, players, wallets));
        var statistics = new Statistics(database, ratings, players);
        MapStatistics(handler, statistics);

        var teams = new TeamRecords(database, players, statistics);
        var leagues = new Leagues(database, clock, teams, wallets);
        var teamGames = new TeamGames(database, records, rounds, ratings, statistics, progress, wallets, teams, leagues);
        var memberships = new Memberships(database, clock, players, records, teams, leagues, teamGames);
        MapTeams(handler, memberships, leagues, teamGames);

        var achievements = new Achievements(Path.Combine(assets, "Server", "achievements.json"), database);
        handler.Map<RequestListAchievements>(achievements.List);
        handler.Map<RequestReportAchievement>(achievements.Report);

        MapShop(handler, catalogue, wallets, new Purchases(database, catalogue, wallets, players));

        handler.Map<RemoteSettingsRequest>(settings.Read);
        handler.Map<RequestSettings>(settings.Read);

        // Nothing is on yet, and no rooms are open.
        handler.Map<HappeningsRequests.ListHappeningsRequest>((player, request) => new HappeningsResponses { instances = [] });
        handler.Map<RequestMultiplayerRefresh>((player, request) =>
            new MultiplayerRefreshResponse { rooms = [], receivedInvites = [], sentInvites = [] });

        bots.Enrol(Path.Combine(assets, "Server", "bots.json"));
        memberships.EnrolBots(Path.Combine(assets, "Server", "teams.json"));
    }

    private static void MapPlayers(RequestHandler handler, Database database, PlayerRecords players, Wallets wallets, Presence presence)
    {
        var profiles = new Profiles(database, players);
        var logins = new Logins(database, profiles, players, wallets);
        handler.MapOpen<RequestIdentify>(logins.Identify);
        handler.MapOpen<RequestRegister>(logins.Register);
        handler.MapOpen<RequestAutoRegister>(logins.RegisterAutomatically);
        handler.MapOpen<RequestLogin>(logins.Login);
        handler.MapOpen<RequestResetPassword>(logins.ResetPassword);

        handler.Map<RequestUpdateUserDict>(profiles.Update);
        handler.Map<RequestUpdateUsername>(profiles.UpdateTagName);

        // This server sends no push messages and needs no address for them.
        handler.Map<RequestRegisterPushId>((player, request) => players.ReadOwn(player));
        handler.Map<RequestUnregisterPushId>((player, request) => players.ReadOwn(player));

        var friends = new Friends(database, players);
        handler.Map<RequestReadUsers>(friends.ReadUsers);
        handler.Map<RequestReadUser>(friends.ReadUser);
        handler.Map<RequestFriendList>(friends.List);
        handler.Map<RequestFindFriend>(friends.Find);
        handler.Map<RequestAddFriend>(friends.Add);
        handler.Map<RequestRemoveFriend>(friends.Remove);
        handler.Map<RequestBlockUser>(friends.Block);
        handler.Map<RequestUnblockUser>(friends.Unblock);
        handler.Map<RequestUpdateOnlinePresence>(presence.Update);

        var states = new UserStates(database);
        handler.Map<RequestReadUserState2>(states.Read);
        handler.Map<RequestWriteUserState2>(states.Write);

        var events = new Events(database);
        handler.Map<RequestRegisterBatchedCustomEvent>(events.Register);
        handler.Map<ReportUserRequest>(events.Report);

        var privacy = new Privacy(database);
        handler.Map<GetPrivacyRequestStatusRequest>(privacy.ReadStatus);
        handler.Map<AcceptTermsRequest>(privacy.AcceptTerms);
        handler.Map<RequestDataDumpRequest>(privacy.RequestData);
        handler.Map<RequestDataRemovalRequest>(privacy.RequestRemoval);
        handler.Map<CancelDataRemovalRequest>(privacy.CancelRemoval);
        privacy.RemoveForgotten();
    }

    private static void MapGames(RequestHandler handler, Matchmaking matchmaking, Games games)
    {
        handler.Map<RequestRefreshCache>(games.Refresh);
        handler.Map<RequestReadGame>(games.Read);
        handler.Map<RequestPlayRound>(games.PlayRound);
        handler.Map<RequestCreateGame>(matchmaking.Create);
        handler.Map<RequestAcceptGame>(matchmaking.Accept);
        handler.Map<RequestDeclineGame>(matchmaking.Decline);
        handler.Map<RequestResignGame>(games.Resign);
        handler.Map<RequestSendChatMessage>(games.SendMessage);
        handler.Map<RequestMarkChatRead>(games.MarkMessagesRead);
        handler.Map<RequestPracticeBoard>(games.DrawPracticeBoard);
        handler.Map<RequestUpdateExperience>(games.AddExperience);
    }

    private static void MapTeams(RequestHandler handler, Memberships memberships, Leagues leagues, TeamGames games)
    {
        handler.Map<RequestReadTeam>(memberships.Read);
        handler.Map<RequestRequestAvailableTeams>(memberships.List);
        handler.Map<RequestFindTeam>(memberships.Find);
        handler.Map<RequestCreateTeam>(memberships.Create);
        handler.Map<RequestUpdateTeam>(memberships.Update);
        handler.Map<RequestJoinTeam>(memberships.Join);
        handler.Map<RequestLeaveTeam>(memberships.Leave);
        handler.Map<RequestKickFromTeam>(memberships.Kick);
        handler.Map<RequestResignCaptain>(memberships.ChangeCaptain);
        handler.Map<RequestInviteUser>(memberships.Invite);
        handler.Map<RequestSendTeamChatMessage>(memberships.SendMessage);

        handler.Map<RequestReadTeamLeague>(leagues.Read);
        handler.Map<RequestClaimTeamLeaguePrice>(leagues.Claim);

        handler.Map<RequestRequestTeamGame>(games.Offer);
        handler.Map<RequestReadTeamGame>(games.Read);
        handler.Map<RequestAcceptTeamGame>(games.Accept);
        handler.Map<RequestPlayTeamplayRound>(games.PlayRound);
        handler.Map<RequestResignTeamPlayGame>(games.Resign);
    }

    private static void MapStatistics(RequestHandler handler, Statistics statistics)
    {
        handler.Map<RequestReadAllPlayerStats>(statistics.ReadAll);
        handler.Map<RequestReadPlayerStats>(statistics.Read);
        handler.Map<RequestOpponentStatsList>(statistics.ReadOpponents);
        handler.Map<RequestGlobalRankings>(statistics.ReadTop);
    }

    private static void MapShop(RequestHandler handler, Catalogue catalogue, Wallets wallets, Purchases purchases)
    {
        handler.Map<RequestCommerceDetails>(catalogue.Read);
        handler.Map<RequestGetBalance>(wallets.Read);
        handler.Map<RequestGetMultipleBalances>(wallets.Read);
        handler.Map<RequestPurchase2>(purchases.Buy);
        handler.Map<RequestPurchaseAndConsumeBundleProduct>(purchases.BuyAndOpenBundle);
    }
}
