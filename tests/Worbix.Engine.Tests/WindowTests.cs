/*
 * Sends made-up touch events through SDL's queue to a real window host and checks what two buttons
 * notice. The constructor prepares the host, a temporary data folder and the buttons. The test
 * runs the host's own loop, while a coroutine inside it pushes the gestures step by step and
 * finally quits. The buttons' handlers write into a shared list, which is compared once the loop
 * has ended.
 */
using System.Collections;
using SDL;
using static SDL.SDL3;

namespace Worbix.Engine.Tests;

/// <summary>A real window, whose desktop has no screen. The events are those that SDL reports for a touchscreen.</summary>
public sealed unsafe class WindowTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly List<string> _calls = [];
    private readonly WindowHost _host;
    private readonly Dictionary<string, Button> _buttons;

    public WindowTests()
    {
        // SDL reads this hint when its video part starts, so it has to be set before the host is
        // created.
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        (App.DataPath, Sounds.IsMuted) = (_folder, true);
        _host = new WindowHost("Test");
        // Each button is 400 wide and 300 from the centre, so there is a gap of 200 between them
        // and no finger touches both.
        _buttons = new() { ["A"] = new Button().Centred(400, 400, x: -300), ["B"] = new Button().Centred(400, 400, x: 300) };
    }

    /// <param name="gestures">A finger's number, what it does, and the button below it. Those joined by "and" happen within a frame.</param>
    /// <param name="calls">What the buttons have noticed: clicks, and when they look pressed or idle.</param>
    [Theory]
    [InlineData("1 down A, 1 up A, 1 down B, 1 up B", "A Pressed, A, A Idle, B Pressed, B, B Idle")]
    [InlineData("1 down A, rest, 2 down B, 2 up B, 1 up A", "A Pressed, A Idle, B Pressed, B, B Idle")]
    [InlineData("1 down A and 2 down B, 2 up B, 1 up A", "A Pressed, A, A Idle")]
    [InlineData("1 down A, 1 moves B, rest, 2 down A, 2 up A, 1 up B", "A Pressed, A Idle, B Idle")]
    [InlineData("1 down A, 1 cancelled A, 1 down B, 1 up B", "A Pressed, A Idle, B Pressed, B, B Idle")]
    [InlineData("1 down A, another window, 1 up A, 2 down B, 2 up B", "A Pressed, A Idle, B Pressed, B, B Idle")]
    public void The_finger_that_acts_leads_and_leaves_no_trace(string gestures, string calls)
    {
        Assert.SkipWhen(OperatingSystem.IsMacOS(), "A Mac has no touchscreen.");
        foreach (var (name, button) in _buttons)
        {
            button.Clicked += () => _calls.Add(name);
            button.StateChanged += state => _calls.Add($"{name} {state}");
        }
        _host.Scenes.Active.Add(new Layer()).With([.. _buttons.Values]).Run(Play());
        _host.Run();
        // Hovered states are left out. That is why, in the fourth case, B becomes idle without an
        // earlier entry: the finger had only moved onto it.
        Assert.Equal(calls, string.Join(", ", _calls.Where(static call => !call.EndsWith("Hovered", StringComparison.Ordinal))));

        IEnumerator Play()
        {
            foreach (var step in gestures.Split(", "))
            {
                if (step == "rest")
                {
                    // Long enough for a finger that lies still to lose its lead, so that a second
                    // one can click. A finger that has moved keeps it, as the fourth case shows.
                    yield return Wait.Seconds(0.6f);
                    continue;
                }
                foreach (var gesture in step.Split(" and "))
                {
                    Push(gesture.Split(' '));
                }
                // Two frames pass, so that the pushed events are taken from the queue and have
                // acted before the next step.
                yield return null;
                yield return null;
            }
            // Run returns only after this, so it has to come after the last step.
            _host.Quit();
        }
    }

    private void Push(string[] gesture)
    {
        // Losing the focus is the default. "another window" has only two words, so it doesn't
        // match the pattern below and goes out unchanged.
        var happened = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST };
        if (gesture is [var finger, var act, var button])
        {
            var place = _host.Screen.WorldToPixel(_buttons[button].Box.WorldCentre);
            // SDL_Event is a union, so writing the finger event also replaces the type set above.
            // SDL gives a finger's place as a fraction of the window, hence the divisions.
            happened.tfinger = new SDL_TouchFingerEvent
            {
                type = act switch
                {
                    "down" => SDL_EventType.SDL_EVENT_FINGER_DOWN,
                    "moves" => SDL_EventType.SDL_EVENT_FINGER_MOTION,
                    "up" => SDL_EventType.SDL_EVENT_FINGER_UP,
                    _ => SDL_EventType.SDL_EVENT_FINGER_CANCELED,
                },
                fingerID = (SDL_FingerID)ulong.Parse(finger),
                x = place.X / _host.Screen.PixelWidth,
                y = place.Y / _host.Screen.PixelHeight,
            };
        }
        // SDL copies the event into its queue, so the address of a local variable is enough.
        SDL_PushEvent(&happened);
    }

    public void Dispose()
    {
        // The host closes first, while its data folder still exists. Only then are the path reset
        // and the folder deleted.
        _host.Dispose();
        App.DataPath = "";
        Directory.Delete(_folder, recursive: true);
    }
}
