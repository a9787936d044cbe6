using Worbix.Round;

namespace Worbix.Tests.Lobby;

/// <summary>How many presses lead from the end of a round to the beginning of the next one.</summary>
public sealed class NextRoundTests : RealServer
{
    [Theory]
    [InlineData("Random", "Random")]
    [InlineData("Practice", "New game", "Practice")]
    [InlineData("Play for 2", "Events", "Tournament", "Play", "Next (1/3)", "Next (2/3)", "Got it", "Play")]
    public void After_a_round_the_third_press_begins_the_next_one(string next, params string[] wayToTheFirst)
    {
        StartServer();
        StartGame();
        RegisterGuest();
        // Events open at level 3.
        CoreSessionPlayerPersistedData.Instance.Set(Wait(Backend.Games.AddUserExperience(400))!.user!);
        Wait(Buy("AddOneChip", 20, CurrencyId.Chips));
        LocalizationManager.SetUpLocalizer("en");
        OpenMainScene();
        Press(wayToTheFirst);
        WaitForRound();
        // In a tournament, rounds cost chips as soon as the player has points.
        GameResultData.Instance!.totalScore = 1;
        Host.Advance(130);
        Wait(() => Shows("Click to continue"));

        Host.Click(Host.Scenes.Find<GameOverController>()!);
        Arrive<StatsController>();
        Back();
        Press(next);
        WaitForRound();
    }

    private void WaitForRound() => Wait(() => Host.Scenes.Find<GameController>() is { IsActiveAndEnabled: true });
}
