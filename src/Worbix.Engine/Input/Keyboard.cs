namespace Worbix.Engine;

/// <summary>Keys for those who ask each frame, and typed text for the focused field.</summary>
public sealed class Keyboard
{
    /// <summary>Who gets keys and text. Setting it tells the one before and the new one; a press of the pointer elsewhere clears it.</summary>
    public IKeyReceiver? Focus
    {
        get;
        set
        {
            if (field == value)
            {
                return;
            }
            var before = field;
            field = value;
            before?.FocusLost();
            value?.FocusGained();
        }
    }

    public bool WasPressed(Key key) => false;

    public bool IsDown(Key key) => false;

    // The window, or a test, tells what was typed; all of it reaches the scene in the next frame.

    public void Press(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
    }

    public void Release(Key key)
    {
    }

    public void Type(string text)
    {
    }

    internal void Deliver()
    {
    }

    internal void EndFrame()
    {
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
    Z,
    F1,
    F2,
    F3,
    F4,
}
