/*
 * Checks the table of the home screen: which section a game stands in, its marks, and how rows
 * behave when lists change. Turns replaces the list of current games and Show any other list,
 * after which Rows gives the table as one line of text, with marks such as (NEW) behind the game
 * they belong to. Which turns are new depends on earlier refreshes and clicks, so the order of the
 * calls within a test matters. Some tests compare the row objects themselves or their shift,
 * because the text can't tell a moved or replaced row from one that stayed.
 */
using Worbix.Events;
using Worbix.Gallery;
using Worbix.Lobby;

namespace Worbix.Tests.Lobby;

public sealed class MainTableTests : HomeTest
{
    [Fact]
    public void Games_stand_in_the_order_in_which_they_want_the_player()
    {
        // Games that can be played come before the ways to start one, then those that wait for
        // others, and finished ones last. (LAST CALL) belongs to Tobias, the name before it.
        Assert.Equal(
            "YOUR TURN, Anouk, Tobias, (LAST CALL), WAYS TO PLAY, Random, Team play, Events, WAITING, Invitations, Professor Hoot, "
            + "FINISHED, Marlow, Pip, Rosalind the Unbeatable",
            Rows);
    }

    /// <summary>Games against bots have no time limit.</summary>
    [Theory]
    [InlineData(1001, "YOUR TURN, Pip, (LAST CALL)")]
    [InlineData(20, "YOUR TURN, Pip, (NEW)")]
    public void Only_a_game_with_people_is_about_to_be_lost(long opponent, string rows)
    {
        // Only the opponent's number differs between the two cases: 1001 is a person, so the game
        // is about to be lost, while 20 is a bot and the same turn is merely new.
        Turns(SampleGames.Game(opponent, "Pip", 0, hours: 50, (100, 90)));
        Assert.StartsWith(rows, Rows);
    }

    [Fact]
    public void A_turn_is_new_until_the_player_has_looked_at_it()
    {
        // A null is a score that is still missing. Game 22 therefore waits for the other side and
        // doesn't stand under YOUR TURN.
        Turns(Game(21, (100, 90)), Game(22, (100, null)));
        Assert.StartsWith("YOUR TURN, 21, (NEW), WAYS", Rows);

        Turns(Game(21, (100, 90)), Game(22, (100, 120)));
        Assert.StartsWith("YOUR TURN, 21, (NEW), 22, (NEW), WAYS", Rows);

        // Opening a game takes the mark from this game only; 22 stays new although both were in
        // the same refresh.
        Table.OnCellClick(MainTableViewContoller.CellKind.YourTurnGames, Backend.Games.GetGameFromCache(21));
        Turns(Game(21, (100, 90)), Game(22, (100, 120)));
        Assert.StartsWith("YOUR TURN, 21, 22, (NEW), WAYS", Rows);

        // Another complete round makes it a different turn, so 21 is new again although the player
        // had looked at the previous one.
        Turns(Game(21, (100, 90), (50, 60)), Game(22, (100, 120)));
        Assert.StartsWith("YOUR TURN, 21, (NEW), 22, (NEW), WAYS", Rows);

        // At first, the player has no turn in any game. When they get one, it must be marked as new, too.
        Turns(Game(22, (100, null)));
        Turns(Game(22, (100, 120)));
        Assert.StartsWith("YOUR TURN, 22, (NEW), WAYS", Rows);
    }

    [Fact]
    public void New_turns_are_remembered_over_a_restart()
    {
        Turns(Game(21, (100, 90)));
        // The refresh alone has to write this, without a click or a reset.
        Assert.Equal("BQAAqEEAAIA/AACAPw==", Preferences.GetText("WbxYourTurnGames"));

        // ResetCellData must run twice to forget the player's turns, as a restart does. After the first call, the table still has a copy.
        Table.ResetCellData();
        Table.ResetCellData();
        Turns(Game(21, (100, 90)), Game(22, (100, 120)));
        Assert.StartsWith("YOUR TURN, 21, (NEW), 22, (NEW), WAYS", Rows);

        // The player opens game 21, and then the program starts again. Only game 22 is still new.
        Table.OnCellClick(MainTableViewContoller.CellKind.YourTurnGames, Backend.Games.GetGameFromCache(21));
        Table.ResetCellData();
        Table.ResetCellData();
        Turns(Game(21, (100, 90)), Game(22, (100, 120)));
        Assert.StartsWith("YOUR TURN, 21, 22, (NEW), WAYS", Rows);
    }

    [Fact]
    public void The_search_for_an_opponent_stands_among_the_waiting_games()
    {
        Table.OnCellClick(MainTableViewContoller.CellKind.ChallengeRandomOpponent, null);
        Host.Advance(0.5f);
        Assert.Contains("WAITING, Looking for an opponent…, Invitations", Rows);

        // The section's number counts one search for an opponent, two invited friends, and one game.
        Assert.Equal(4, Table.Object.GetAllInChildren<Section>().Single(static section => section.Text == "WAITING").Count);
    }

    /// <summary>Until the next refresh, the accepted game is still in the device's list of invitations.</summary>
    [Fact]
    public void An_invitation_that_is_accepted_at_once_is_a_game_to_play_and_not_one_to_wait_for()
    {
        Turns(Game(21, (100, 90)));
        // Game 22 comes in the list of requests but can already be played. It must move up to YOUR
        // TURN, and with no other request left, the row for invitations must go.
        Show(GameListType.REQUESTS, Game(22));
        Assert.StartsWith("YOUR TURN, 22, (NEW), 21, (NEW), WAYS", Rows);
        Assert.DoesNotContain("Invitations", Rows);
    }

    [Fact]
    public void The_first_win_stands_there_until_the_player_has_another_game()
    {
        Table.IsLoaded = true;
        // The first win needs an otherwise empty table, so finished games and requests are emptied
        // here and the current games by Turns() below.
        Show(GameListType.FINISHEDGAMES);
        Show(GameListType.REQUESTS);
        Backend.Player.corePlayerData.SetUserProgress(new UserProgress { userExperienceLevel = 1 });
        new FirstWin("Robin", 5003, Own: 87, Other: 61).Keep();
        Turns();
        Assert.Contains("Your first win", Shown());
        // The tutorial doesn't explain whole games.
        Assert.Contains(Shown(), static text => text.Contains("for three rounds"));

        // One refresh with a game is enough to drop the first win for good: when the list is empty
        // again, the ordinary hint takes its place.
        Turns(Game(21, (100, 90)));
        Turns();
        Assert.Contains("No games yet", Shown());

        IEnumerable<string> Shown() => Table.Object.GetAllInChildren<Label>().Select(static label => label.Text);
    }

    [Fact]
    public void Rows_move_over_when_another_one_comes()
    {
        Turns(Game(21, (100, 90)));
        Host.Advance(0.5f);
        Turns(Game(21, (100, 90)), Game(22, (100, 120)));
        // The new card for 22 goes below 21, which stays where it is. The header after it already
        // has its new place but is still drawn one card and one edge away, and glides there within
        // half a second.
        Assert.Equal((0, GameCardCellController.k_NormalHeaderHeight + Metrics.Edge), (ShiftOf("YourTurnGames 21"), ShiftOf("Header ways to play")));

        Host.Advance(0.5f);
        Assert.Equal(0, ShiftOf("Header ways to play"));

        // The shift is the distance between where a row is drawn and where it belongs, so 0 means
        // that it has come to rest.
        float ShiftOf(string row) => Table.Object.GetAllInChildren<Component>().First(part => part.Object.Name == row).Box.PictureShift.Y;
    }

    [Fact]
    public void Running_campaigns_stay_in_their_places_and_the_next_one_is_only_a_line()
    {
        var manager = Locator.Get<CampaignManager>();
        manager.Campaigns.Clear();
        // Campaigns 1 and 2 started in 1960 and run until 2090. The third is announced but hasn't
        // started, so it gets the announcement line instead of a card.
        foreach (var (id, start) in ((int, string)[])[(1, "1960-01-02"), (2, "1960-01-02"), (3, "2090-01-01")])
        {
            var campaign = new CampaignData { Id = id, Name = "Christmas", AnnounceDate = "1960-01-01", StartDate = start, EndDate = "2090-02-01", Completed = true };
            manager.SetConfig(campaign);
            manager.Campaigns.Add(campaign);
        }
        Turns();
        Host.Advance(0.5f);
        Turns();
        // The second refresh brought nothing new, so neither of the running campaigns may have
        // been set moving by it.
        Assert.Equal([0, 0], Table.Object.GetAllInChildren<CampaignStartedCell>().Select(static row => row.Box.PictureShift.Y));
        Assert.Single(Table.Object.GetAllInChildren<CampaignAnnounceCell>());
    }

    /// <summary>The player may be about to press a card, so a refresh must not replace it.</summary>
    [Fact]
    public void Rows_stay_until_there_is_news()
    {
        Turns(Game(21, (100, 90)), Game(22, (100, null)));
        var rows = Cards();
        // Game 21 gets a second complete round. Its card must take over the new text while
        // remaining the same object, in the same place.
        Turns(Game(21, (100, 90), (20, 30)), Game(22, (100, null)));
        Assert.True(Shows("Play round 3"));
        Assert.Equal(rows, Cards());

        // Now 22 becomes a turn and changes its section, yet the card of 21 must survive this as
        // well.
        Turns(Game(21, (100, 90), (20, 30)), Game(22, (100, 80)));
        Assert.Equal(rows[0], Cards()[0]);
        Assert.StartsWith("YOUR TURN, 21, (NEW), 22, (NEW), WAYS", Rows);

        GameCardCellController[] Cards() => [.. Table.Object.GetAllInChildren<GameCardCellController>()];
    }

    [Fact]
    public void A_game_that_was_given_up_shows_no_score()
    {
        // A finished game with 0 to 300 points that didn't run out of time was given up, so these
        // numbers are no real result.
        var game = Game(21, (100, 90));
        (game.state, game.player1Score, game.player2Score) = ((int)GameState.FINISHED, 0, 300);
        Show(GameListType.FINISHEDGAMES, game);
        Assert.True(Shows("You gave up"));
        var card = Table.Object.GetAllInChildren<GameCardCellController>().Single(static card => card.Object.Name == "FinishedGames 21");
        // The scores are hidden and not removed, so the search has to include inactive parts.
        Assert.False(card.Object.GetInChildren<Scores>(includeInactive: true)!.IsActiveAndEnabled);
    }

    [Fact]
    public void Cleared_games_stay_away_once_their_messages_are_read()
    {
        // The message is unread, which is what protects the game from being cleared.
        var message = new GameChatMessage { sender = 1021, message = "Well played!" };
        var game = Game(1021, (100, 90));
        (game.state, game.chatConversation) = ((int)GameState.FINISHED, new GameChatConversation { messages = [message] });
        Show(GameListType.FINISHEDGAMES, Game(22, (100, 90)), game);
        Table.OnClearAllGamesClicked();
        Host.Advance(0.5f);
        Press("Remove");
        // Only 22 is gone; 1021 stays so that the player can still read the message.
        Assert.EndsWith("FINISHED, 1021", Rows);

        // Once it is read, the next build of the table leaves the game out, without a second press
        // on Remove.
        message.read = true;
        Table.SetupCellData(false);
        Assert.DoesNotContain("FINISHED", Rows);
    }

    /// <summary>
    /// Replaces the whole list, so a game that is left out is gone, and a call without games
    /// empties it.
    /// </summary>
    private void Turns(params Game[] games) => Show(GameListType.GAMES, games);

    /// <summary>
    /// The opponent is named after the game's number, so Rows shows game 21 as "21".
    /// </summary>
    private static Game Game(long id, params (int, int?)[] scores) => SampleGames.Game(id, $"{id}", 3, hours: 1, scores);
}
