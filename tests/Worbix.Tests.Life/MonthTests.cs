using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Lobby;

namespace Worbix.Tests.Life;

/// <summary>
/// A month of a player with two machines. The player lends them to a friend, plays past midnight, sometimes leaves the lid open at night, and
/// sometimes has a wrong clock. Other players invite, remove and block this player, and delete their accounts. Every evening, the server and the
/// device must have the same data.
/// </summary>
public sealed partial class MonthTests() : Hands(new DateTimeOffset(2026, 11, 30, 9, 0, 0, TimeSpan.Zero))
{
    private const int Days = 30;
    private const string Password = "secret1";
    private const string Friend = "Yolanda";

    private readonly HashSet<string> _accounts = [];

    private readonly Dictionary<(long Player, string Room), int> _eventScores = [];
    private Random _random = new();
    private Neighbour _neighbour = null!;
    private string _owner = "";

    /// <summary>The seeds of the test. The variable WORBIX_MONTH_SEEDS changes them, see <see cref="Lives.ReadSeeds"/>.</summary>
    public static TheoryData<int> Seeds => Lives.ReadSeeds("WORBIX_MONTH_SEEDS", 3);

    /// <summary>If midnight is near, the player waits for it during the round. So some rounds begin on one day and end on the next.</summary>
    protected override double ThinkingTime => UntilMidnight < TimeSpan.FromSeconds(50) ? UntilMidnight.TotalSeconds + 2 : base.ThinkingTime;

    private static double Chips => Backend.Commerce.AvailableChips;

    private TimeSpan UntilMidnight => TimeSpan.FromDays(1) - Clock.GetUtcNow().TimeOfDay;

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_month_costs_the_player_nothing_but_patience(int seed)
    {
        _random = new Random(seed);
        _owner = Name;
        Weather = new Weather(seed) { IsFair = true, Mishaps = 0.1, LongestDelay = 10, Strikes = 0.01 };
        Clock.Ahead = TimeSpan.FromDays(_random.Next(28));
        try
        {
            StartServer();
            MeetNeighbour();
            Open();
            for (var day = 1; day <= Days; day++)
            {
                LiveDay();
            }
        }
        catch (Exception exception)
        {
            Assert.Fail($"{exception}\n\nThe month until then:\n{Diary}");
        }
    }

    /// <summary>Logs in with name and password, because the machine may not know the player yet.</summary>
    protected override void LogIn()
    {
        while (!IsInGame || Core.GetUsername() != Name)
        {
            LogOut();
            EnterGame();
        }
        _accounts.Add(Name);
    }

    private void EnterGame() => Reach(
        () =>
        {
            foreach (var field in Host.Scenes.FindAll<TextField>().Where(static field => field.Text.Length == 0))
            {
                field.Text = field.Placeholder switch { "Name" => Name, "Password" => Password, _ => "" };
            }
            return IsInGame;
        },
        "Try again", Name, "Go on without", _accounts.Contains(Name) ? "Log in" : "Create account");

    private void LiveDay()
    {
        Write($"==== {Name} at the {Device}");
        Do(_accounts.Contains(Name) ? GoHome : LearnTheGame);
        MeetOthers();
        if (_random.Next(8) == 0)
        {
            DeviceClock.Ahead = TimeSpan.FromHours(_random.Next(-1000, 1000));
            Write($"The clock shows {DeviceClock.GetUtcNow():d MMM HH:mm}");
        }
        Weather.IsFair = _random.Next(3) > 0;
        Write(Weather.IsFair ? "fine weather" : "bad weather");
        Do(CollectRewards);
        if (Chips < 100)
        {
            Locator.Get<Ledger>().Give(PurchaseAssistant.ADD_ONE_CHIP, 100, PurchaseReason.AdRewardedVideo);
        }
        Action[] ways = [Practise, PlayClassic, PlayWeek, PlayHighScore, PlayTotaliser, PlaySolo, PlayCampaign, PlayForTeam];
        _random.Shuffle(ways);
        Do(ways[0]);
        if (_random.Next(4) == 0)
        {
            Clock.Ahead += UntilMidnight - TimeSpan.FromSeconds(_random.Next(10, 150));
            Write("stays up late");
        }
        Do(ways[1]);
        Weather.IsFair = true;
        DeviceClock.Ahead = TimeSpan.Zero;
        Do(CloseBooks);
        SpendNight();
    }

    private void SpendNight()
    {
        var length = Clock.GetUtcNow().Date.AddDays(1).AddHours(_random.Next(7, 23)) - Clock.GetUtcNow().UtcDateTime;
        switch (_random.Next(5))
        {
            case 0:
                Write("closes the game for the night");
                Host.Dispose();
                Clock.Ahead += length;
                Open();
                break;
            case 1:
                Write("closes the lid for the night");
                Host.Frame((float)length.TotalSeconds);
                Do(() => Pass(2));
                break;
            case 2:
                Write("leaves the game open over night");
                for (var hours = length.TotalHours; hours > 0; hours -= 4)
                {
                    Host.Frame((float)Math.Min(hours, 4) * 3600);
                    Do(() => Pass(0.5));
                }
                break;
            case 3:
                if (UntilMidnight < TimeSpan.FromMinutes(1))
                {
                    // The test compares what the two machines show. Midnight must not come between, because a new campaign may begin then.
                    Clock.Ahead += UntilMidnight;
                    Do(Settle);
                }
                var shown = Describe(Player);
                Host.Dispose();
                Device = Device == "laptop" ? "desktop" : "laptop";
                Open();
                Write($"goes on at the {Device}");
                Do(Settle);
                Assert.Equal(shown, Describe(Player));
                Clock.Ahead += length;
                break;
            default:
                Name = Name == _owner ? Friend : _owner;
                Write($"lets {Name} play");
                Clock.Ahead += length;
                break;
        }
    }

    private void CloseBooks()
    {
        Settle();
        CompareEvents();
        StopServer();
        using (var books = new Books(ServerFolder, Player))
        {
            books.AgreeWithDevice();
            books.HaveRounds(Rounds.FindAll(static round => round.Player == Player), Ends);
        }
        StartServerAgain();
    }

    private void CompareEvents()
    {
        var isKnown = false;
        var events = Locator.Get<EventBackendBehaviour>();
        events.Refresh(_ => isKnown = true);
        Reach(() => isKnown);
        foreach (var room in events.GetAllEvents())
        {
            if (_eventScores.TryGetValue((Player, room.GetRoomId()!), out var points) && EventUtils.TryGetEventParticipant(Player, room, out var own))
            {
                // If the program ended during a round, the points of this round may count, too.
                Assert.InRange(own.State.Score, points, Ends > 0 ? int.MaxValue : points);
            }
        }
    }

    /// <summary>Waits until the server has received everything, and the home screen has requested the balances.</summary>
    private void Settle()
    {
        GoHome();
        Reach(() => Skylance.Instance!.QueueExecutor is { IsDelivering: false } executor && executor.GetRequestsOut() == 0);
        Pass(11);
    }

    /// <summary>Finds which announcements were shown. Devices aren't compared in this, because they only send it with their next change.</summary>
    [GeneratedRegex("\"[a-zA-Z]*Shown\":(true|false),")]
    private static partial Regex Announcements { get; }

    /// <summary>Describes what the player sees. It must be the same on each of their machines.</summary>
    private static string Describe(long player)
    {
        var state = PrivateUserStatePersistedData.Instance.GetOrCreateNew();
        return string.Join(
            '\n',
            $"{player} {Core.GetUsername()} {Core.GetUserExperience()} {Backend.Commerce.AvailableCoins} {Backend.Commerce.AvailableChips}",
            $"team {Core.GetTeamId()}, its game {(Backend.Teams.TeamGame is { ParsedState: GameState.RUNNING } game ? game.id : 0)}, tournament {Backend.Tournaments.Tournament?.tournamentId}",
            // Only the player's own rounds are compared, because the opponent may have played since.
            string.Join(", ", Backend.Games.GetAllGameListsFromCache().Games.Select(static game => $"{game.id}/{game.rounds!.Count(static round => round.MeDone)}").Order()),
            string.Join(", ", Backend.Achievements.AchievementsList!.achievement!.Where(static level => level.IsCompleted).Select(static level => level.name + level.level).Order()),
            Announcements.Replace(JsonConvert.SerializeObject(state.Campaigns), ""),
            JsonConvert.SerializeObject((state.Boosters, state.Progress.LongestWord, state.Progress.WordScore, state.Progress.Words.Count)));
    }

    private void MeetNeighbour()
    {
        _neighbour = new Neighbour(Clock);
        _neighbour.Register();
    }

    private void MeetOthers()
    {
        _neighbour.PlayRounds();
        (string Deed, Action Do)[] deeds =
        [
            ("invites to their team", () =>
            {
                Do(LeaveTeam);
                _neighbour.Invite(Player);
                Do(Accept);
            }),
            ("removes from their team", () => _neighbour.RemoveFromTeam(Player)),
            ("challenges", () =>
            {
                _neighbour.Challenge(Player);
                Do(Accept);
            }),
            ("blocks", () => _neighbour.Block(Player)),
            ("leaves for good", () =>
            {
                _neighbour.DeleteAccount();
                MeetNeighbour();
            }),
        ];
        if (_random.Next(2) == 0)
        {
            var (deed, act) = deeds[_random.Next(deeds.Length)];
            Write($"The neighbour {deed}");
            act();
        }
    }

    private void LeaveTeam()
    {
        GoHome();
        if (TeamPlayHelper.IsInTeam())
        {
            Locator.Get<TeamSettingsController>().Open();
            Reach(static () => !TeamPlayHelper.IsInTeam(), "Leave", "Leave the team");
        }
    }

    /// <summary>Accepts the invitation of another player, the neighbour. Does nothing if no invitation appears on the home screen.</summary>
    private void Accept()
    {
        GoHome();
        for (var seconds = 0; seconds < 12; seconds++)
        {
            if (Find("Join", "Play") is { } yes)
            {
                Write("accepts");
                Host.Click(yes);
                Pass(2);
                return;
            }
            Pass(1);
        }
    }

    /// <summary>Collects the rewards of events that have ended.</summary>
    private void CollectRewards()
    {
        GoHome();
        while (true)
        {
            Visit<EventListView>(() => Views.OpenViewOnClick(typeof(EventListView)));
            Pass(1);
            if (Host.Scenes.FindAll<EventCellController>().FirstOrDefault(static cell => cell.IsActiveAndEnabled && Has(cell, "See your rewards!")) is not { } ended)
            {
                return;
            }
            ended.FireOnClick();
            Pass(1);
            Reach(() => IsOn<EventListView>() || IsHome);
        }
    }

    private void PlayClassic()
    {
        Words = _random.Next(1, 20);
        PlayRandomOpponent();
    }

    private void PlayWeek()
    {
        GoHome();
        Visit<TournamentOverviewControllerV2>(static () => TournamentEntrance.Open(Tracking.TrackTournamentTabClick));
        TryPlay(_random.Next(1, 20), "Play", "Play for*");
    }

    private void PlayHighScore() => PlayEvent(Mode.HighScore);

    private void PlayTotaliser() => PlayEvent(Mode.Accumulator);

    private void PlayEvent(Mode mode)
    {
        GoHome();
        OpenEvent(mode);
        var rounds = Rounds.Count;
        TryPlay(_random.Next(1, 20), "Play", "Play for*");
        if (Rounds.Count > rounds)
        {
            var (place, points) = ((Player, EventView.s_Room!.GetRoomId()!), Rounds[^1].Result.Score);
            var before = _eventScores.GetValueOrDefault(place);
            _eventScores[place] = mode == Mode.HighScore ? Math.Max(before, points) : before + points;
        }
    }

    /// <summary>Plays against the next bot. After the last bot of a stage, this collects the reward.</summary>
    private void PlaySolo()
    {
        GoHome();
        OpenEvent(Mode.SoloMode);
        if (Find("Collect") is { } reward)
        {
            Host.Click(reward);
            Reach(() => IsOn<EventView>());
        }
        if (Host.Scenes.FindAll<SoloModeBotCell>().FirstOrDefault(static cell => cell.CellState == BotCellState.Playable) is { } bot)
        {
            bot.PlayMatch();
            TryPlay(50, "Play", "Play for*");
        }
    }

    private void OpenEvent(Mode mode)
    {
        var data = EventScheduler.GetAllEvents().First(data => data.Mode == mode && data.StartDate <= Clock.GetUtcNow().UtcDateTime && data.EndDate > Clock.GetUtcNow().UtcDateTime);
        var title = LocalizationManager.Localize(data.Title);
        // A press on a list that is just closing does nothing, so this tries again.
        for (var tries = 0; !IsOn<EventListView>() || FindCell(title) is null; tries++)
        {
            // The list doesn't contain the event if the player's clock is wrong and the game doesn't know the server's time yet. The home screen
            // requests the server's time, so each try begins there.
            Assert.True(tries < 10, $"{title} isn't there: {Describe()}");
            GoHome();
            Pass(3);
            Visit<EventListView>(() => Views.OpenViewOnClick(typeof(EventListView)));
            Pass(1);
        }
        // The list may replace its rows at any time, so each try searches for the row again.
        Visit<EventView>(() => FindCell(title)?.FireOnClick());
    }

    private EventCellController? FindCell(string title) => Host.Scenes.FindAll<EventCellController>().LastOrDefault(
        cell => cell.IsActiveAndEnabled && Has(cell, title) && !Has(cell, "See your rewards!") && !Has(cell, "Starts*"));

    private void PlayCampaign()
    {
        GoHome();
        var manager = Locator.Get<CampaignManager>();
        if (manager.Campaigns.Find(static campaign => campaign.Active()) is not { } campaign
            || campaign.Weeks.FindIndex(static week => week.Active() && !week.Completed) is not (>= 0 and var chapter))
        {
            return;
        }
        Write("visits the campaign");
        var opening = manager.OpenWeek(campaign, chapter);
        Reach(() => opening.IsCompleted);
        Pass(1);
        TryPlay(20, "Play", "Play *");
    }

    private void PlayForTeam()
    {
        GoHome();
        Reach(
            () => IsOn<TeamCreateViewController>() || IsOn<TeamViewController>() || IsOn<TeamGameSummaryController>(),
            "Join", "Create team", "Find a team", "Team play", "New game");
        FoundTeam($"Team {Name}");

        // A player who has been removed from the team meanwhile is back on the home screen.
        Reach(() => Find("10") is not null || IsOn<TeamGameSummaryController>() || IsPlaying() || IsHome, "Play");
        if (Find("10") is { } bet)
        {
            Host.Click(bet);
        }
        TryPlay(20, "Play", "Play for <*", "Continue");
    }

    /// <summary>Plays a round, unless there is too little time, or it is the opponent's turn.</summary>
    private void TryPlay(int words, params string[] buttons)
    {
        Words = words;
        Reach(() => IsPlaying() || IsOn<EventEntranceInfo>() || IsHome, buttons);
        if (IsPlaying())
        {
            FinishRound();
        }
    }

    private bool IsHome => Navigation is { ViewControllerStack.Count: 1 };

    private static bool Has(Component part, string text) => part.Object.GetAllInChildren<Component>()
        .Any(part => ((part as Label)?.Text ?? (part as Tag)?.Text) is { } shown && (text[^1] == '*' ? shown.StartsWith(text[..^1]) : shown == text));
}
