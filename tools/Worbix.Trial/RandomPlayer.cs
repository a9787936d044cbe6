using System.Diagnostics;
using System.Numerics;
using Worbix.Client;
using Worbix.Engine;
using Worbix.Look;
using Worbix.Ui;

namespace Worbix.Trial;

/// <summary>
/// Presses buttons at random, and notes everything that players should never see: a press without an effect, a wait without an explanation, cut
/// words, a screen without a way out or with missing parts, and errors in the log.
/// </summary>
public abstract class RandomPlayer : GameAndServer
{
    private const double Explained = 6;
    private const double Patience = 10;

    private static readonly string[] Typed = ["Wren", "a", "", "12345", "x@example.org", "Zoë 🙂 Ünal", "W W W W W W W W W W W W W", "{5}", "<b>x"];
    private static readonly (int Width, int Height)[] Windows = [(540, 960), (270, 480), (1600, 900), (540, 1400), (480, 480)];
    private static readonly Key[] Keys = [Key.Tab, Key.Enter, Key.Space, Key.Left, Key.Right, Key.Down, Key.PageDown];

    private readonly Dictionary<string, Finding> _findings = [];
    private readonly Dictionary<string, int> _touched = [];
    private readonly Dictionary<string, int> _visits = [];
    private readonly Queue<string> _trail = [];
    private readonly Stopwatch _running = Stopwatch.StartNew();
    private Random _random = new();
    private double _played;
    private string _seen = "";
    private string _last = "";
    private int _actionsThere;

    /// <summary>All faults that were found, with the steps that led to each fault the first time.</summary>
    protected string Findings => string.Join('\n', _findings.OrderBy(static found => found.Key)
        .Select(static found => $"{found.Key}\n  {found.Value.Count} times; first {found.Value.First}\n"));

    protected int Actions { get; private set; }

    protected TimeSpan Played => _running.Elapsed;

    /// <summary>The folder for notes and pictures, written during the game. Null for none.</summary>
    protected string? Folder { get; set; }

    /// <summary>The name of the screen or popup that lies on top.</summary>
    protected virtual string Where => AlertViewManager.Instance is { IsShowingAlert: true } alerts ? $"alert {alerts.CurrentAlert!.GetType().Name}"
        : Host.Scenes.Find<ViewNavigationManager>()?.CurrentView?.Object.Name ?? Host.Scenes.Active.Name;

    /// <summary>Whether the player can stay on this screen, as on the home screen or in a round. All other screens need a way out.</summary>
    protected abstract bool IsMeantToLast { get; }

    /// <summary>Whether this is the selected one of several options. Pressing it again has no effect.</summary>
    protected virtual bool IsChosen(Component thing) => thing.Get<ListLine>() is { IsLive: true };

    /// <summary>Starts the program and its first scene.</summary>
    protected abstract void Open();

    /// <summary>Plays with the mouse on screens without buttons, such as a round. False if this screen isn't of that kind.</summary>
    protected abstract bool PlayRound(Random random);

    /// <param name="seed">The same seed leads to the same choices. But the server chooses different boards and opponents each time.</param>
    /// <param name="goesOn">Called before every action. False ends the test.</param>
    protected void Play(int seed, Func<bool> goesOn)
    {
        _random = new Random(seed);
        Reopen("open");
        for (; goesOn(); Actions++)
        {
            if (Host.IsQuitting)
            {
                Reopen("the game has quit");
            }
            Act();
            // The next press often comes before the screen's animations have ended.
            Pass(_random.Next(4) switch { 0 => 0.04, 1 => 0.2, 2 => 0.6, _ => 1.5 });
            if (Where != _seen)
            {
                (_seen, _actionsThere) = (Where, 0);
                _visits[_seen] = _visits.GetValueOrDefault(_seen) + 1;
            }
            _actionsThere++;
            if (_actionsThere > 25 && !IsMeantToLast)
            {
                Leave();
            }
        }
    }

    protected void Pass(double seconds, double step = 1 / 60.0)
    {
        for (var end = Host.Clock.Now + seconds; Host.Clock.Now < end - 1e-6;)
        {
            Frame(step);
        }
    }

    protected void Frame(double seconds = 1 / 60.0)
    {
        _played += seconds;
        // The game's time runs faster than real time, so the server's clock is put ahead by the difference. It never goes back.
        var ahead = TimeSpan.FromSeconds(_played) - _running.Elapsed;
        Clock.Ahead = ahead > Clock.Ahead ? ahead : Clock.Ahead;
        Host.Frame((float)seconds);
    }

    protected void Do(string action)
    {
        _trail.Enqueue($"{Where}: {action}");
        if (_trail.Count > 15)
        {
            _trail.Dequeue();
        }
    }

    protected void Note(string kind, string what, string details = "")
    {
        if (!_findings.TryGetValue($"{kind}: {what}", out var finding))
        {
            var picture = Folder is null ? "" : Path.Combine(Folder, $"{_findings.Count}.png");
            if (Folder is not null)
            {
                Host.SavePicture(picture);
            }
            finding = _findings[$"{kind}: {what}"] = new Finding { First = $"{details} {picture} after\n    {string.Join("\n    ", _trail)}" };
        }
        finding.Count++;
        Write();
    }

    private void Write()
    {
        if (Folder is not null)
        {
            var visits = string.Join(", ", _visits.OrderByDescending(static visit => visit.Value).Select(static visit => $"{visit.Key} {visit.Value}"));
            Directory.CreateDirectory(Folder);
            File.WriteAllText(
                Path.Combine(Folder, "notes.txt"), $"{Actions} actions in {_running.Elapsed.TotalMinutes:0.0} minutes\n\n{Findings}\n{_visits.Count} places: {visits}\n");
        }
    }

    private void Act()
    {
        switch (_random.Next(1000))
        {
            case < 4:
                Reopen("close and open");
                break;
            case < 12:
                Do("sleep some hours");
                Host.SetFocus(false);
                _played += 3600 * _random.Next(1, 60);
                Frame();
                Host.SetFocus(true);
                break;
            case < 24:
                var (width, height) = Windows[_random.Next(Windows.Length)];
                Do($"window {width}×{height}");
                Host.Resize(width, height);
                break;
            case < 80:
                Press(Key.Escape);
                break;
            case < 110:
                Press(Keys[_random.Next(Keys.Length)]);
                break;
            case < 150:
                Fumble();
                break;
            case < 500 when PlayRound(_random):
                break;
            default:
                Touch();
                break;
        }
    }

    /// <summary>Presses several things quickly one after another. Afterwards, the screen must still work.</summary>
    private void Fumble()
    {
        for (var times = _random.Next(2, 6); times > 0 && !Host.IsQuitting; times--)
        {
            var things = Reachable().FindAll(static thing => thing is IPointerClick);
            if (things.Count == 0 || _random.Next(4) == 0)
            {
                Press(_random.Next(2) == 0 ? Key.Escape : Key.Enter);
            }
            else
            {
                var thing = things[_random.Next(things.Count)];
                Do($"press '{NameOf(thing)}' in a hurry");
                Host.Click(thing);
            }
            Pass(_random.Next(3) * 0.08);
        }
        // A round takes some time to begin.
        Pass(3.5);
        var broken = FindBroken().ToHashSet();
        if (broken.Count > 0)
        {
            Pass(2.5);
            foreach (var part in FindBroken().Where(broken.Contains))
            {
                Note("Not whole", part);
            }
        }
    }

    private IEnumerable<string> FindBroken()
    {
        if (Host.Scenes.Find<ViewNavigationManager>() is not { CurrentView: not null } navigation)
        {
            yield break;
        }
        if (navigation.IsRunningAction || navigation.IsChangingViews)
        {
            yield return $"{Where} is still on its way";
        }
        foreach (var view in Host.Scenes.FindAll<ViewController>(includeInactive: true))
        {
            var isShown = navigation.IsOnScreen(view);
            if (isShown != view.IsActiveAndEnabled || (isShown && (view.Get<Group>() is { Alpha: < 1 } || (!view.isModal && view.Box.Local.Length() > 1))))
            {
                yield return $"{Where}: {view.Object.Name} is {(isShown ? "half gone" : "left over")}";
            }
        }
        foreach (var button in Host.Scenes.FindAll<Button>().Where(static button => button.State == ButtonState.Pressed))
        {
            yield return $"{Where}: {NameOf(button)} stays pressed";
        }
    }

    private void Reopen(string why)
    {
        Write();
        if (Host is not null)
        {
            Do(why);
        }
        Open();
        WallClock.Source = Clock;
        Log.Written += Hear;
        Pass(2);
    }

    private void Hear(LogLevel level, string text)
    {
        if (level == LogLevel.Error && text.Split(':')[0].EndsWith("Exception", StringComparison.Ordinal))
        {
            Note("Fault", string.Join(" < ", text.Split('\n').Take(4).Select(static line => line.Trim().Split(" in /")[0])), text);
        }
    }

    private void Press(Key key)
    {
        Do($"{key} key");
        Host.Keyboard.Press(key);
        Frame();
        Host.Keyboard.Release(key);
        Frame();
    }

    /// <summary>Touches something on the screen. Things that were seldom touched before are more likely.</summary>
    private void Touch()
    {
        var things = Reachable();
        foreach (var face in things.Select(static thing => thing.Get<ButtonFace>()).OfType<ButtonFace>())
        {
            if (face.Text.Length > 0 && face.Box.Width < face.LeastWidth(face.Box.Height) - 1)
            {
                Note("Cut", $"{Where}: {face.Text}", $"{face.Box.Width:0} wide, but {face.LeastWidth(face.Box.Height):0} long");
            }
        }
        foreach (var label in Host.Scenes.FindAll<Label>().Where(static label => label is { IsActiveAndEnabled: true, Box.Width: > 0, IsCut: true }))
        {
            // Texts that players have typed may be cut, because they can be longer than any screen.
            if (!Typed.Any(text => text.Length > 5 && label.Text.Contains(text, StringComparison.Ordinal)))
            {
                Note("Cut", $"{Where}: {label.Text}", $"{label.Box.Width:0} × {label.Box.Height:0} in {label.Object.Parent?.Name}");
            }
        }
        if (things.Count > 0)
        {
            Touch(things.MinBy(thing => _random.NextDouble() * (1 + _touched.GetValueOrDefault($"{Where}: {NameOf(thing)}")))!);
        }
    }

    private List<Component> Reachable() =>
        [.. Host.Scenes.FindAll<Component>().Where(static part => part is IPointerClick { IsListening: true } or TextField or ScrollView
            && part is not Widget { IsUsable: false } && HeadlessHost.IsWithinReach(part))];

    private static string NameOf(Component part) =>
        part.Object.GetAllInChildren<Component>().Select(ReadText).FirstOrDefault(static text => !string.IsNullOrWhiteSpace(text))
        ?? part.Get<ButtonFace>()?.Icon?.Name ?? $"{part.GetType().Name} in {part.Object.Parent?.Name}";

    private void Touch(Component thing)
    {
        var name = NameOf(thing);
        var key = $"{Where}: {name}";
        _touched[key] = _touched.GetValueOrDefault(key) + 1;
        switch (thing)
        {
            case TextField field:
                var text = Typed[_random.Next(Typed.Length)];
                Do($"type '{text}' into '{field.Placeholder}'");
                Host.Click(field);
                field.Text = "";
                Host.Keyboard.Type(text);
                Frame();
                if (_random.Next(2) == 0)
                {
                    Press(Key.Enter);
                }
                break;
            case ScrollView:
                Do($"drag {name}");
                var from = thing.Box.WorldCentre;
                Host.Drag(from, from + new Vector2(_random.Next(-500, 500), _random.Next(-800, 800)));
                break;
            default:
                if (_random.Next(8) == 0)
                {
                    Do($"press '{name}' twice");
                    _last = key;
                    Host.Click(thing);
                    Pass(0.1);
                    var pixel = Host.Screen.WorldToPixel(Host.Pointer.Position);
                    Host.Pointer.Press(pixel);
                    Host.Pointer.Release(pixel);
                    Frame();
                    break;
                }
                Do($"press '{name}'");
                ExpectAnAnswer(thing, key);
                break;
        }
    }

    /// <summary>Notes a fault if a press changes nothing on the screen except the button itself, or if a long wait isn't explained.</summary>
    private void ExpectAnAnswer(Component thing, string name)
    {
        Host.Pointer.Move(Host.Screen.WorldToPixel(thing.Box.WorldCentre));
        Pass(0.3);
        // Hashes of the screen before the press. There may be two, because a cursor may blink.
        var before = new HashSet<int>();
        for (var look = 0; look < 6; look++)
        {
            Pass(0.18);
            before.Add(Picture());
        }
        if (!thing.IsAlive() || !HeadlessHost.IsWithinReach(thing))
        {
            return;
        }
        var (others, isChosen) = (Host.Scenes.FindAll<Loading>().ToHashSet(), IsChosen(thing));
        var alert = AlertViewManager.Instance?.CurrentAlert;
        if (thing is Clickable)
        {
            Host.Click(thing);
        }
        else
        {
            ClickAt(thing, -0.4f);
        }
        var (again, hasAnswer) = (_last == name || isChosen, before.Count > 2);
        _last = name;
        for (var look = 0; look < 4 && !hasAnswer; look++)
        {
            Pass(look == 0 ? 0.6 : 0.3);
            // Every press must change something that the player sees. A new alert counts, too, even if it looks like the last one.
            hasAnswer = !before.Contains(Picture()) || AlertViewManager.Instance?.CurrentAlert != alert;
        }
        if (!hasAnswer && thing is not Clickable)
        {
            // In a row of tabs or dots, the first press may have hit the one that is already selected. So this press is further right.
            ClickAt(thing, 0.4f);
            Pass(0.8);
            hasAnswer = !before.Contains(Picture());
        }
        if (!hasAnswer)
        {
            // Some work, such as creating a picture file, takes real time and not the game's time.
            Thread.Sleep(200);
            Pass(0.2);
            // A press may change nothing if the same button was pressed before, or if the option was already selected.
            if (!again && before.Contains(Picture()))
            {
                Note("No answer", name, $"{thing.GetType().Name}, {Host.Screen.PixelWidth}×{Host.Screen.PixelHeight}");
            }
            return;
        }
        if (!IsWaiting())
        {
            return;
        }
        var (where, words) = (Where, ReadAll());
        // A press may cause two waits in a row. So the game has twice the usual time to show why the player is waiting.
        for (var waits = 0; waits < 2 && !IsExplained(); waits++)
        {
            for (var limit = Host.Clock.Now + Explained; Host.Clock.Now < limit && !IsExplained();)
            {
                Pass(0.5, 0.05);
            }
        }
        if (!IsExplained())
        {
            Note("No words", name, "a wait");
        }

        bool IsExplained() => !IsWaiting() || Where != where || ReadAll() is var now
            && (!words.SetEquals(now) || now.Contains(LocalizationManager.Localize("WAITING_LONG")));

        bool IsWaiting() => Host.Scenes.FindAll<Loading>().Any(loading => !others.Contains(loading) && loading.Explanation.Length > 0)
            || (thing.IsAlive() && thing is Button { IsActiveAndEnabled: true, IsWaiting: true } && HeadlessHost.IsWithinReach(thing));
    }

    private void ClickAt(Component thing, float place)
    {
        var pixel = Host.Screen.WorldToPixel(thing.Box.WorldCentre + new Vector2(thing.Box.Width * place, 0));
        Host.Pointer.Press(pixel);
        Host.Pointer.Release(pixel);
        Pass(0.1);
    }

    /// <summary>Tries all ways to leave the screen. Page dots are left alone, because they can lead back from the page with the way out.</summary>
    private void Leave()
    {
        var (from, limit) = (Where, Host.Clock.Now + Patience);
        while (Where == from && Host.Clock.Now < limit)
        {
            Press(Key.Escape);
            Pass(0.7);
            foreach (var thing in Reachable().Where(static thing => thing is IPointerClick and not PageDots).OrderBy(_ => _random.Next()))
            {
                if (Where != from)
                {
                    break;
                }
                if (thing.IsAlive() && HeadlessHost.IsWithinReach(thing))
                {
                    Do($"press '{NameOf(thing)}'");
                    Host.Click(thing);
                    Pass(0.7);
                }
            }
        }
        if (Where == from && !IsMeantToLast)
        {
            Note("No way out", from, string.Join(", ", Reachable().Select(NameOf).Take(12)));
            Reopen("locked in");
        }
        _actionsThere = 0;
    }

    private int Picture()
    {
        using var picture = Host.Renderer.Snapshot();
        using var pixels = picture.PeekPixels();
        var hash = new HashCode();
        hash.AddBytes(pixels.GetPixelSpan());
        return hash.ToHashCode();
    }

    private HashSet<string> ReadAll() => [.. Host.Scenes.FindAll<Component>().Select(ReadText).OfType<string>()];

    private sealed class Finding
    {
        public int Count { get; set; }

        public required string First { get; init; }
    }
}
