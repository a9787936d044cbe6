/*
 * Plays events, leagues and games of rounds with two clients against a running server.
 * StartPlayers gives Anna the game's own client and Ben a second one with its own queue and cache,
 * so neither sees the other's changes before a refresh. Requests are answered while Wait runs, so
 * whatever is read between sending a request and waiting is the client's own forecast. Await and
 * Foresee are built on this: one turns a callback into a return value, the other compares forecast
 * and answer.
 */
using Worbix.Client.Rooms;
using Worbix.Wire.Rooms;

namespace Worbix.Tests.Client;

/// <summary>Two players, each with their own client, meet in rooms of the real server.</summary>
public sealed class RealRoomTests : RealServer
{
    [Fact]
    public void Players_of_an_event_see_each_other_and_bots_compete_with_them()
    {
        var (anna, ben) = StartPlayers();
        var (events1, events2) = (new GameEventBackend(anna), new GameEventBackend(ben));
        // The largest possible id shows that no digits are lost on the way to the server and back.
        // It is compared as text further down.
        var race = new EventData { Id = ulong.MaxValue, Mode = Mode.HighScore };
        var room1 = Join(events1, "daily_event", race, new EventPlayerState { Score = 3 });
        Assert.Equal(room1, Join(events2, "daily_event", race, new EventPlayerState()));

        // The player's own score appears at once. The other player sees it after their next refresh. The answer to an earlier refresh doesn't contain
        // the score yet, and must not remove it.
        var isFresh = false;
        // The refresh has to be sent before the score, so that its answer is the older one.
        anna.Refresh(_ => isFresh = true);
        events1.SubmitScore(room1, 1_000_000, anna.GetSelfUserId());
        Assert.Equal(1_000_000, room1.GetAllPlayerStates()[anna.GetSelfUserId()].Score);
        Wait(() => isFresh);
        Assert.Equal(1_000_000, Assert.Single(events1.GetAllEvents()).GetAllPlayerStates()[anna.GetSelfUserId()].Score);
        foreach (var (player, events) in new[] { (anna, events1), (ben, events2) })
        {
            Refresh(player);
            var room = Assert.Single(events.GetAllEvents());
            // The 12 participants are the two players and ten bots. The room was requested for 20.
            Assert.Equal((EventStatus.Ongoing, $"{ulong.MaxValue}", 12), (room.GetStatus(), room.GetEventId(), room.GetAllParticipants().Count));
            Assert.True(EventUtils.TryGetPlayerPositionInLeaderboard(anna.GetSelfUserId(), room.GetAllParticipants(), out var place));
            // Both clients must put Anna first, as her million is the highest score.
            Assert.Equal(1, place);
        }

        // Screens that send requests at the same time all get an answer, even if another screen fails to read its own.
        var heard = 0;
        MultiplayerMethods.OnNewRefreshResult += _ => heard++;
        anna.Refresh(static _ => throw new InvalidOperationException());
        for (var i = 0; i < 2; i++)
        {
            anna.Refresh(_ => heard++);
        }
        // Three refreshes raise the event three times and the two working callbacks add 2, which
        // makes 5. The callback that throws adds nothing, but it must not stop the others.
        Wait(() => heard == 5);

        // A player whose client has deleted the room keeps their score.
        Assert.Equal(1_000_000, Join(events1, "daily_event", race, new EventPlayerState()).GetAllPlayerStates()[anna.GetSelfUserId()].Score);

        // In solo mode Ben is alone: neither Anna nor a bot is added.
        var ladder = Join(events2, "weekly_event", new EventData { Mode = Mode.SoloMode }, new EventPlayerState());
        Assert.Equal(ben.GetSelfUserId(), Assert.Single(ladder.GetAllParticipants()).RoomParticipant.UserId);
    }

    [Fact]
    public void The_score_of_a_league_shows_before_and_after_the_answer()
    {
        var (anna, ben) = StartPlayers();
        foreach (var player in new[] { anna, ben })
        {
            var room = Await<League?>(done => new Leagues(player).GetOngoingLeague("bronze", 20, done))!;
            var total = player == anna ? 30 : 50;
            var update = Await<League>(done =>
            {
                room.UpdateMyLeagueScore(new LeagueScoreUpdate { AddScore = 10, TotalScore = total }, "state", done, updateRoomWithResult: true);
                // Runs right after the request was made and before Await starts to wait, so the
                // score seen here is the forecast. The entry shows the total of 30 or 50, not the
                // 10 that were added.
                Assert.Contains(new LeagueLeaderboardEntry(player.GetSelfUserId(), total), room.GetAllPlayerScoresInLeagueDescendingScore());
            });
            Assert.Contains(new LeagueLeaderboardEntry(player.GetSelfUserId(), total), update.GetAllPlayerScoresInLeagueDescendingScore());
        }

        Refresh(anna);
        // After a refresh Anna also sees Ben's score, highest first. There are exactly two
        // entries, so no bots play in the league.
        Assert.Equal([50, 30], Assert.Single(new Leagues(anna).GetAllEvents()).GetAllPlayerScoresInLeagueDescendingScore().Select(entry => entry.Score));
    }

    [Fact]
    public void A_game_of_rounds_goes_as_its_players_clients_foresee()
    {
        var (anna, ben) = StartPlayers();
        var (games1, games2) = (new Games(anna), new Games(ben));
        // The "namespace" given here is the "en" under which the finished game is searched for as
        // a recording below.
        Await<Game>(done => games1.CreateNewRoomAndInviteFriend(
            new RoomTemplateName("two_players"), "Anna", [new RoomParticipant { UserId = ben.GetSelfUserId() }],
            new Dictionary<string, string?> { ["namespace"] = "en" }, done));
        Assert.Equal(ben.GetSelfUserId(), Assert.Single(anna.CurrentRefreshResult.SentInvites).Invitee.UserId);

        Refresh(ben);
        var invitation = Assert.Single(games2.GetAllReceivedInvites());
        Assert.Equal(anna.GetSelfUserId(), invitation.GetOpponent()!.UserId);
        // Ben accepts and plays round 0 in one step, so from here on he is a round ahead of Anna.
        Foresee(games2, invitation, done => invitation.AcceptInviteAndPlayRound("Ben", new Words(10), done));
        // Anna completes the round that Ben has already played, which opens the next one for him.
        // In the first pass she plays round 0 and he plays 1, in the second she plays 1 and he
        // plays 2. Only Anna's round 2 is left after the loop.
        for (var round = 0; round < 2; round++)
        {
            Play(games1, Next(anna, games1, round));
            Play(games2, Next(ben, games2, round + 1));
        }
        var last = Next(anna, games1, 2);
        // The last round is sent by another method, which also hands over a quality for the whole
        // game. The search for a recording below depends on this game having been finished.
        Foresee(games1, last, done => last.PlayRoundAndSubmitFinalGameQuality(new Words(10), 12, done));

        Refresh(ben);
        var end = Assert.Single(games2.GetAllCurrentRooms());
        Assert.Equal((RoundStatus.Finished, 3, 3), (end.GetStatus(), end.GetMyRounds().Count, end.GetOpponentRounds().Count));
        Assert.Equal("Anna", end.GetOpponentPlayerPayload());

        // Ben plays against Anna's recorded game.
        var recorded = Await<Game>(done => games2.FindRoundBasedRecording(
            [new RoomTemplateName("two_players")], "en", RecordingQualityPayload.Create(10, 5), done));
        // All three of Anna's rounds are there from the start, so Ben can play his without waiting
        // or refreshing between them.
        Assert.Equal((true, "Anna", 3), (recorded.IsRecordedGame(), recorded.GetOpponentPlayerPayload(), recorded.GetOpponentRounds().Count));
        for (var round = 0; round < 3; round++)
        {
            Play(games2, recorded);
        }
        // Reads the same object that was passed to Play three times, so the object must follow the
        // state of its room.
        Assert.Equal(RoundStatus.Finished, recorded.GetStatus());

        // Refreshes first, because the other player's move reaches this client only that way. It
        // then checks that the expected round can be played.
        Game Next(MultiplayerMethods player, Games games, int round)
        {
            Refresh(player);
            var game = Assert.Single(games.GetAllCurrentRooms());
            Assert.Equal((round, RoundStatus.NextRoundPlayable), (game.GetCurrentRoundIndex(), game.GetStatus()));
            return game;
        }
    }

    /// <summary>
    /// The three values by which forecast and answer are compared.
    /// </summary>
    private static (int, RoundStatus, PlayerStatus) Describe(Game game) => (game.GetCurrentRoundIndex(), game.GetStatus(), game.GetMyPlayerStatus());

    private void Play(Games games, Game game) => Foresee(games, game, done => game.PlayRound(new Words(10), done));

    /// <summary>Checks that the client immediately shows the same state that the server sends later.</summary>
    private void Foresee(Games games, Game game, Action<Action<TessaryResult<Game>>> act)
    {
        // Needs a start value, because the compiler doesn't see that the callback below assigns
        // it.
        var foreseen = default((int, RoundStatus, PlayerStatus));
        var answered = Await<Game>(done =>
        {
            act(done);
            // Looks the room up again instead of using the game passed in, since a room that was
            // an invitation until now must be found as a joined one. This has to happen before
            // Await begins to wait, or the answer could already be in.
            foreseen = Describe(games.GetRoom(game.Id!)!);
        });
        Assert.Equal(foreseen, Describe(answered));
    }

    /// <summary>
    /// This callback delivers a bare room, so it is wrapped as a result to suit Await. An error
    /// would show only as a wait that doesn't end in a room.
    /// </summary>
    private EventRoom Join(GameEventBackend events, string template, EventData data, EventPlayerState state) =>
        Await<EventRoom>(done => events.JoinOrCreateRoom(template, data, 20, state, room => done(TessaryResult<EventRoom>.CreateWithResult(room))));

    private void Refresh(MultiplayerMethods player) => Await<RefreshResult>(player.Refresh);

    /// <summary>
    /// Sends the request, lets the game run until the callback has come, and returns the value.
    /// ThrowExceptionIfError turns a server error into a test failure, and it also counts as the
    /// check without which Result can't be read.
    /// </summary>
    private T Await<T>(Action<Action<TessaryResult<T>>> request)
    {
        TessaryResult<T>? result = null;
        request(answer => result = answer);
        Wait(() => result != null);
        return result!.ThrowExceptionIfError("request").Result;
    }

    private (MultiplayerMethods, MultiplayerMethods) StartPlayers()
    {
        StartGame();
        StartServer();
        RegisterGuest();

        // Has its own MemoryPersistence, so that the two clients don't share stored data.
        var second = new QueueExecutor(Server.Address, "key", new MemoryPersistence(), new EngineRequestHttpExecutor(), Skylance.SharedKey);
        // The second queue isn't part of the game, so without this component nothing would call
        // its Update and no request would be sent.
        Host.Scenes.Active.Add(new Driver(second));
        // The id and session from the answer have to be put into the queue by hand. Until then it
        // counts as logged out, which is what the Wait below looks at.
        second.QueueRequest(new RequestRegister { user = new SessionUser { userNameForTag = "Ben", password = "secret", deviceId = "second" } }, (user, _) =>
            (second.UserId, second.Session) = (user!.userId, user.session));
        Wait(() => !second.IsLoggedOut);
        return (Skylance.Multiplayer, new MultiplayerMethods(second, new TessaryCache(new MemoryPersistence())));
    }

    private sealed class Driver(QueueExecutor executor) : BehaviourBase
    {
        protected override void OnUpdate() => executor.Update();
    }

    /// <summary>
    /// This class and the next three only fill in the type parameters of the library's generic
    /// classes. Both kinds of room use a plain string as the player's payload.
    /// </summary>
    private sealed class Games(MultiplayerMethods multiplayer) : RoundBasedBackend<string, Words, Game>(multiplayer, new ClientPushHandler());

    private sealed class Game(MultiplayerMethods multiplayer, IRoom room) : RoundBasedRoom<string, Words, Game>(multiplayer, room);

    private sealed class Leagues(MultiplayerMethods multiplayer) : LeagueBackend<string, League, Unused>(multiplayer, "weekly_league");

    private sealed class League(MultiplayerMethods multiplayer, IRoom room) : LeagueRoom<string, League, Unused>(multiplayer, room);

    private sealed record Words(double Score) : IRoundBasedRound
    {
        public double GetScore() => Score;
    }
}
