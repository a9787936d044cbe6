using System.Numerics;
using System.Text.RegularExpressions;
using Worbix.Engine;
using Worbix.Look;
using Worbix.Ui;

namespace Worbix.Trial;

/// <summary>
/// The game without a window. A test plays like a person who reads the screen: it waits for a button, presses it, and sees where that leads.
/// <code>
/// Press("Play", "Got it");
/// var round = Arrive&lt;GameController&gt;();
/// Assert.True(Shows("Round 1"));
/// Back();
/// </code>
/// The rest is done through <see cref="Host"/>. A text may end with "*", which stands for anything. Pictures within texts don't count.
/// </summary>
public abstract partial class GameTest : IDisposable
{
    protected GameTest(int width = 540, int height = 960) => Host = new HeadlessHost(width, height);

    /// <summary>For tests that start the game themselves.</summary>
    protected GameTest(HeadlessHost? host) => Host = host!;

    public HeadlessHost Host { get; protected set; }

    /// <summary>All texts on the screen, from the bottom layer to the top.</summary>
    private IEnumerable<(string Text, Component Part)> Texts =>
        from part in Host.Scenes.FindAll<Component>()
        let text = ReadText(part)
        where !string.IsNullOrEmpty(text)
        select (Markup.Replace(text, ""), part);

    [GeneratedRegex("<[^>]+> ?")]
    private static partial Regex Markup { get; }

    public virtual void Dispose()
    {
        if (Host is not null)
        {
            // If a test fails, its report contains what it has logged.
            Log.Info($"On the screen: {string.Join(" | ", Texts.Select(static shown => shown.Text))}");
            Host.Dispose();
        }
        GC.SuppressFinalize(this);
    }

    /// <summary>Shows a screen without the rest of the game.</summary>
    protected void Open(Component screen) => Host.Scenes.Active.Add(new Layer()).With(screen);

    /// <summary>
    /// Presses one button after the other, each as soon as it is within reach. If several buttons have the same text, the last one is pressed.
    /// </summary>
    protected void Press(params string[] texts)
    {
        foreach (var text in texts)
        {
            // A press on a moving button would miss it, so this waits until the button stands still.
            Clickable? button = null;
            Vector2? place = null;
            Wait(
                () =>
                {
                    var before = place;
                    button = FindButton(text);
                    place = button?.Box.WorldCentre;
                    return place is not null && place == before;
                },
                $"No button \"{text}\"");
            Host.Click(button!);
            Host.Advance(0.6f);
        }
    }

    protected bool Shows(string text) => Texts.Any(shown => Fits(shown.Text, text));

    /// <summary>Whether this screen or popup is the one on top.</summary>
    protected bool IsOn<T>() where T : Component => Host.Scenes.Find<ViewNavigationManager>()?.CurrentView?.Get<T>() is not null;

    /// <summary>Waits until this screen or popup is on top and has stopped moving.</summary>
    protected T Arrive<T>() where T : Component
    {
        Wait(IsOn<T>, $"No {typeof(T).Name}");
        Host.Advance(0.6f);
        return Host.Scenes.Find<T>()!;
    }

    /// <summary>Presses the back key, which closes what lies on top.</summary>
    protected void Back()
    {
        Host.Look();
        Host.Keyboard.Press(Key.Escape);
        Host.Keyboard.Release(Key.Escape);
        Host.Advance(0.6f);
    }

    /// <summary>Presses the place where the target was, even if something else is there now.</summary>
    protected void PressBlindly(Component target)
    {
        var pixel = Host.Screen.WorldToPixel(target.Box.WorldCentre);
        Host.Pointer.Press(pixel);
        Host.Pointer.Release(pixel);
        Host.Frame();
    }

    /// <summary>Runs the action in the next frame. Otherwise, the game would take it for the result of the last press.</summary>
    protected void ByItself(Action action)
    {
        Host.MainThread.Post(_ => action(), null);
        Host.Frame();
    }

    /// <summary>Lets the game run until something has happened, such as an answer of the server.</summary>
    protected void Wait(Func<bool> isDone, string fault = "It takes too long")
    {
        // While the computer is busy, little time passes in the game. So the wait only fails after 20 seconds on both clocks.
        var (limit, end) = (System.Environment.TickCount64 + 20_000, Host.Clock.Now + 20);
        for (; !isDone(); Thread.Sleep(1))
        {
            if (System.Environment.TickCount64 > limit && Host.Clock.Now > end)
            {
                throw new TimeoutException(fault);
            }
            Host.Frame();
        }
    }

    protected T Wait<T>(Task<T> task)
    {
        Wait((Task)task);
        return task.Result;
    }

    protected void Wait(Task task)
    {
        Wait(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    private protected static string? ReadText(Component part) =>
        (part as Label)?.Text ?? (part as ButtonFace)?.Text ?? (part as Section)?.Text ?? (part as ToggleFace)?.Text;

    protected Clickable? FindButton(string text) => Texts.Where(shown => Fits(shown.Text, text))
        .Select(static shown => shown.Part.Object.GetInParents<Clickable>())
        .LastOrDefault(static button => button is { IsInteractable: true, IsActiveAndEnabled: true } && HeadlessHost.IsWithinReach(button));

    private static bool Fits(string shown, string text) =>
        text.EndsWith('*') ? shown.StartsWith(text[..^1], StringComparison.Ordinal) : shown == text;
}
