namespace Worbix.Ui;

/// <summary>A field that a keyboard writes into.</summary>
public interface INativeInputField
{
    void TextUpdated(string newText);

    void Send();
}

/// <summary>Knows the field that has the keyboard. It passes on to that field what a keyboard with its own editor reports.</summary>
public sealed class NativeKeyboardManager : Worbix.Client.Singleton<NativeKeyboardManager>, INativeInputField
{
    /// <summary>The field keeps the keyboard after its text was sent.</summary>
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
