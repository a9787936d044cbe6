using Worbix.Account;
using Worbix.Events;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Tests.Life;

/// <summary>
/// Plays the game like a person, for days and on a good or bad connection. The test says which screen the player wants to reach. This class presses
/// the buttons that lead there, and logs each step. The date advances only while the game runs.
/// </summary>
public abstract class Hands : RealServer
{
    /// <summary>The buttons that close popups and introductions.</summary>
    private static readonly string[] Onwards =
    [
        "Continue", "Keep it", "Got it", "Next*", "OK", "Let's play", "Collect", "Get reward", "Wear it",
        "Not now", "Later", "Skip", "Close", "Back", "Cancel", "No, thanks",
    ];

    /// <summary>If one of these buttons is on the screen, an advertisement is open. The player closes it with the back key.</summary>
    private static readonly string[] Offers = ["Have a look", "Invite friends*"];

    private readonly PlayedTime _time;
    private readonly List<string> _diary = [];
    private double _freeSince;

    protected Hands(DateTimeOffset start)
    {
        _time = new PlayedTime(start);
        Clock = new MovedClock(_time);
        DeviceClock = new MovedClock(Clock);
    }

    /// <summary>The clock of the player's machine, which may be wrong.</summary>
    protected MovedClock DeviceClock { get; }

    protected string Name { get; set; } = "Zebedee";

    /// <summary>All rounds whose result the player has seen, except practice.</summary>
    protected List<RoundRecord> Rounds { get; } = [];

    /// <summary>How often the program was ended. Each time, the server may have counted a round whose result the player hasn't seen.</summary>
    protected int Ends { get; private set; }

    protected string Diary => string.Join('\n', _diary);

    protected ViewNavigationManager? Navigation => Host.Scenes.Find<ViewNavigationManager>();

    protected RectViewController? Screen => Navigation?.CurrentView as RectViewController;

    protected InstantiatedViews Views => Host.Scenes.Find<InstantiatedViews>()!;

    protected static long Player => Backend.Player.GetUserId();

    protected static CoreSessionPlayerPersistedData Core => CoreSessionPlayerPersistedData.Instance;

    /// <summary>How many words the player finds in a round. If this is 0, the test gives the round 100 points instead.</summary>
    protected int Words { get; set; }

    /// <summary>Seconds before the player finds the first word.</summary>
    protected virtual double ThinkingTime => 1.5;

    protected bool IsInGame => Host.Scenes.Active.Name == MainScene.Name;

    /// <summary>Starts the program again on the same machine.</summary>
    protected void Open()
    {
        StartProgram();
        _time.Follow(Host);
        _freeSince = 0;
        WallClock.Source = DeviceClock;
        Host.Scenes.Register(IntroScene.Name, IntroScene.Build);
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(IntroScene.Name);
    }

    /// <summary>Runs a step of the test. If the program ends during the step, the step begins again.</summary>
    protected void Do(Action live)
    {
        for (var tries = 0; ; tries++)
        {
            Write($"== {live.Method.Name}");
            try
            {
                live();
                return;
            }
            catch (GameEndedException) when (tries < 20)
            {
                Write("the game ends");
                Ends++;
                Open();
            }
        }
    }

    protected void GoHome()
    {
        LogIn();
        Reach(
            () =>
            {
                if (Navigation is { ViewControllerStack.Count: > 1 }
                    && (Screen!.HeaderButtons.Contains(HeaderButtonOption.Back) || Find(Onwards) is null))
                {
                    Screen!.OnBackButtonPressed();
                }
                return Navigation is { ViewControllerStack.Count: 1 };
            },
            "Keep it");
    }

    protected virtual void LogIn() => Reach(() => IsInGame, "Try again", "OK", "Guest_*", Name, "Play as guest");

    protected void LogOut()
    {
        while (IsInGame)
        {
            Visit<SettingsAccountController>(() => Views.OpenViewOnClick("SettingsAccountView"));
            Reach(() => !IsInGame || Navigation is { ViewControllerStack.Count: 1 }, "Log out");
        }
    }

    /// <summary>Gives the player the experience that opens tournaments.</summary>
    protected void LearnTheGame()
    {
        GoHome();
        var answer = Backend.Games.AddUserExperience(Books.Learned);
        Reach(() => answer.IsCompletedSuccessfully);
        Core.Set(answer.Result!.user!);
        var purse = Backend.Commerce.RequestGetAllBalancesBatch();
        Reach(() => purse.IsCompleted);
        GoHome();
    }

    protected void Practise()
    {
        GoHome();
        Reach(IsPlaying, "Practice", "New game");
        FinishRound();
    }

    protected void PlayRandomOpponent()
    {
        GoHome();
        Reach(IsPlaying, "Play round*", "Play", "Random");
        FinishRound();
    }

    protected void PlayTournament()
    {
        GoHome();
        Visit<TournamentOverviewControllerV2>(static () => TournamentEntrance.Open(Tracking.TrackTournamentTabClick));
        Reach(IsPlaying, "Play", "Play for*");
        FinishRound();
    }

    /// <summary>Enters the name of a new team in the open form, and creates the team.</summary>
    protected void FoundTeam(string name)
    {
        // The form may open again without its text, so each try enters the name again.
        for (; IsOn<TeamCreateViewController>(); Pass(0.5))
        {
            Host.Scenes.Find<TeamCreateViewController>()!.GetInChildren<TextField>()!.Text = name;
            if (Find("OK", "Create team") is { } button)
            {
                Write($"{Ask(button)}: {Text(button)}");
                Host.Click(button);
            }
        }
    }

    protected void Visit<T>(Action open)
        where T : Component => Visit(typeof(T).Name, IsOn<T>, open);

    private void Visit(string place, Func<bool> isThere, Action open)
    {
        // Tries to open the place until the player is there. If a slow logout ends meanwhile, the player is no longer in the game.
        for (var tries = 0; !isThere() && IsInGame; tries++)
        {
            Assert.True(tries < 10, $"{place} doesn't open: {Describe()}");
            if (Find(Onwards) is { } button)
            {
                Write($"{Ask(button) ?? Screen?.Object.Name}: {Text(button)}");
                Host.Click(button);
            }
            Write($"visits {place}");
            open();
            for (var i = 0; i < 4 && !isThere(); i++)
            {
                Pass(0.5);
            }
        }
        Pass(0.5);
    }

    protected bool IsPlaying() => IsOn<GameController>();

    protected void FinishRound()
    {
        Pass(ThinkingTime);
        var (round, result) = (Host.Scenes.Find<GameController>()!, GameResultData.Instance!);
        if (Words == 0)
        {
            result.totalScore = 100;
        }
        var board = round.GetInChildren<BoardController>(includeInactive: true)!;
        foreach (var move in result.listAllMoves.Take(Words).ToArray())
        {
            move.Sequence.ForEach(tile => round.SetCurrentlyPressedTile(board.GetTileFromId(tile)!));
            round.TouchEnded();
        }
        round.EndGame();
        Write($"ends a round ({AbstractGameController.currentGameMode}, {result.totalScore} points)");
        Reach(() => IsOn<GameOverController>() || IsOn<EventEntranceInfo>());
        if (IsOn<EventEntranceInfo>())
        {
            // The event has ended during the round. The player gets back what the round has cost, and it doesn't count.
            return;
        }
        if (AbstractGameController.currentGameMode != AbstractGameController.GameMode.PracticeMode)
        {
            Rounds.Add(result.Record!);
        }
        Reach(() =>
        {
            Host.Scenes.Find<GameOverController>()?.Close();
            return !IsOn<GameOverController>();
        });
    }

    /// <summary>
    /// Presses the first of these buttons that is on the screen, until the player has reached the wanted screen. Other popups are closed. The player
    /// leaves a screen that stays without such a button, and waits five seconds longer each time, because the answer may be slow.
    /// </summary>
    /// <param name="isThere">Returns true when the player has reached the wanted screen.</param>
    /// <param name="buttons">The texts of the buttons. "*" at the end stands for anything.</param>
    protected void Reach(Func<bool> isThere, params string[] buttons)
    {
        var (end, lastPress, pressed, patience) = (Host.Clock.Now + 200, Host.Clock.Now, "", 5);
        for (; !isThere(); Pass(0.5))
        {
            Assert.True(Host.Clock.Now < end, $"No way on: {Describe()}");
            if ((Find(buttons) ?? Find(Onwards)) is { } button && (Text(button) != pressed || Host.Clock.Now > lastPress + 5))
            {
                pressed = Text(button);
                Write($"{Ask(button) ?? Screen?.Object.Name}: {Text(button)}");
                Host.Click(button);
            }
            else if (Find(Offers) is not null)
            {
                Write("closes an advertisement");
                Back();
            }
            else if (Host.Clock.Now > lastPress + patience && Navigation is { ViewControllerStack.Count: > 1 } && !IsPlaying())
            {
                Write($"{Screen?.Object.Name}: back");
                Screen!.OnBackButtonPressed();
                patience += 5;
            }
            else
            {
                continue;
            }
            lastPress = Host.Clock.Now;
        }
    }

    protected Button? Find(params string[] texts)
    {
        var buttons = Host.Scenes.FindAll<Button>().Where(IsFree).ToArray();
        return texts.Select(text => Array.FindLast(buttons, button => Text(button).Split(" | ").Any(part => Fits(part, text))))
            .FirstOrDefault(static button => button is not null);

        static bool Fits(string part, string text) =>
            text[^1] == '*' ? part.StartsWith(text[..^1], StringComparison.Ordinal) : part == text;
    }

    protected void Pass(double seconds)
    {
        if (!TryAdvance(seconds))
        {
            throw new GameEndedException();
        }
        if (!IsInGame || IsPlaying() || Host.Scenes.FindAll<Button>().Any(static button => IsFree(button)))
        {
            _freeSince = Host.Clock.Now;
        }
        Assert.True(Host.Clock.Now < _freeSince + 10, $"No way out: {Describe()}");
    }

    protected void Write(string line) => _diary.Add($"{Clock.GetUtcNow():ddd dd MMM HH:mm:ss} {line}");

    /// <summary>Describes a fault: the screen, its buttons, the last steps, and the last requests.</summary>
    protected string Describe()
    {
        var buttons = Host.Scenes.FindAll<Button>().Where(static button => button.IsActiveAndEnabled)
            .Select(static button => $"{Text(button)}{(button.IsInteractable ? "" : " (off)")}{(HeadlessHost.IsWithinReach(button) ? "" : " (covered)")}");
        return $"{Host.Scenes.Active.Name}, {string.Join(" > ", Navigation?.ViewControllerStack.Select(static view => view.Object.Name) ?? [])}: {
            string.Join(", ", buttons)}\n{string.Join('\n', _diary.TakeLast(40))}\n{
            string.Join(", ", Weather.Log.TakeLast(14))}";
    }

    /// <summary>All texts of the popup that contains this button.</summary>
    private static string? Ask(Button button) => button.Object.GetInParents<AlertViewNew>() is { } alert
        ? string.Join(" | ", alert.Object.GetAllInChildren<Label>().Select(static label => label.Text))
        : null;

    private static string Text(Button button) => string.Join(
        " | ", button.Object.GetAllInChildren<Component>().Select(static part => (part as ButtonFace)?.Text ?? (part as Label)?.Text).OfType<string>());

    private static bool IsFree(Button button) => button is { IsInteractable: true, IsActiveAndEnabled: true } && HeadlessHost.IsWithinReach(button);

    private sealed class GameEndedException : Exception;
}
