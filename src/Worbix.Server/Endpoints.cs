/*
 * Builds the server's objects by hand and registers, for each type of request, the method that
 * answers it. Map creates the objects in the order in which they need each other and passes them
 * to the helpers below, one for each area, which register the methods and create what only their
 * area uses. Objects with a common task, such as the wallets or the done requests, exist once and
 * are shared. At the end, Map registers the daily jobs, enrols the bots and lets the rounds skip
 * the time since the last visit.
 */
using Worbix.Server.Hosting;
using Worbix.Server.Matches;
using Worbix.Server.Players;
using Worbix.Server.Rooms;
using Worbix.Server.Shop;
using Worbix.Server.Spare;
using Worbix.Server.Teams;
using Worbix.Server.Tournaments;
using Worbix.Wire.Games;
using RequestAddFriend = Worbix.Wire.Games.RequestAddFriend;
using RequestFindFriend = Worbix.Wire.Games.RequestFindFriend;
using RequestRemoveFriend = Worbix.Wire.Games.RequestRemoveFriend;

namespace Worbix.Server;

/// <summary>Maps each request to the method that answers it.</summary>
internal static class Endpoints
{
    /// <summary>
    /// Meant to run once, at the start, as it also writes to the database. The network address
    /// stays a function and isn't called here; it goes on to Invitations.
    /// </summary>
    public static void Map(RequestHandler handler, Database database, WorbixServerOptions options, Keys keys, Identity identity, Func<string?> networkAddress)
    {
        var clock = options.Clock;
        // Relative to the program's folder, not to the current directory, so the server finds its
        // files wherever it is started from.
        var assets = Path.Combine(AppContext.BaseDirectory, "assets");
        var settings = new GameSettings(WithShowcase("settings.json"), options.IsShowcase, database, clock);
        var catalogue = new Catalogue(Path.Combine(assets, "Server", "products.json"));

        // Gets no database, so the classes that ask who is online must share this object with the
        // one place that registers its updates, MapFriends.
        var presence = new Presence(clock);
        // Shared by the classes that get it here and in the helpers, and cleared by the daily job
        // below.
        var doneRequests = new DoneRequests(database, clock);
        // The wallets, the progress and the purchases get the same object, so they work with the
        // same limits.
        var dailyLimits = new DailyLimits(Path.Combine(assets, "Server", "limits.json"), database, clock);
        // From here each object needs the one before: progress needs the wallets, the player
        // records need progress, and the profiles need the player records. Moving one of these
        // lines up doesn't compile.
        var wallets = new Wallets(database, dailyLimits, new PlayMoney(database, clock));
        var progress = new Progress(database, settings, wallets, dailyLimits);
        var players = new PlayerRecords(database, progress, catalogue);
        var profiles = new Profiles(database, clock, keys, players, doneRequests);
        MapLogins(handler, new Logins(database, clock, keys, profiles, players, wallets, progress), options.IsShowcase);
        MapPlayers(handler, database, clock, players, profiles, doneRequests);
        var ratings = new Ratings(database);
        MapFriends(handler, database, players, ratings, presence, options, identity, networkAddress);

        var inventory = new Inventory(database, catalogue, wallets, players, doneRequests);
        // Gets the assets folder itself, while the lists for the server are read from its
        // subfolder Server.
        var boards = new Boards(assets);
        // Matchmaking takes this object now, but the bots of the list are enrolled only at the end
        // of this method.
        var bots = new Bots(database);
        var records = new GameRecords(database, clock, boards, players);
        var rounds = new Rounds(database, clock, boards, records, players, ratings);
        var matchmaking = new Matchmaking(database, clock, bots, ratings, records, rounds, players, presence, doneRequests);
        // Created before the games, which take the prizes, and after the inventory, which the
        // prizes need.
        var prizes = new CampaignPrizes(database, settings, catalogue, inventory);
        var games = new Games(database, clock, records, rounds, boards, progress, players, presence, wallets, prizes, doneRequests);
        MapGames(handler, matchmaking, games);
        // Not just for its own requests: the teams and the team games below take it too.
        var statistics = new Statistics(database, ratings, players);
        MapStatistics(handler, statistics);

        var teams = new TeamRecords(database, players, statistics, keys);
        var leagues = new Leagues(database, clock, teams, wallets);
        // Team games build on the records and rounds of ordinary games, so both kinds share these
        // objects.
        var teamGames = new TeamGames(database, records, rounds, ratings, statistics, progress, wallets, teams, leagues, doneRequests);
        var memberships = new Memberships(database, clock, players, records, teams, leagues, teamGames, doneRequests,
            Path.Combine(assets, "Server", "teams.json"));
        MapTeams(handler, memberships, leagues, teamGames);

        var achievements = new Achievements(Path.Combine(assets, "Server", "achievements.json"), database);
        handler.Map<RequestListAchievements>(achievements.List);
        handler.Map<RequestReportAchievement>(achievements.Report);

        var purchases = new Purchases(database, catalogue, wallets, inventory, dailyLimits, players, doneRequests);
        MapShop(handler, catalogue, wallets, inventory, purchases);

        // Kept in a variable because three places need it: the tournament requests, the tournament
        // rounds, and the refresh below.
        var tournaments = new TournamentRecords(
            database, clock, boards, players, ratings, new TournamentRewards(Path.Combine(assets, "Server", "tournaments.json")));
        MapTournaments(handler, tournaments, new TournamentRounds(
            database, clock, tournaments, players, progress, wallets, inventory, doneRequests));
        // One answer from two sources: the games create the lists, and the tournaments fill in
        // their own field. This is why it is registered here, after both exist, and not in
        // MapGames or MapTournaments.
        handler.Map<RequestRefreshCache>((player, request) =>
        {
            var lists = games.Refresh(player, request);
            lists.tournament = tournaments.Refresh(player, request);
            return lists;
        });

        handler.Map<RemoteSettingsRequest>(settings.Read);
        handler.Map<RequestSettings>(settings.Read);

        // The rules for events and the room matchmaking must get the same bots, so this object is
        // created before both.
        var eventBots = new EventBots(database, settings, boards, ratings);
        var eventRules = new EventRules(eventBots);
        // The dictionary gives each game type its rules. Three types share one object for events,
        // while rounds against a recording have rules of their own.
        var roomRecords = new RoomRecords(database, clock, players, RoomTemplate.ReadAll(Path.Combine(assets, "Server", "rooms.json")), new()
        {
            [EventBots.GameType] = eventRules, ["leagues"] = eventRules, ["happenings"] = eventRules, ["round_based"] = new RoundRules(),
            [RoundRules.AgainstRecording] = new RecordedRoundRules(),
        });
        // Answers its own request and is also passed to the room matchmaking.
        var happenings = new Happenings(WithShowcase("happenings.json"), clock);
        handler.Map<HappeningsRequests.ListHappeningsRequest>(happenings.List);
        var rooms = new RoomChanges(database, clock, roomRecords, doneRequests);
        // Matchmaking gets the room changes as well as the records, so the two work on rooms
        // through the same objects.
        MapRooms(handler, rooms, new RoomMatchmaking(
            database, clock, roomRecords, rooms, eventBots, new Recordings(database, roomRecords), happenings, doneRequests));

        SpareEndpoints.Map(handler, database, clock, players, presence, doneRequests, Path.Combine(assets, "Server"));

        // These are not all the daily jobs: MapPlayers registers one more, for the events.
        handler.EachDay(keys.ForgetExpired);
        handler.EachDay(doneRequests.Forget);
        handler.EachDay(leagues.PayFormerMembers);
        // This job and the next ones are registered with the same LastChance. Keep their order, as
        // the copy at the end relies on it.
        handler.EachDay(new Removals(database, clock, records, rounds).ForgetPlayers, Removals.LastChance);
        handler.EachDay(memberships.EndDeserted, Removals.LastChance);
        if (options.IsInGame)
        {
            // The copy comes after the removals, so it has no deleted players.
            handler.EachDay(() => SpareCopy.Make(database), Removals.LastChance);
        }

        // The bots come first, so that they exist when the memberships enrol them in the next
        // line.
        bots.Enrol(Path.Combine(assets, "Server", "bots.json"));
        database.Transaction(memberships.EnrolBots);
        // Covers the time when the server wasn't running, counted from the last visit that the
        // keys know. It happens at each start, whether or not the server runs inside the game.
        database.Transaction(() => rounds.SkipTimeSince(keys.LastVisit));
        // The same step for a pause while the server is running. Outside the game it is null, so
        // the rounds don't skip such a pause.
        handler.AfterSilence = options.IsInGame ? rounds.SkipTimeSince : null;

        // Returns the normal file and, in the showcase, a second one after it: for settings.json,
        // first Server/settings.json and then Server/Showcase/settings.json. The settings and the
        // happenings use this; other lists are the same in both cases.
        IEnumerable<string> WithShowcase(string file) => options.IsShowcase
            ? [Path.Combine(assets, "Server", file), Path.Combine(assets, "Server", "Showcase", file)]
            : [Path.Combine(assets, "Server", file)];
    }

    /// <summary>
    /// Methods registered with MapOpen get the request alone, because nobody is logged in yet.
    /// Those registered with Map also get the player.
    /// </summary>
    private static void MapLogins(RequestHandler handler, Logins logins, bool isShowcase)
    {
        handler.MapOpen<RequestIdentify>(logins.Identify);
        handler.MapOpen<RequestDeviceLogin>(logins.IdentifyDevice);
        handler.MapOpen<RequestRegister>(logins.Register);
        handler.MapOpen<RequestAutoRegister>(logins.RegisterAutomatically);
        handler.MapOpen<RequestLogin>(logins.Login);
        handler.MapOpen<RequestFacebookLogin>(logins.LoginWithSocialAccount);
        // In the showcase, the server answers as if it had sent a mail to the player.
        handler.MapOpen<RequestResetPassword>(isShowcase ? static _ => new SessionUser() : logins.RefuseMail);
        // Refused in the showcase too, unlike the request above.
        handler.MapOpen<RequestUserRecoveryWithEmailAndAccountToken>(logins.RefuseMail);
        handler.MapOpen<RequestReadUserWithAccountToken>(logins.ReadAccount);
        // Needs Map, because the token is made for the player who asks.
        handler.Map<RequestGenerateAccountToken>(logins.CreateAccountToken);
    }

    private static void MapPlayers(
        RequestHandler handler, Database database, TimeProvider clock, PlayerRecords players, Profiles profiles, DoneRequests doneRequests)
    {
        handler.Map<RequestReadOwnUser>((player, request) => players.ReadOwn(player));
        handler.Map<RequestUpdateUserDict>(profiles.Update, profiles.HashPassword);
        handler.Map<RequestUpdateUsername>(profiles.UpdateTagName);

        // Push messages don't exist on this server, so it needs no address for them.
        handler.Map<RequestRegisterPushId>((player, request) => players.ReadOwn(player));
        // Nothing was stored, so there is nothing to remove, and the answer is the same as for
        // registering.
        handler.Map<RequestUnregisterPushId>((player, request) => players.ReadOwn(player));

        // Single and batched requests go to methods of the same name; the type of the request
        // picks the right one.
        var states = new UserStates(database);
        handler.Map<RequestReadUserState2>(states.Read);
        handler.Map<RequestWriteUserState2>(states.Write);
        handler.Map<RequestReadUserStateBatched>(states.Read);
        handler.Map<RequestWriteUserStateBatched>(states.Write);

        var events = new Events(database, clock);
        handler.Map<RequestRegisterCustomEvent>(events.Register);
        handler.Map<RequestRegisterBatchedCustomEvent>(events.Register);
        handler.Map<RequestRegisterEvents>(events.Register);
        handler.Map<ReportUserRequest>(events.Report);
        handler.EachDay(events.Forget);

        // Created here because no other area needs it. The done requests are the shared ones.
        var privacy = new Privacy(database, clock, new DataCopies(database), doneRequests);
        handler.Map<GetPrivacyRequestStatusRequest>(privacy.ReadStatus);
        handler.Map<AcceptTermsRequest>(privacy.AcceptTerms);
        handler.MapLong<RequestDataDumpRequest>(privacy.RequestData);
        handler.Map<RequestDataRemovalRequest>(privacy.RequestRemoval);
        handler.Map<CancelDataRemovalRequest>(privacy.CancelRemoval);
    }

    private static void MapFriends(
        RequestHandler handler, Database database, PlayerRecords players, Ratings ratings, Presence presence, WorbixServerOptions options,
        Identity identity, Func<string?> networkAddress)
    {
        var friends = new Friends(database, players, ratings);
        handler.Map<RequestReadUsers>(friends.ReadUsers);
        handler.Map<RequestReadUser>(friends.ReadUser);
        // Only the ids are passed on, so this request and the next get the same answer, with or
        // without "Stats" in the name.
        handler.Map<RequestFacebookUsersById>((player, request) => friends.ReadByNetworkIds(request.facebookIds));
        handler.Map<RequestFacebookUsersByIdWithoutStats>((player, request) => friends.ReadByNetworkIds(request.facebookIds));
        handler.Map<RequestFriendList>(friends.List);
        handler.Map<RequestFindFriend>(friends.Find);
        handler.Map<RequestAddFriend>((player, request) => friends.Add(player, request.user));
        handler.Map<RequestRemoveFriend>((player, request) => friends.Remove(player, request.user));
        // Two namespaces have requests with these names. The aliases at the top give the short
        // names to those of Worbix.Wire.Games, so the others are written in full. Both kinds pass
        // on just the user and end in the same methods.
        handler.Map<Worbix.Wire.RequestAddFriend>((player, request) => friends.Add(player, request.user));
        handler.Map<Worbix.Wire.RequestRemoveFriend>((player, request) => friends.Remove(player, request.user));
        handler.Map<RequestBlockUser>(friends.Block);
        handler.Map<RequestUnblockUser>(friends.Unblock);

        // Apart from the friends above, these requests go through an invitation that is accepted
        // or declined. The invitations below take this object too.
        var friendships = new Friendships(database, players);
        handler.Map<RequestInviteToFriendship>(friendships.Invite);
        handler.Map<RequestAcceptFriendshipInvite>(friendships.Accept);
        handler.Map<RequestDeclineFriendshipInvite>(friendships.Decline);
        handler.Map<RequestTerminateFriendship>(friendships.Terminate);
        handler.Map<RequestListFriends>(friendships.List);

        var invitations = new Invitations(database, friendships, options, identity, networkAddress);
        handler.Map<CreateShareLinkRequest>(invitations.CreateLink);
        handler.Map<CreateShareLinkReferenceRequest>(invitations.CreateReference);
        handler.Map<InstallCountRequest>(invitations.CountInstalls);
        handler.Map<CreateInstallationAttributionRequest>(invitations.Attribute);

        // The updates must go to the object that Map also gave to matchmaking and the games.
        handler.Map<RequestUpdateOnlinePresence>(presence.Update);
        handler.Map<RequestCheckOnlineStatusForUsers>(presence.Check);
    }

    /// <summary>
    /// Matchmaking answers what happens before a game is under way: creating, inviting, accepting
    /// and declining. The rest goes to the games, even practice boards and experience.
    /// </summary>
    private static void MapGames(RequestHandler handler, Matchmaking matchmaking, Games games)
    {
        handler.Map<RequestReadGame>(games.Read);
        handler.Map<RequestPlayRound>(games.PlayRound);
        handler.Map<RequestCreateGame>(matchmaking.Create);
        handler.Map<RequestAutoCreateGame>(matchmaking.InviteFriends);
        handler.Map<RequestAcceptGame>(matchmaking.Accept);
        handler.Map<RequestDeclineGame>(matchmaking.Decline);
        handler.Map<RequestResignGame>(games.Resign);
        handler.Map<RequestSendChatMessage>(games.SendMessage);
        handler.Map<RequestMarkChatRead>(games.MarkMessagesRead);
        handler.Map<RequestPracticeBoard>(games.DrawPracticeBoard);
        handler.Map<RequestUpdateExperience>(games.AddExperience);
    }

    /// <summary>
    /// Here "games" are the team games, not the ordinary ones of MapGames. Members and chat, the
    /// league, and the games between teams each have a class of their own.
    /// </summary>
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
        handler.Map<RequestAcceptTeamGame>(games.Accept);
        handler.Map<RequestPlayTeamplayRound>(games.PlayRound);
        handler.Map<RequestResignTeamPlayGame>(games.Resign);
    }

    /// <summary>
    /// Players enter rooms in two ways: by creating, inviting and joining, which the room changes
    /// answer, or by starting a search and then asking how it stands, which the matchmaking
    /// answers.
    /// </summary>
    private static void MapRooms(RequestHandler handler, RoomChanges rooms, RoomMatchmaking matchmaking)
    {
        handler.Map<RequestMultiplayerRefresh>(rooms.Refresh);
        handler.Map<RequestMultiplayerCreateRoom>(rooms.Create);
        handler.Map<RequestMultiplayerInviteToRoom>(rooms.Invite);
        handler.Map<RequestMultiplayerJoinRoom>(rooms.Join);
        handler.Map<RequestMultiplayerDeclineRoomInvite>(rooms.Decline);
        handler.Map<RequestMultiplayerLeaveRoom>(rooms.Leave);
        handler.Map<RequestMultiplayerInvokeEngineCommands>(rooms.Invoke);
        handler.Map<RequestStartMatchmaking>(matchmaking.Start);
        handler.Map<RequestPeekMatchmaking>(matchmaking.Peek);
    }

    /// <summary>
    /// The records answer the requests that only read; playing and claiming go to the rounds.
    /// </summary>
    private static void MapTournaments(RequestHandler handler, TournamentRecords tournaments, TournamentRounds rounds)
    {
        handler.Map<RequestTournamentRewards>(tournaments.ReadRewards);
        handler.Map<RequestTournamentPlayerStats>(tournaments.ReadStatistics);
        handler.Map<RequestPlayTournamentRound>(rounds.Play);
        handler.Map<RequestClaimTournamentPrice>(rounds.Claim);
    }

    private static void MapStatistics(RequestHandler handler, Statistics statistics)
    {
        handler.Map<RequestReadAllPlayerStats>(statistics.ReadAll);
        handler.Map<RequestReadPlayerStats>(statistics.Read);
        handler.Map<RequestOpponentStatsList>(statistics.ReadOpponents);
        handler.Map<RequestGlobalRankings>(statistics.ReadTop);
        handler.Map<RequestGetRanking>(statistics.ReadRating);
    }

    private static void MapShop(RequestHandler handler, Catalogue catalogue, Wallets wallets, Inventory inventory, Purchases purchases)
    {
        handler.Map<RequestCommerceDetails>(catalogue.Read);
        handler.Map<RequestGetBalance>(wallets.Read);
        handler.Map<RequestGetMultipleBalances>(wallets.Read);
        handler.Map<RequestPurchase2>(purchases.Buy);
        handler.Map<RequestPurchaseAndConsumeBundleProduct>(purchases.BuyAndOpenBundle);
        handler.Map<RequestPurchaseHistory>(purchases.ReadHistory);
        // A single product, a batch and a bundle are three types of request for one method name,
        // as with the two requests for balances above.
        handler.Map<RequestConsumeProduct>(inventory.Consume);
        handler.Map<RequestConsumeProductBatch>(inventory.Consume);
        handler.Map<RequestConsumeBundleProduct>(inventory.Consume);
        handler.Map<SyncWalletsRequest>(wallets.Merge);
    }
}
