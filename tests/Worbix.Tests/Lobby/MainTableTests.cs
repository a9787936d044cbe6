/*
 * Checks the main list through HomeScreen.Rows, which gives its headings, names and marks as one
 * line of text. The tests show a new set of games, click rows or let time pass, and compare that
 * line or the place of a row. Which turns are new is remembered between lists and in the
 * preferences, so the order of the steps within a test matters.
 */
using Worbix.Client;
using Worbix.Engine;
using Worbix.Lobby;
using Worbix.Look;
using Worbix.Wire.Games;

namespace Worbix.Tests.Lobby;

public sealed class MainTableTests : IDisposable
{
    private readonly HomeScreen _home = new();

    public void Dispose() => _home.Dispose();

    [Fact]
    public void Games_stand_in_the_order_in_which_they_want_the_player()
    {
        Assert.Equal(
            "YOUR TURN, Anouk, Tobias, (LAST CALL), WAYS TO PLAY, Random, Team play, Events, WAITING, Invitations, Professor Hoot, "
            + "FINISHED, Marlow, Pip, Rosalind the Unbeatable",
            _home.Rows);
    }

    [Fact]
    public void A_turn_is_new_until_the_player_has_looked_at_it()
    {
        // Game 22 lacks its second score, so it is not yet the player's turn and the row is
        // missing. When the score comes in the next list, the game appears as new.
        Turns(Game(21, (100, 90)), Game(22, (100, null)));
        Assert.StartsWith("YOUR TURN, 21, (NEW), WAYS", _home.Rows);

        Turns(Game(21, (100, 90)), Game(22, (100, 120)));
        Assert.StartsWith("YOUR TURN, 21, (NEW), 22, (NEW), WAYS", _home.Rows);

        // Looking at game 21 takes the mark from that game alone, and the next list shows it.
        _home.Table.OnCellClick(MainTableViewContoller.CellKind.YourTurnGames, Backend.Games.GetGameFromCache(21));
        Turns(Game(21, (100, 90)), Game(22, (100, 120)));
        Assert.StartsWith("YOUR TURN, 21, 22, (NEW), WAYS", _home.Rows);

        // A further pair of scores makes a game new again that the player had already looked at.
        Turns(Game(21, (100, 90), (50, 60)), Game(22, (100, 120)));
        Assert.StartsWith("YOUR TURN, 21, (NEW), 22, (NEW), WAYS", _home.Rows);
    }

    [Fact]
    public void New_turns_are_remembered_over_a_restart()
    {
        Turns(Game(21, (100, 90)));
        // Compares the stored text to the letter, so that a change of its format does not go
        // unnoticed.
        Assert.Equal("BQAAqEEAAIA/AACAPw==", Preferences.GetText("WbxYourTurnGames"));

        // Nobody has seen a list yet.
        _home.Table.ResetCellData();
        // The second reset must not drop the marks, though no list was shown between the two.
        _home.Table.ResetCellData();
        Turns(Game(21, (100, 90)), Game(22, (100, 120)));
        Assert.StartsWith("YOUR TURN, 21, (NEW), 22, (NEW), WAYS", _home.Rows);
    }

    [Fact]
    public void The_search_for_an_opponent_stands_among_the_waiting_games()
    {
        // There is no game behind this row, hence the null. The search takes its place at the head
        // of the waiting games.
        _home.Table.OnCellClick(MainTableViewContoller.CellKind.ChallengeRandomOpponent, null);
        _home.Host.Advance(0.5f);
        Assert.Contains("WAITING, Looking for an opponent…, Invitations", _home.Rows);
    }

    [Fact]
    public void Rows_move_over_when_another_one_comes()
    {
        Turns(Game(21, (100, 90)));
        _home.Host.Advance(0.5f);
        Turns(Game(21, (100, 90)), Game(22, (100, 120)));
        // Just after the new list, game 21 stands still while the row below is drawn one card
        // height plus the edge away from its place. Half a second later that shift has run down to
        // 0.
        Assert.Equal((0, GameCardCellController.k_NormalHeaderHeight + Metrics.Edge), (ShiftOf("YourTurnGames 21"), ShiftOf("Ways to play")));

        _home.Host.Advance(0.5f);
        Assert.Equal(0, ShiftOf("Ways to play"));

        float ShiftOf(string row) => _home.Table.Object.GetAllInChildren<Component>().First(part => part.Object.Name == row).Box.PictureShift.Y;
    }

    [Fact]
    public void Cleared_games_stay_away()
    {
        _home.Table.OnClearAllGamesClicked();
        _home.Host.Advance(0.5f);
        // Nothing is cleared before the player confirms it in the dialog.
        _home.Host.Click(_home.Find<Worbix.Ui.MessageChoiceAlertView>().Object.GetAllInChildren<Button>().First(button => button.Face.Text == "Remove"));

        Assert.DoesNotContain("FINISHED", _home.Rows);
    }

    private void Turns(params Game[] games) => _home.Show(GameListType.GAMES, games);

    /// <summary>
    /// The id serves as the name too, so that the rows can be told apart by number.
    /// </summary>
    private static Game Game(long id, params (int, int?)[] scores) => SampleGames.Game(id, $"{id}", 3, hours: 1, scores);
}
