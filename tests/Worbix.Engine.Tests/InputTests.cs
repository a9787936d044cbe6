/*
 * Checks how the engine turns pointer and key input into clicks, drags, focus and scrolling. Most
 * tests put components on the shared layer, send input through the host, run frames so that it is
 * handled, and compare what the components have written to the call list with the expected order.
 * The small classes at the end record drags and typed text, cover other components, or look at the
 * input during an update. xUnit creates a new instance for each test case, so the layer and the
 * list start empty.
 */
using System.Numerics;
using SkiaSharp;
using static Worbix.Engine.Ui;

namespace Worbix.Engine.Tests;

public sealed class InputTests : EngineTest
{
    private readonly Layer _layer;
    private readonly List<string> _calls = [];

    public InputTests() => _layer = Host.Scenes.Active.Add(new Layer());

    [Fact]
    public void A_short_press_clicks_a_button_and_a_long_way_drags_the_view_above_instead()
    {
        var button = new Button().Centred(200, 100);
        button.Clicked += () => _calls.Add("clicked");
        button.StateChanged += state => _calls.Add($"{state}");
        _layer.With(new Dragger(_calls).Fill().With(button));
        Host.Frame();

        // A way of 15 is still a click. In the second drag, a way of 45 is split: the drag begins
        // with 20, and the other 25 follow as the first movement. The button then loses its press
        // and becomes idle. It ends up hovered because the pointer is still on it, 45 from the
        // middle of a button that reaches 50.
        Host.Drag(Vector2.Zero, new Vector2(0, 15));
        Assert.Equal(["Hovered", "Pressed", "Hovered", "clicked"], _calls);

        // Drops the first drag's calls. The second that passes keeps the next press from being
        // taken for the second half of a double click.
        _calls.Clear();
        Host.Advance(1);
        Host.Drag(Vector2.Zero, new Vector2(0, 45), frames: 1);
        Assert.Equal(["Pressed", "began 20", "dragged 25", "Idle", "ended", "Hovered"], _calls);
    }

    [Fact]
    public void A_word_that_is_still_traced_does_not_press_a_screen_that_is_one_button()
    {
        // The button fills the screen, so the release is still on it after a way of 300. The
        // length of the way alone keeps this from being a click.
        Record(new Button().Fill());
        Host.Frame();

        Host.Drag(Vector2.Zero, new Vector2(0, 300));
        Assert.Empty(_calls);
    }

    /// <summary>
    /// The refused clicks come after 0.3 s for Single and after 0.45 s for Careful. Single takes
    /// one after 0.45 s, and Careful after 0.65 s. The place matters too: a click 60 away is still
    /// refused, but one 110 away, beyond the first button's half width of 100, counts even after a
    /// short pause.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0, TakenClicks.Single, "opened")]
    [InlineData(0.3f, 110, TakenClicks.Single, "opened, closed")]
    [InlineData(0.45f, 0, TakenClicks.Single, "opened, closed")]
    [InlineData(0.45f, 60, TakenClicks.Careful, "opened")]
    [InlineData(0.45f, 110, TakenClicks.Careful, "opened, closed")]
    [InlineData(0.65f, 0, TakenClicks.Careful, "opened, closed")]
    public void A_quick_second_click_is_not_meant_for_what_the_first_has_opened(float pause, float away, TakenClicks takes, string calls)
    {
        // The cover starts hidden, as otherwise it would take the first click. The first button
        // shows it, so the second click lands on the cover.
        var (cover, field) = (new Button { Takes = takes }.Fill().Hidden(), new Field(_calls));
        cover.Clicked += () => _calls.Add("closed");
        var button = new Button().Centred(200, 100);
        button.Clicked += () =>
        {
            _calls.Add("opened");
            cover.SetActive(true);
            Host.Keyboard.Focus = field;
        };
        _layer.With(field, button, cover);
        Host.Advance(1);

        Click(Vector2.Zero);
        Host.Advance(pause);
        Click(new Vector2(away, 0));
        Assert.Equal(calls, string.Join(", ", _calls));
        // A click that counts also takes the focus from the field, while a refused one leaves it
        // there.
        Assert.Equal(calls == "opened", Host.Keyboard.Focus is not null);
    }

    [Fact]
    public void The_second_click_of_a_double_click_stays_one_when_the_program_hangs_between_them()
    {
        Record(new Button().Centred(200, 100));
        Host.Advance(2);
        Click(Vector2.Zero);
        Host.Advance(0.1f);
        // Press and release both wait for the same frame, which lasts a second. That second must
        // not count as a pause between the clicks: the second one was made about 0.1 s after the
        // first, so it is refused.
        Host.Pointer.Press(Host.Screen.WorldToPixel(Vector2.Zero));
        Host.Pointer.Release(Host.Screen.WorldToPixel(Vector2.Zero));
        Host.Frame(seconds: 1);
        Assert.Equal(["clicked"], _calls);
    }

    /// <summary>
    /// With pauses of 0.2 s, Single takes the first and the third click. The third counts although
    /// it closely follows the refused second, so a refused click doesn't start a new wait. Careful
    /// takes clicks 0.45 s apart here, because they go to the same button. In the test of the
    /// second click above, it refuses such a click after another button was clicked.
    /// </summary>
    [Theory]
    [InlineData(TakenClicks.Single, 0.2f, 2)]
    [InlineData(TakenClicks.Single, 0.45f, 4)]
    [InlineData(TakenClicks.Careful, 0.45f, 4)]
    [InlineData(TakenClicks.Every, 0.2f, 4)]
    public void A_button_takes_a_double_click_once_and_every_click_that_comes_later(TakenClicks takes, float pause, int hits)
    {
        Record(new Button { Takes = takes }.Centred(200, 100));
        Host.Advance(1);
        for (var i = 0; i < 4; i++)
        {
            Click(Vector2.Zero);
            Host.Advance(pause);
        }
        Assert.Equal(hits, _calls.Count);
    }

    [Fact]
    public void Hands_rest_when_they_move_nothing_though_the_mouse_may_tremble()
    {
        // The large movement comes first, so that the second check shows a change to rest. The
        // mouse then still moves by one pixel every 0.1 s, for 1.2 s in all.
        Tremble(pixels: 20);
        Assert.False(Host.Attention.IsAtRest);
        Tremble(pixels: 1);
        Assert.True(Host.Attention.IsAtRest);

        void Tremble(int pixels)
        {
            for (var i = 0; i < 12; i++)
            {
                Host.Pointer.Move(new Vector2(200 + i % 2 * pixels, 200));
                Host.Advance(0.1f);
            }
        }
    }

    /// <summary>The times of the press and the release are in seconds after a screen has appeared.</summary>
    [Theory]
    [InlineData(-0.1f, 0.9f, false, "Enter")]
    [InlineData(0.4f, 0.7f, false, "")]
    [InlineData(0.7f, 0.8f, false, "Enter, clicked")]
    [InlineData(0.1f, 0.2f, true, "Enter, clicked")]
    public void What_appears_by_itself_takes_no_press_before_the_player_has_noticed_it(float press, float release, bool isAskedFor, string calls)
    {
        // The second button lies 300 higher, out of the pointer's way. It has the focus and gets
        // Enter, while the mouse presses the first one. So both kinds of input are tested at the
        // same moment.
        var (button, focused) = (new Button().Centred(200, 100), new Button().Centred(200, 100, y: 300));
        button.Clicked += () => _calls.Add("clicked");
        focused.Clicked += () => _calls.Add("Enter");
        _layer.With(button, focused);
        Host.Frame();
        if (isAskedFor)
        {
            // Here the press comes 0.3 s after Appear, which is earlier than the 0.4 s that are
            // refused below, and yet it is taken. So it isn't the waiting time that lets it
            // through.
            Host.Attention.Appear();
        }
        else
        {
            // Appear runs after 0.2 s, so a press at -0.1 comes before it. Enter then still works,
            // but the mouse click is lost, as it is released after the screen has appeared. With
            // 0.4 and 0.7, the time of the press decides, not that of the release.
            button.Invoke(Host.Attention.Appear, 0.2f);
        }
        Host.Advance(0.2f + press);
        Host.Keyboard.Focus = focused;
        Host.Keyboard.Press(Key.Enter);
        Host.Frame();
        Host.Pointer.Press(Host.Screen.WorldToPixel(Vector2.Zero));
        Host.Advance(release - press);
        Host.Pointer.Release(Host.Screen.WorldToPixel(Vector2.Zero));
        Host.Frame();
        Assert.Equal(calls, string.Join(", ", _calls));
    }

    [Fact]
    public void A_drag_goes_to_the_nearest_view_that_moves_in_its_direction()
    {
        // The inner view is nearer to the pointer, but wants upward drags. The way (100, 30) is
        // mostly sideways, so the outer view has to get it.
        _layer.With(new Dragger(_calls, isSideways: true).Fill().With(new Dragger(_calls, isSideways: false).Fill()));
        Host.Frame();

        Host.Drag(Vector2.Zero, new Vector2(100, 30), frames: 1);

        Assert.StartsWith("sideways began", _calls[0]);
    }

    [Theory]
    [InlineData("plain", true)]
    [InlineData("switched off", false)]
    [InlineData("passing", false)]
    [InlineData("invisible", false)]
    [InlineData("clipped", false)]
    [InlineData("clipped corner", false)]
    [InlineData("covered", false)]
    [InlineData("covered by a higher layer", false)]
    public void Clicks_respect_groups_clips_and_what_lies_on_top(string how, bool expected)
    {
        var button = new Button().Centred(100, 100);
        button.Clicked += () => _calls.Add("clicked");
        var group = new Group().Centred(100, 100, x: 200).With(button);
        _layer.With(group);
        // "plain" has no case and changes nothing. It shows that the click works without any of
        // the obstacles.
        switch (how)
        {
            case "switched off":
                group.IsInteractable = false;
                break;
            case "passing":
                group.BlocksPointer = false;
                break;
            case "invisible":
                group.Alpha = 0;
                break;
            case "clipped":
                group.Object.Add(new Clip());
                // The group reaches 50 from its middle. The button, moved by 101, begins at 51 and
                // so lies wholly outside the clip.
                button.Box.Anchored = new Vector2(101, 0);
                break;
            case "clipped corner":
                group.Object.Add(new Clip { Corner = 50 });
                // Corners of 50 turn the box of 100 into a circle. The button's middle is about 64
                // from the circle's centre, so it is cut off, though it lies within the square.
                button.Box.Anchored = new Vector2(-45, 45);
                break;
            case "covered":
                _layer.With(new Cover { TakesPointer = true }.Fill());
                break;
            case "covered by a higher layer":
                _layer.Order = 1;
                Host.Scenes.Active.Add(new Layer { Order = 2 }).With(new Cover { TakesPointer = true }.Fill());
                break;
        }
        Host.Frame();
        Host.Click(button);

        Assert.Equal(expected, _calls.Count > 0);
    }

    [Fact]
    public void Hits_follow_rotation_and_scale()
    {
        var button = new Button().Centred(100, 100, y: 200);
        button.Clicked += () => _calls.Add("clicked");
        var parent = new Area().Centred(100, 100).With(button);
        // The scale applies before the rotation. The button's place (0, 200) becomes (0, 100) and
        // is then turned to (-100, 0). Its half size of 50 by 50 becomes 100 by 25, and after the
        // turn 25 by 100.
        parent.Box.Rotation = 90;
        parent.Box.Scale = new Vector2(2, 0.5f);
        _layer.With(parent);
        Host.Frame();

        // The turned and scaled button reaches from (-125, -100) to (-75, 100). So the first click hits it, and the other two don't.
        Click(new Vector2(-120, 95));
        Assert.Single(_calls);
        Click(new Vector2(-130, 0));
        Click(new Vector2(-100, 105));
        Assert.Single(_calls);
    }

    [Fact]
    public void A_swift_swipe_leaves_no_gap_in_the_path()
    {
        // These signals all fall into one frame. The path runs from the press to the release, so
        // it leaves out -300 before and 400 after. The next frame has no new signals, and its path
        // is empty.
        Host.Pointer.Move(At(-300));
        Host.Pointer.Press(At(-200));
        Host.Pointer.Move(At(0));
        Host.Pointer.Move(At(200));
        Host.Pointer.Release(At(250));
        Host.Pointer.Move(At(400));
        Vector2[] path = [];
        _layer.Object.Add(new Watcher(() => path = Host.Pointer.Path.ToArray()));

        Host.Frame();
        Assert.Equal([-200, 0, 200, 250], path.Select(point => point.X));

        Host.Frame();
        Assert.Empty(path);

        Vector2 At(float x) => Host.Screen.WorldToPixel(new Vector2(x, 0));
    }

    [Fact]
    public void The_focused_field_gets_keys_first_and_Tab_walks_on()
    {
        var (first, second) = (new Field(_calls), new Field(_calls));
        _layer.With(first.At(0, 0, 100, 100), second.At(0, 200, 100, 100));
        var escapes = 0;
        _layer.Object.Add(new Watcher(() => escapes += Host.Keyboard.WasPressed(Key.Escape) ? 1 : 0));
        Host.Frame();

        // Without a focus, Tab goes to the first field. The field then uses up Escape, so the
        // watcher doesn't count it.
        Host.Keyboard.Press(Key.Tab);
        Host.Keyboard.Press(Key.Escape);
        Host.Frame();
        Assert.Equal((first, 0), (Host.Keyboard.Focus, escapes));

        // Going back from the first field leads round to the last one, which gets the text.
        Host.Keyboard.Press(Key.Tab, KeyModifiers.Shift);
        Host.Keyboard.Type("ü");
        Host.Frame();
        Assert.Equal((second, "ü"), (Host.Keyboard.Focus, _calls.Single()));

        Click(Vector2.Zero);
        Assert.Null(Host.Keyboard.Focus);
        // Escape is still held from before, so it is released to make the next press a new one.
        // Nothing has the focus now, and the watcher sees the key. The repeated press and the
        // second frame add nothing to the count.
        Host.Keyboard.Release(Key.Escape);
        Host.Advance(0.6f);
        Host.Keyboard.Press(Key.Escape);
        Host.Keyboard.Press(Key.Escape);
        Host.Frame();
        Host.Frame();
        Assert.Equal(1, escapes);
    }

    [Fact]
    public void Keys_work_the_buttons_in_reach_and_scroll_to_them()
    {
        var buttons = Enumerable.Range(0, 20).Select(_ => new Button().Sized(height: 200)).ToArray();
        // The padding leaves room for something that covers the list's end, such as a button.
        var list = Scroll(0, new Insets(0, 0, 0, 300), buttons).Fill();
        _layer.With(list);
        buttons[^1].Clicked += () => _calls.Add("last");
        Host.Frame();

        // Going back without a focus starts at the last button, which is out of view at first,
        // since the buttons are 4000 high together. The list gets 0.6 s to scroll there. The
        // second Enter is a repeat of a held key and doesn't click again.
        Host.Keyboard.Press(Key.Tab, KeyModifiers.Shift);
        Host.Advance(0.6f);
        Host.Keyboard.Press(Key.Enter);
        Host.Keyboard.Press(Key.Enter);
        Host.Frame();

        Assert.Equal(["last"], _calls);
        // 0 is the list's end. It is reached only if the list also scrolls past the padding, not
        // just until the button is visible.
        Assert.Equal(0, list.NormalisedPosition.Y, tolerance: 0.001f);

        var dialog = new Button().Centred(300, 100);
        // The cover lies over the list, so Tab must skip the list's buttons and go to the
        // dialog's.
        _layer.With(new Cover { TakesPointer = true }.Fill().With(dialog));
        Host.Keyboard.Release(Key.Tab);
        Host.Keyboard.Press(Key.Tab);
        Host.Frame();
        Assert.Equal(dialog, Host.Keyboard.Focus);
    }

    [Fact]
    public void A_button_that_is_switched_off_while_it_works_no_longer_looks_busy_afterwards()
    {
        var button = new Button().Centred(200, 100);
        button.StateChanged += state => _calls.Add($"{state}");
        _layer.With(button);

        // The setters report states directly, without a frame. When the waiting ends, the button
        // must go to Disabled and not back to Idle.
        button.IsWaiting = true;
        button.IsInteractable = false;
        button.IsWaiting = false;

        Assert.Equal(["Waiting", "Disabled"], _calls);
    }

    [Fact]
    public void A_toggle_reports_clicks_but_no_silent_changes()
    {
        var toggle = new Toggle().Centred(100, 100);
        toggle.Changed += isOn => _calls.Add($"{isOn}");
        _layer.With(toggle);
        Host.Frame();

        // The first click reports False, which shows that the silent change did switch the toggle
        // on.
        toggle.SetWithoutEvent(true);
        Host.Click(toggle);
        Host.Click(toggle);

        Assert.Equal(["False", "True"], _calls);
    }

    /// <summary>Adds a button whose clicks are recorded.</summary>
    private Button Record(Button button)
    {
        button.Clicked += () => _calls.Add("clicked");
        _layer.With(button);
        return button;
    }

    /// <summary>
    /// Presses and releases within a single frame, so hardly any time passes. Tests add their own
    /// pauses between clicks.
    /// </summary>
    private void Click(Vector2 world)
    {
        Host.Pointer.Press(Host.Screen.WorldToPixel(world));
        Host.Pointer.Release(Host.Screen.WorldToPixel(world));
        Host.Frame();
    }

    private sealed class Dragger(List<string> calls, bool? isSideways = null) : Component, IDragged
    {
        private readonly string _name = isSideways switch { null => "", true => "sideways ", false => "upwards " };

        /// <summary>
        /// Null takes any direction. Otherwise the longer axis decides, and a way with equal parts,
        /// such as (30, 30), counts as upwards.
        /// </summary>
        public bool WantsDrag(Vector2 way) => isSideways is null || isSideways == MathF.Abs(way.X) > MathF.Abs(way.Y);

        public void DragBegan(PointerEvent pointer) => calls.Add($"{_name}began {pointer.Delta.Length():0}");

        public void Dragged(PointerEvent pointer) => calls.Add($"{_name}dragged {pointer.Delta.Length():0}");

        public void DragEnded(PointerEvent pointer) => calls.Add($"{_name}ended");
    }

    /// <summary>
    /// Draws nothing, but can still keep the pointer from what lies below.
    /// </summary>
    private sealed class Cover : Graphic
    {
        protected internal override void Paint(SKCanvas canvas, SKSize size) { }
    }

    /// <summary>
    /// Runs during the update, so a test can read input that belongs to a single frame, such as the
    /// path or a key press.
    /// </summary>
    private sealed class Watcher(Action look) : Component
    {
        protected internal override void OnUpdate() => look();
    }

    private sealed class Field(List<string> calls) : Component, IKeyReceiver, IPointerListener
    {
        /// <summary>
        /// True means that the key is used up. Tab gets false, and so can move the focus on.
        /// </summary>
        public bool KeyPressed(Key key, KeyModifiers modifiers) => key == Key.Escape;

        public void Typed(string text) => calls.Add(text);
    }
}
