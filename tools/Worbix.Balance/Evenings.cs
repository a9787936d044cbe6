using Worbix.Client;
using Worbix.Engine;
using Worbix.Events;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;
using Worbix.Trial;
using Worbix.Ui;
using Worbix.Wire;

namespace Worbix.Balance;

/// <summary>Opens the game itself on every evening of a stay: what opens before the home screen is free, and how many presses lead from a round to the next.</summary>
internal sealed class Evenings : GameAndServer
{
    /// <summary>An average player with five rounds a day gains as much.</summary>
    private const int Experience = 270;

    private const int MostPresses = 8;

    private readonly PlayedTime _time;

    private Evenings(DateTimeOffset start) => Clock = new MovedClock(_time = new PlayedTime(start.AddHours(19)));

    /// <summary>The names of the popups that greeted the player, by day.</summary>
    private List<(int Day, string Name)> Popups { get; } = [];

    /// <summary>From the end of a round to the next one, by the way to play.</summary>
    private List<(string Kind, int Count, string Way)> Presses { get; } = [];

    private ViewNavigationManager Navigation => Host.Scenes.Find<ViewNavigationManager>()!;

    public static void Report(DateTimeOffset start)
    {
        DeploymentSettings.Current = new DeploymentSettings();
        using var evenings = new Evenings(start);

        // The game writes its log there.
        var console = Console.Out;
        Console.SetOut(TextWriter.Null);
        evenings.Live();
        Console.SetOut(console);
        var greeted = evenings.Popups.DistinctBy(static popup => popup.Day).Count();
        Console.WriteLine($"From {start:d MMMM} on, {Player.Days - greeted} of {Player.Days} starts led straight home.");
        foreach (var popup in evenings.Popups.GroupBy(static popup => popup.Name).OrderByDescending(static group => group.Count()))
        {
            Console.WriteLine($"- {popup.Key}, on day {string.Join(", ", popup.Select(static shown => shown.Day + 1))}");
        }
        foreach (var kind in evenings.Presses.GroupBy(static presses => presses.Kind))
        {
            Console.WriteLine($"- {kind.Key}: {kind.Average(static presses => presses.Count):0.0} presses from a round to the next, at most {kind.Max(static presses => presses.Count)}: {kind.MaxBy(static presses => presses.Count).Way}");
        }
    }

    private void Live()
    {
        StartServer();
        StartProgram();
        Backstage.Open(Host.Scenes.Active);
        Host.Frame();
        Wait(Backend.Player.RegisterUser(null, "secret", null, "Guest"));
        for (var day = 0; day < Player.Days; day++)
        {
            ComeHome(day);
            var gained = Backend.Games.AddUserExperience(Experience);
            Wait(gained);
            CoreSessionPlayerPersistedData.Instance.Set(gained.Result!.user!);
            switch (day % 3)
            {
                case 0:
                    Host.Scenes.Find<NewGameController>()!.Open();
                    Host.Advance(1);
                    Host.Scenes.Find<NewGameController>()!.PracticeModeClicked();
                    CountPresses("practice");
                    break;
                case 1 when Backend.Player.corePlayerData.GetUserLevel() >= 3:
                    Locator.FindObjectOfTypeAll<TournamentOverviewControllerV2>()!.OpenView();
                    Host.Advance(1);
                    PressEnter();
                    CountPresses("tournament");
                    break;
                case 2:
                    Host.Scenes.Find<NewGameController>()!.Open();
                    Host.Advance(1);
                    Press("Random*");
                    CountPresses("game");
                    break;
            }
            Clock.Ahead += TimeSpan.FromDays(1);
        }
    }

    private void ComeHome(int day)
    {
        StartProgram();
        _time.Follow(Host);
        WallClock.Source = Clock;
        Host.Scenes.Register(IntroScene.Name, IntroScene.Build);
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(IntroScene.Name);
        Wait(() => Host.Scenes.Active.Name == MainScene.Name && Host.Scenes.Find<ViewNavigationManager>()?.CurrentView is not null);
        Host.Advance(5);
        for (; Navigation.ViewControllerStack.Count > 1; Host.Advance(2))
        {
            Popups.Add((day, Navigation.CurrentView!.Object.Name));
            ((RectViewController)Navigation.CurrentView).OnBackButtonPressed();
        }
    }

    /// <summary>Ends the round at once, and presses the main button of each screen until the next round begins.</summary>
    private void CountPresses(string kind)
    {
        Wait(IsOn<GameController>, $"No round of {kind}");
        Host.Advance(2);
        Host.Scenes.Find<GameController>()!.EndGame();
        Wait(() => !IsOn<GameController>());
        Host.Advance(4);
        var way = new List<string>();
        while (!IsOn<GameController>() && way.Count < MostPresses)
        {
            way.Add(Navigation.CurrentView!.Object.Name);
            PressEnter();
        }
        Presses.Add((kind, way.Count, string.Join(", ", way)));
    }

    private void PressEnter()
    {
        Host.Keyboard.Press(Key.Enter);
        Host.Keyboard.Release(Key.Enter);
        Host.Advance(2.5f);
    }
}
