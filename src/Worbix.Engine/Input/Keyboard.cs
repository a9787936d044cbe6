using System.Numerics;

namespace Worbix.Engine;

/// <summary>Reports which keys were pressed, and sends keys and typed text to the focused component.</summary>
public sealed class Keyboard
{
    private const int NotchesOfPage = 8;

    /// <summary>Enough notches of the mouse wheel to reach the end of any list.</summary>
    private const int NotchesToEnd = 10_000;

    private static readonly int KeyCount = Enum.GetValues<Key>().Length;
    private readonly List<Signal> _signals = [];
    private readonly bool[] _down = new bool[KeyCount];
    private readonly bool[] _pressed = new bool[KeyCount];

    /// <summary>The component that gets keys and text. It is notified when it gains or loses the focus. A click elsewhere clears the focus.</summary>
    public IKeyReceiver? Focus
    {
        get;
        set
        {
            var before = field;
            if (Fields.Replace(ref field, value))
            {
                before?.FocusLost();
                value?.FocusGained();
            }
        }
    }

    /// <summary>Whether the key went down since the last frame, and the focused component didn't use it.</summary>
    public bool WasPressed(Key key) => _pressed[(int)key];

    // The window, or a test, calls these methods. The scene gets the keys in the next frame.

    /// <summary>Also called for the repeats of a key that is held down.</summary>
    public void Press(Key key, KeyModifiers modifiers = KeyModifiers.None) => _signals.Add(new Signal(key, modifiers));

    public void Release(Key key) => _signals.Add(new Signal(key, IsRelease: true));

    public void Type(string text) => _signals.Add(new Signal(Text: text));

    internal void Deliver()
    {
        if (Focus is Component { IsActiveAndEnabled: false })
        {
            Focus = null;
        }
        for (var i = 0; i < _signals.Count; i++)
        {
            Guard.Run((Keyboard: this, Signal: _signals[i]), static x => x.Keyboard.Handle(x.Signal));
        }
        _signals.Clear();
    }

    internal void EndFrame() => Array.Clear(_pressed);

    private void Handle(Signal signal)
    {
        var attention = Host.Current.Attention;
        attention.Touch();
        // A popup or another screen may cover the focused widget. Then the keys aren't meant for the widget.
        var isCovered = Focus is Component focused && !IsInReach(focused);
        if (signal.Text is { } text)
        {
            if (!isCovered)
            {
                Focus?.Typed(text);
            }
            return;
        }
        var isRepeat = _down[(int)signal.Key];
        _down[(int)signal.Key] = !signal.IsRelease;
        if (signal.IsRelease)
        {
            return;
        }
        // A key that is held down presses only once.
        if (signal.Key is Key.Enter or Key.Space or Key.Escape && (isRepeat || !attention.TakePress(signal.Time)))
        {
            return;
        }
        if (isCovered && signal.Key == Key.Enter)
        {
            Focus = null;
        }
        if (!isCovered && Focus?.KeyPressed(signal.Key, signal.Modifiers) == true)
        {
            return;
        }
        _pressed[(int)signal.Key] |= !isRepeat;
        if (signal.Key == Key.Tab)
        {
            Walk(signal.Modifiers.HasFlag(KeyModifiers.Shift) ? -1 : 1);
        }
        else if (NotchesOf(signal.Key) is var notches && notches != Vector2.Zero)
        {
            Host.Current.Pointer.Turn(notches, isNew: !isRepeat);
        }
    }

    /// <summary>For each key that scrolls, the notches of the mouse wheel that have the same effect.</summary>
    private static Vector2 NotchesOf(Key key) => key switch
    {
        Key.Up => new(0, 1),
        Key.Down => new(0, -1),
        Key.Left => new(1, 0),
        Key.Right => new(-1, 0),
        Key.PageUp => new(0, NotchesOfPage),
        Key.PageDown => new(0, -NotchesOfPage),
        Key.Home => new(0, NotchesToEnd),
        Key.End => new(0, -NotchesToEnd),
        _ => Vector2.Zero,
    };

    /// <summary>Moves the focus to another widget, in the order of the scene tree. Covered widgets are left out.</summary>
    private void Walk(int step)
    {
        var stops = Host.Current.Renderer.FindLayers().ToArray()
            .SelectMany(static layer => layer.Object.GetAllInChildren<IKeyReceiver>())
            .Where(static receiver => receiver.TakesFocus && IsInReach((Component)receiver))
            .ToList();
        if (stops.Count == 0)
        {
            return;
        }
        var current = Focus is null ? -1 : stops.IndexOf(Focus);
        var next = current < 0 && step < 0 ? stops.Count - 1 : current + step;
        Focus = stops[(next + stops.Count) % stops.Count];
        var widget = ((Component)Focus).Object;
        widget.GetInParents<ScrollView>()?.Reveal(widget);
    }

    private static bool IsInReach(Component widget)
    {
        // The focus can move to a widget that is outside the visible part of a list. The list then scrolls to the widget. But in a list without an
        // end, only the visible widgets can get the focus. Otherwise, Tab would never reach the widgets after the list.
        var view = widget.GetInParents<ScrollView>();
        return Pointer.Reaches(view is null or { IsEndless: true } ? widget.Object : view.Object);
    }

    private readonly record struct Signal(Key Key = Key.None, KeyModifiers Modifiers = KeyModifiers.None, bool IsRelease = false, string? Text = null)
    {
        /// <summary>The time of the frame before it. The player may have pressed the key right after that frame, even if the next one came late.</summary>
        public double Time { get; } = Host.Current.Clock.Now;
    }
}

[Flags]
public enum KeyModifiers
{
    None = 0,
    Shift = 1,

    /// <summary>Control, or Command on a Mac.</summary>
    Command = 2,
    Alt = 4,
}

public enum Key
{
    None,
    Escape,
    Enter,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    Space,
    A,
    C,
    V,
    X,
    Y,
    Z,
    F1,
    F2,
    F3,
    F4,
}
