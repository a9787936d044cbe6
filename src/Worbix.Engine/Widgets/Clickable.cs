namespace Worbix.Engine;

/// <summary>A widget that can be clicked. Enter and Space click it while it has the keyboard's focus.</summary>
public abstract class Clickable : Widget, IPointerClick, IKeyReceiver
{
    /// <summary>Whether the Tab key can move the focus here. False in rounds: they need the mouse, so a press of a key would be a mistake.</summary>
    public bool TakesFocus { get; set; } = true;

    bool IKeyReceiver.TakesFocus => TakesFocus && IsUsable;

    /// <summary>Has the same effect as a click, if the widget is usable.</summary>
    public abstract void Click();

    void IPointerClick.PointerClick(PointerEvent pointer) => Click();

    bool IKeyReceiver.KeyPressed(Key key, KeyModifiers modifiers)
    {
        if (key is not (Key.Enter or Key.Space))
        {
            return false;
        }
        Click();
        return true;
    }
}
