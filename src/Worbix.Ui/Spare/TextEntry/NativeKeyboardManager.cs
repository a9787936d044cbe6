namespace Worbix.Ui;

/// <summary>Receives every change of a text that the player types, and the command to send the text.</summary>
public interface INativeInputField
{
    void TextUpdated(string newText);

    void Send();
}

/// <summary>Stores the text field that the player is writing in, and passes the typed text on to that field.</summary>
public sealed class NativeKeyboardManager : Singleton<NativeKeyboardManager>, INativeInputField
{
    /// <summary>The field that the player is writing in. It stays the active field after its text was sent.</summary>
    public NativeInputField? ActiveNativeInputField { get; private set; }

    public void ShowKeyboard(NativeInputField activeInputField)
    {
        HideKeyboard();
        RegisterActiveField(activeInputField);
        activeInputField.Get<TextField>()!.Focus();
    }

    public void HideKeyboard()
    {
        var field = ActiveNativeInputField;
        UnregisterActiveField();
        if (field.IsAlive())
        {
            field.Get<TextField>()!.Blur();
        }
    }

    public void RegisterActiveField(NativeInputField field) => ActiveNativeInputField = field;

    public void UnregisterActiveField() => ActiveNativeInputField = null;

    public void TextUpdated(string newText) => ActiveNativeInputField?.TextUpdated(newText);

    public void Send() => ActiveNativeInputField?.Send();
}
