namespace Worbix.Engine;

/// <summary>Gets keys and typed text while it is the <see cref="Keyboard.Focus"/>.</summary>
public interface IKeyReceiver
{
    /// <summary>Whether Tab may stop here.</summary>
    bool TakesFocus => true;

    void FocusGained();

    void FocusLost();

    /// <summary>Also called for the repeats of a key that is held. False leaves the key to others, as Tab to the walk from widget to widget.</summary>
    bool KeyPressed(Key key, KeyModifiers modifiers);

    void Typed(string text);
}
