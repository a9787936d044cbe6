/*
 * Checks the screen that looks for an opponent: when it goes on to the round and when it leads
 * back. The constructor opens the screen, connects the scripted server and lets 0.6 seconds pass,
 * which add to the times in the tests. Each test then answers or stays silent, lets time pass and
 * looks at the outcome. A view stack with a single entry means that the player is back at the
 * root.
 */
using Worbix.Gallery;
using Worbix.Round;

namespace Worbix.Tests.Round;

public sealed class TransitionTests : GameTest
{
    private readonly ScriptedServices _services;

    public TransitionTests()
    {
        Open(SampleScreens.All["Looking for an opponent"]());
        _services = new ScriptedServices(Host);
        Host.Advance(0.6f);
    }

    /// <summary>
    /// The shortest stay counts from the opening of the screen, not from the answer. An answer
    /// after 1 second has not opened the round 1.5 seconds later but has after 3.6, while one after
    /// 5 seconds opens it within 0.3.
    /// </summary>
    [Theory]
    [InlineData(1, 3.6f, true)]
    [InlineData(5, 0.3f, true)]
    [InlineData(1, 1.5f, false)]
    public void The_round_opens_when_there_is_an_opponent_but_not_at_once(float answerAfter, float wait, bool isOpen)
    {
        Host.Advance(answerAfter);
        FindOpponent();
        Host.Advance(wait);
        Assert.Equal(isOpen, Host.Scenes.Find<GameController>()!.IsActiveAndEnabled);
    }

    /// <summary>
    /// A refusal leads back within a few seconds; with no answer (null) the screen gives up by
    /// itself within 31.
    /// </summary>
    [Theory]
    [InlineData("refused", 4.5f)]
    [InlineData(null, 31)]
    public void Without_an_opponent_the_player_is_led_back(string? answer, float wait)
    {
        if (answer is not null)
        {
            _services.Server.Answer(answer);
        }
        Host.Advance(wait);
        Assert.Single(Host.Scenes.Find<ViewNavigationManager>()!.ViewControllerStack);
    }

    [Fact]
    public void A_game_without_a_board_leads_back()
    {
        // The answer is a valid game apart from its round, which has no board to play on.
        _services.Server.Answer(new Game { status = "OK", id = 7, state = 1, player2User = new WorbixUser { userId = 2 }, rounds = [new GameRound()] });
        Host.Advance(5);
        Assert.Single(Host.Scenes.Find<ViewNavigationManager>()!.ViewControllerStack);
    }

    [Fact]
    public void Nobody_has_to_wait_for_an_opponent()
    {
        Host.Advance(4);
        // The way out is offered only after a while, between 4 and 5 seconds from here.
        Assert.Null(FindWayOut());
        Host.Advance(1);
        Host.Click(FindWayOut()!);
        Host.Advance(1);
        Assert.Single(Host.Scenes.Find<ViewNavigationManager>()!.ViewControllerStack);

        ButtonFace? FindWayOut() => Host.Scenes.FindAll<ButtonFace>().FirstOrDefault(static face => face.Text == "Don't wait");
    }

    [Fact]
    public void An_opponent_who_is_found_while_the_player_leaves_doesnt_call_them_back()
    {
        Host.Advance(4);
        Host.Keyboard.Press(Key.Escape);
        // After a tenth of a second the player is still on the way out, so the answer arrives in
        // the middle of leaving.
        Host.Advance(0.1f);
        FindOpponent();
        Host.Advance(2);
        Assert.Single(Host.Scenes.Find<ViewNavigationManager>()!.ViewControllerStack);
    }

    private void FindOpponent() => _services.Server.Answer(new Game
    {
        status = "OK", id = 7, state = 1, player1User = new WorbixUser { userId = 1 }, player2User = new WorbixUser { userId = 2 },
        rounds = [new GameRound { board = new GameBoard { board = [.. "PLOSUNAREITDHTGE".Select(letter => letter.ToString())], words = ["PLANET"] } }],
    });
}
