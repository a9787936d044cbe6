/*
 * Plays whole rounds against a running server. GoHome comes first in each test and prepares a
 * guest who may enter everything; BeginRound presses its way into a round, and
 * EndRoundWithTwoPresses plays it to the end and leaves the statistics. A BeginRound with a single
 * text right after that is the third press, and it fails if anything else has come in between. The
 * last test is about speed instead: it presses without waiting for the screens.
 */
using Worbix.Events;
using Worbix.Lobby;
using Worbix.Round;

namespace Worbix.Tests.Lobby;

/// <summary>How many presses lead from the end of a round to the beginning of the next one, and how fast they may follow each other.</summary>
public sealed class NextRoundTests : RealServer
{
    /// <summary>
    /// The first text is the third press after the round, the others are the way from the home
    /// screen to the first round. The tournament explains itself on three pages, but only before
    /// the first round.
    /// </summary>
    [Theory]
    [InlineData("Random opponent", "Random")]
    [InlineData("Practice", "New game", "Practice")]
    [InlineData("Play for 10", "Events", "High score", "Play for 10", "Play for 10")]
    [InlineData("Play for 5", "Events", "Collector", "Play for 5", "Play for 5")]
    [InlineData("Play", "Events", "Outer space", "Play", "Play")]
    [InlineData("Play for 2", "Events", "Tournament", "Play", "Next (1/3)", "Next (2/3)", "Got it", "Play")]
    public void After_a_round_the_third_press_begins_the_next_one(string next, params string[] wayToTheFirst)
    {
        GoHome();
        BeginRound(wayToTheFirst);
        EndRoundWithTwoPresses();
        BeginRound(next);
    }

    [Fact]
    public void The_third_press_goes_on_with_a_game_and_begins_another_one_after_its_end()
    {
        GoHome();
        BeginRound("New game", "Random opponent");
        EndRoundWithTwoPresses();
        // Without the opponent's move, the game would offer no Play for its next round.
        LetOpponentPlay();
        BeginRound("Play");
        EndRoundWithTwoPresses();
        LetOpponentPlay();
        BeginRound("Play");
        EndRoundWithTwoPresses();
        // The third round was the last one. Rematch shows that the game is over, and the third
        // press now starts a game with somebody else.
        Wait(() => Shows("Rematch"));
        BeginRound("Random opponent");
        EndRoundWithTwoPresses();
        Assert.True(IsOn<ClassicGameSummaryController>());
    }

    [Fact]
    public void In_a_team_game_the_third_press_begins_the_next_round()
    {
        GoHome();
        Wait(Backend.Teams.CreateTeam(new Team { name = "Bees" }));
        // Marks the tutorial as seen, since it would otherwise come between the presses.
        FilePersistantManager.SetKeyOnValue("NewTeamplayBoostersTutorialPlayed");
        Press("Bees", "Play");
        // The team's members arrive from the server, so the cards aren't there at once.
        Wait(() => Host.Scenes.FindAll<TeamMemberCardController>().Count() == 3);
        Press("Play for 10");
        Arrive<TeamGameSummaryController>();
        BeginRound("Play");
        EndRoundWithTwoPresses();
        BeginRound("Play");
    }

    [Fact]
    public void In_a_campaign_the_third_press_begins_the_next_round()
    {
        GoHome();
        Wait(() => Host.Scenes.FindAll<CampaignStartedCell>().Any());
        // The campaign is a card without a button text to press, so its surface is clicked
        // directly.
        Host.Click(Host.Scenes.FindAll<CampaignStartedCell>().First().GetInChildren<Slab>()!);
        BeginRound("Chapter 1", "Play against Pip", "Play");
        EndRoundWithTwoPresses();
        BeginRound("Play");
    }

    [Fact]
    public void While_a_friend_has_to_play_the_third_press_begins_another_game()
    {
        GoHome();
        // A second player on the same server and clock. The friend invites but never plays, so the
        // game must wait after the player's round.
        var friend = new Neighbour(Clock);
        friend.Register();
        friend.Challenge(Backend.Player.GetUserId());
        Wait(() => Shows("You're invited"));
        Press("Play");
        Arrive<ClassicGameSummaryController>();
        BeginRound("Play");
        EndRoundWithTwoPresses();
        Assert.True(Shows("Waiting"));
        BeginRound("Random opponent");
    }

    /// <param name="start">What the player presses slowly, to come to the place where they know their way.</param>
    /// <param name="presses">Texts or icons of buttons, and rows of the list of words.</param>
    [Theory]
    [InlineData("", "Settings", "Account", "Animals")]
    [InlineData("", "Shop", "2", "Cancel", "5")]
    [InlineData("", "New game", "Practice")]
    [InlineData("", "Events", "High score", "Play for 10", "Play for 10")]
    [InlineData("New game, Practice, Done", "row 1", "row 2", "row 3")]
    [InlineData("Random, Done", "Done", "words found", "Continue", "Random opponent")]
    public void Whoever_knows_the_places_presses_twice_a_second_and_every_press_counts(string start, params string[] presses)
    {
        GoHome();
        Press(start.Split(", ", StringSplitOptions.RemoveEmptyEntries));
        Host.Advance(3);
        Host.Scenes.Find<Tabs>()?.Select(1);
        foreach (var press in presses)
        {
            var (button, counts) = (Find(press), false);
            // The handler proves that the press reached the button and wasn't swallowed by a
            // screen that was still moving.
            button.Clicked += () => counts = true;
            PressBlindly(button);
            Assert.True(counts, press);
            // Less than half a second lies between two presses, so the test is slightly stricter
            // than its name.
            Host.Advance(0.45f - 1 / 60f);
        }

        // "row 2" is the second word in the list, as '2' - '1' gives index 1; this works for
        // single digits only. Other texts are looked for on buttons first and then as the name of
        // an icon, and a name that is neither throws.
        Button Find(string press) => press.StartsWith("row ", StringComparison.Ordinal)
            ? Host.Scenes.FindAll<StatsScrollViewCell>().ElementAt(press[^1] - '1').GetInChildren<Button>()!
            : FindButton(press) as Button
                ?? Host.Scenes.FindAll<ButtonFace>().First(face => face.Icon == typeof(Icons).GetField(press)!.GetValue(null)).Get<Button>()!;
    }

    /// <summary>
    /// The order counts: the guest needs the server, experience and chips need the guest, and the
    /// language must be set before the main scene opens, because the tests press English texts.
    /// </summary>
    private void GoHome()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        // Events open at level 3.
        CoreSessionPlayerPersistedData.Instance.Set(Wait(Backend.Games.AddUserExperience(400))!.user!);
        Wait(Buy("AddOneChip", 20, CurrencyId.Chips));
        LocalizationManager.SetUpLocalizer("en");
        OpenMainScene();
    }

    /// <summary>
    /// The clock jumps ahead so that the opponent's move is due, and the seconds after it give the
    /// game time to fetch the move.
    /// </summary>
    private void LetOpponentPlay()
    {
        Clock.Ahead += TimeSpan.FromMinutes(5);
        Host.Advance(11);
    }

    /// <summary>
    /// A round has begun when the game's controller is active, not when the last button was
    /// pressed.
    /// </summary>
    private void BeginRound(params string[] presses)
    {
        Press(presses);
        Wait(() => Host.Scenes.Find<GameController>() is { IsActiveAndEnabled: true });
        Host.Advance(1);
    }

    /// <summary>
    /// Needs a round that is under way. The 130 seconds outlast it; the first press is the click on
    /// the final screen, the second is Continue on the statistics.
    /// </summary>
    private void EndRoundWithTwoPresses()
    {
        // In a tournament, rounds cost chips as soon as the player has points.
        GameResultData.Instance!.totalScore = 1;
        Host.Advance(130);
        Wait(() => Shows("Click to continue"));
        Host.Click(Host.Scenes.Find<GameOverController>()!);
        Arrive<StatsController>();
        Press("Continue");
    }
}
