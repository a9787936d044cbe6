namespace Worbix.Engine;

/// <summary>A component that gets keys and typed text while it is the <see cref="Keyboard.Focus"/>.</summary>
public interface IKeyReceiver
{
    /// <summary>Whether the Tab key can move the focus to this component.</summary>
    bool TakesFocus => this is not Widget { IsUsable: false };

    void FocusGained() => (this as Component)?.Invalidate();

    void FocusLost() => (this as Component)?.Invalidate();

    /// <summary>
    /// Also called repeatedly while a key is held down. If the component doesn't use the key, this returns false, and the key has its general effect.
    /// For example, Tab moves the focus to the next widget.
    /// </summary>
    bool KeyPressed(Key key, KeyModifiers modifiers);

    void Typed(string text) { }
}
