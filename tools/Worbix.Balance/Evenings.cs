using Worbix.Client;
using Worbix.Scenes;
using Worbix.Trial;
using Worbix.Ui;
using Worbix.Wire;

namespace Worbix.Balance;

/// <summary>Opens the game on every evening of a player's first eight weeks, and notes which popups cover the home screen.</summary>
internal sealed class Evenings : GameAndServer
{
    /// <summary>How much experience an average player with five rounds a day gains each day.</summary>
    private const int Experience = 270;

    private readonly PlayedTime _time;

    private Evenings(DateTimeOffset start) => Clock = new MovedClock(_time = new PlayedTime(start.AddHours(19)));

    /// <summary>The names of the popups that greeted the player, by day.</summary>
    private List<(int Day, string Name)> Popups { get; } = [];

    public static void Report(DateTimeOffset start)
    {
        DeploymentSettings.Current = new DeploymentSettings();
        using var evenings = new Evenings(start);
        evenings.Live();

        // The popups of the first start don't count, because they belong to the tutorial.
        evenings.Popups.RemoveAll(static popup => popup.Day == 0);
        var greeted = evenings.Popups.DistinctBy(static popup => popup.Day).Count();
        Console.WriteLine($"From {start:d MMMM} on, {Player.Days - greeted} of {Player.Days} starts led straight home.");
        foreach (var popup in evenings.Popups.GroupBy(static popup => popup.Name))
        {
            Console.WriteLine($"- {popup.Key} on day {string.Join(", ", popup.Select(static shown => shown.Day))}");
        }
    }

    private void Live()
    {
        StartServer();
        StartProgram();
        Backstage.Open(Host.Scenes.Active);
        Host.Frame();
        Wait(Backend.Player.RegisterUser(null, "secret", null, "Guest"));
        for (var day = 0; day <= Player.Days; day++, Clock.Ahead += TimeSpan.FromDays(1))
        {
            ComeHome(day);
            CoreSessionPlayerPersistedData.Instance.Set(Wait(Backend.Games.AddUserExperience(Experience))!.user!);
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
        for (var navigation = Host.Scenes.Find<ViewNavigationManager>()!; navigation.ViewControllerStack.Count > 1; Host.Advance(2))
        {
            Popups.Add((day, navigation.CurrentView!.Object.Name));
            navigation.Pop();
        }
    }
}
