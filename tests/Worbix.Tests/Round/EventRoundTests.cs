/*
 * Plays event rounds against a running server and checks what becomes of the score and the ticket.
 * Each test opens the game as a new guest, gets hold of a room and lets Play run a shortened round
 * in it. Server answers take an unknown time, so the tests wait for conditions instead of fixed
 * seconds.
 */
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Tests.Round;

/// <summary>Rounds of events that are sent to the real server.</summary>
public sealed class EventRoundTests : RealServer
{
    /// <summary>
    /// The ticket can be paid with 0 coins or 5 chips; the 5 chips are what the refund test expects
    /// back.
    /// </summary>
    private static readonly EventData Race = new()
    {
        Id = 7, Mode = Mode.Accumulator, RoundDuration = 30, TicketCost = [new(Currency.Coins, 0), new(Currency.Chips, 5)],
    };

    private EventBackendBehaviour Events => Host.Scenes.Find<EventBackendBehaviour>()!;

    /// <summary>
    /// Starting from 50, an accumulator adds 20 to make 70. A high score keeps the larger number,
    /// so 20 leaves 50 and 60 replaces it.
    /// </summary>
    [Theory]
    [InlineData(Mode.Accumulator, 20, 70)]
    [InlineData(Mode.HighScore, 20, 50)]
    [InlineData(Mode.HighScore, 60, 60)]
    public void The_score_counts_in_the_room_before_the_result_is_shown(Mode mode, int score, int total)
    {
        var player = OpenGame();
        var data = new EventData { Id = 7, Mode = mode, RoundDuration = 30 };
        EventRoom? room = null;
        Events.JoinOrCreateRoom("daily_event", data, 20, new EventPlayerState { Score = 50 }, joined => room = joined);
        Wait(() => room is not null);

        Play(room!, data, score);
        Wait(() => Host.Scenes.Find<GameOverController>()?.IsActiveAndEnabled == true);

        // The rooms are fetched again before the score is read, so the total is the one the server
        // holds and not just a local sum.
        var isFresh = false;
        Events.Refresh(_ => isFresh = true);
        Wait(() => isFresh);
        Assert.Equal(total, Assert.Single(Events.GetAllEvents()).GetAllPlayerStates()[player].Score);
    }

    [Fact]
    public void The_score_is_added_to_what_the_room_has_by_then()
    {
        var player = OpenGame();
        EventRoom? room = null;
        Events.JoinOrCreateRoom("daily_event", Race, 20, new EventPlayerState { Score = 50 }, joined => room = joined);
        Wait(() => room is not null);
        // The room now has 80, which is sent through a separately fetched room object. The round
        // must end at 80 + 20 = 100; adding to the 50 known at joining would give 70.
        Events.SubmitScore(Events.GetRoom(room!.GetRoomId()!)!, 80, player);

        Play(room, Race, 20);
        Assert.Equal(100, ActiveEventRoom.Room!.GetAllPlayerStates()[player].Score);
    }

    [Fact]
    public void The_ticket_is_given_back_when_the_event_ended_meanwhile()
    {
        OpenGame();
        var chips = Backend.Commerce.AvailableChips;
        Play(new EventRoom(Skylance.Multiplayer, new RoomFromTessaryConnector(new MultiplayerRoom())), Race, 20);
        Wait(() => Host.Scenes.Find<EventEntranceInfo>()?.IsActiveAndEnabled == true);
        Wait(() => Backend.Commerce.AvailableChips == chips + 5);
    }

    /// <summary>
    /// The server has to run before the game starts, and the guest must be registered before the
    /// main scene loads. The returned id is the key to the player's state in a room.
    /// </summary>
    private long OpenGame()
    {
        StartServer();
        StartGame();
        var player = RegisterGuest();
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(MainScene.Name);
        Host.Advance(0.2f);
        return player;
    }

    private void Play(EventRoom room, EventData data, int score)
    {
        ActiveEventRoom.Config(room, data, Events);
        var controller = Host.Scenes.Find<GameController>()!;
        controller.OpenView(new Game { rounds = [new GameRound()] }, AbstractGameController.GameMode.EventMode);
        Host.Advance(1.5f);
        // Shows that the round has really begun with the event's 30 seconds. The score is set only
        // after that, so opening the round can't overwrite it, and before EndGame, which hands it
        // in.
        Assert.InRange(TimeController.Timer, 29, 30);
        GameResultData.Instance!.totalScore = score;
        controller.EndGame();
        Host.Advance(2.8f);
    }
}
