/*
 * Plays rounds through the real controllers and checks which game and event reports they send, and
 * in what order. The constructor redirects TrackingMethods.Delivery into _sent, keeping only names
 * that begin with game_ or happening_. A practice round is already running when a test starts, so
 * most tests first end it and clear _sent. Play then takes a game from opening to the closed
 * result page, while Host.Advance moves the time.
 */
using System.Text;
using Worbix.Client.Rooms;
using Worbix.Round;

namespace Worbix.Tests.Client;

public sealed class RoundTrackingTests : PracticeRoundTest
{
    private const long Me = 5;
    private static readonly GameBoard Board = new()
    {
        board = [.. Enumerable.Repeat("A", 16)],
        bonus = [.. Enumerable.Repeat(" ", 16)],
        words = [],
    };

    private readonly List<SentEvent> _sent = [];

    /// <summary>
    /// Other events, which the same actions may send, are dropped here, so the tests can compare
    /// complete lists of names.
    /// </summary>
    public RoundTrackingTests() => TrackingMethods.Delivery = (name, variables) =>
    {
        if (name.StartsWith("game_") || name.StartsWith("happening_"))
        {
            _sent.Add(new SentEvent(name, [.. variables]));
        }
    };

    [Fact]
    public void A_practice_round_is_reported_without_anybody_logged_in()
    {
        // Done is pressed twice without any time between, and still only one game_finished may be
        // sent.
        Controller.OnDoneButton();
        Controller.OnDoneButton();

        var sent = Assert.Single(_sent);
        Assert.Equal(("game_finished", "PracticeMode", "None"), (sent.Name, sent["game_board_type"], sent["game_opponent_type"]));
        Assert.Null(GameController.s_Game);
    }

    [Fact]
    public void Rounds_of_a_match_are_reported_one_by_one_and_its_end_when_both_have_finished()
    {
        CoreSessionPlayerPersistedData.Instance.SetCredentials(Me, null, null, null);
        var finishedGames = (FinishedGamesPersistenceTracker)Locator.LocateFirst(typeof(FinishedGamesPersistenceTracker))!;
        Controller.OnDoneButton();
        Host.Advance(4);
        _sent.Clear();

        // Round 1 has no board yet. It is replaced further down, once the opponent has played it.
        var game = new Game
        {
            id = 77,
            player1User = new WorbixUser { userId = Me },
            player2User = new WorbixUser { userId = 3 },
            rounds = [new GameRound { board = Board }, new GameRound(), new GameRound { board = Board }],
        };
        Play(game);
        Assert.Equal(["game_started", "game_round_finished"], _sent.Select(sent => sent.Name));
        Assert.Equal(("Bot", "3", "77"), (_sent[1]["game_opponent_type"], _sent[1]["game_opponent_userid"], _sent[1]["game_id"]));
        // Rounds count from 0. The player found no words, hence a score of 0, while the opponent's
        // score is absent because they haven't finished this round.
        Assert.Equal(("0", "3", "0", null), (_sent[1]["round_number"], _sent[1]["round_total_rounds"], _sent[1]["round_score"], _sent[1]["round_opponent_score"]));

        // The opponent has already played round 1. So when the player has played it, too, the game is in round 2, but the report must say 1.
        (game.round, game.rounds[1]) = (1, new GameRound { round = 1, Game = game, board = Board, player2Done = true, player2Score = 40 });
        Play(game);
        Assert.Equal(("game_round_finished", "1", "40"), (_sent[^1].Name, _sent[^1]["round_number"], _sent[^1]["round_opponent_score"]));
        // Keeps just the first two events, so that Skip(2) below sees only what the last round
        // sends.
        _sent.RemoveRange(2, _sent.Count - 2);

        game.round = 2;
        Play(game);
        Assert.Equal("game_continued", Assert.Single(_sent.Skip(2)).Name);

        (game.state, game.player1Score, game.player2Score) = ((int)GameState.FINISHED, 90, 100);
        // The match is tracked twice but may be reported as finished only once. The player's 90
        // against 100 is a defeat by 10.
        finishedGames.TrackGame(game);
        finishedGames.TrackGame(game);
        var end = Assert.Single(_sent.Skip(3));
        Assert.Equal(("game_finished", "False", "100", "10"), (end.Name, end["game_is_victory"], end["game_opponent_final_score"], end["game_win_lose_margin"]));
    }

    [Fact]
    public void An_event_is_reported_as_started_by_its_first_round()
    {
        var race = new EventData { Id = 12, Name = "Race", Mode = Mode.HighScore };
        Controller.OnDoneButton();
        Host.Advance(4);
        _sent.Clear();

        for (var i = 0; i < 2; i++)
        {
            // Nobody is logged in, so the entry of user 0 counts as the player's. Its 20 points
            // are behind the 50 of user 9, which gives position 2. The room is set anew for both
            // rounds, yet happening_started is sent only before the first.
            ActiveEventRoom.Config(Room((9, """{"m_Score": 50}"""), (0, """{"m_Score": 20}""")), race, new EventBackendBehaviour());
            Play(new Game { rounds = [new GameRound()] }, AbstractGameController.GameMode.EventMode);
        }

        Assert.Equal(["happening_started", "game_started", "game_finished", "game_started", "game_finished"], _sent.Select(sent => sent.Name));
        Assert.Equal(("12", "True", "Race"), (_sent[0]["happening_edition"], _sent[0]["happening_is_recurring"], _sent[0]["happening_type_tier1"]));
        Assert.All(_sent, sent => Assert.Equal("2", sent["happening_leaderboard_position"]));
    }

    [Fact]
    public void A_solo_event_tells_its_stage_and_bot()
    {
        ActiveEventRoom.EventConfig = new EventData { Name = "Ladder", Mode = Mode.SoloMode };
        // The last of the two stages has index 1, and the last of its three bots index 2. These
        // indices are the expected ids.
        ActiveEventRoom.Room = Room((0, """{"m_SoloProgresses": [{"m_BotProgresses": [{}]}, {"m_BotProgresses": [{}, {}, {}]}]}"""));
        Controller.OnDoneButton();
        Host.Advance(4);
        _sent.Clear();

        Play(new Game { rounds = [new GameRound()] }, AbstractGameController.GameMode.EventMode);

        Assert.All(_sent, sent => Assert.Equal(("1", "2"), (sent["happening_tier1_id"], sent["happening_tier2_id"])));
    }

    /// <summary>
    /// Builds a room as the server describes it: the players are listed as participants, and each
    /// one's state is JSON inside the outer JSON, packed as UTF-8 bytes.
    /// </summary>
    private static EventRoom Room(params (long UserId, string State)[] players) => new(null!, new RoomFromTessaryConnector(new MultiplayerRoom
    {
        participants = [.. players.Select(player => new MultiplayerRoomParticipant { userId = player.UserId })],
        gameState = new MultiplayerGameState
        {
            json = Json.Write(new
            {
                participantStates = new
                {
                    states = players.Select(player => new { userId = player.UserId, byteState = Encoding.UTF8.GetBytes(player.State) }),
                },
            }),
        },
    }));

    /// <summary>
    /// The pauses matter: the game needs time to open before EndGame, and the result page must have
    /// appeared before Find can close it.
    /// </summary>
    private void Play(Game game, AbstractGameController.GameMode mode = AbstractGameController.GameMode.NormalGame)
    {
        Controller.OpenView(game, mode);
        Host.Advance(2);
        Controller.EndGame();
        Host.Advance(6);
        Find<GameOverController>().Close();
        Host.Advance(1);
    }
}
