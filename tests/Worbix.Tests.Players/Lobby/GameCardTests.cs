/*
 * Checks the sentence on a finished game's card by building a game between users 1 and 2 and
 * comparing the text that GameCardCellController returns.
 */
using Worbix.Lobby;

namespace Worbix.Tests.Lobby;

public sealed class GameCardTests : GameTest
{
    [Theory]
    [InlineData(300, 0, "Your opponent gave up")]
    [InlineData(0, 300, "You gave up")]
    [InlineData(0, 300, "Time's up", true)]
    [InlineData(300, 0, "You won", true)]
    [InlineData(300, 299, "You won")]
    [InlineData(120, 121, "You lost")]
    [InlineData(0, 0, "A draw")]
    public void A_finished_game_says_how_it_ended(int own, int other, string text, bool ranOut = false)
    {
        LocalizationManager.SetUpLocalizer("en");
        // User 2 is signed in and also sits in player2User, so own goes to player2Score; 300 to 0
        // without ranOut then means that the opponent gave up.
        CoreSessionPlayerPersistedData.Instance.SetCredentials(2, null, null, null);
        Assert.Equal(text, GameCardCellController.GetFinishedGameStateString(new Game
        {
            state = (int)GameState.FINISHED, ranOut = ranOut,
            player1User = new WorbixUser { userId = 1 }, player1Score = other, player2User = new WorbixUser { userId = 2 }, player2Score = own,
        }));
    }
}
