namespace Worbix.Ui;

/// <summary>A text field that raises events when the player types a text, and when they send it with Enter.</summary>
public sealed class NativeInputField : BehaviourBase, INativeInputField
{
    private TextField _field = null!;
    private string _lastText = "";

    public event Action<string>? OnTextUpdated;

    public event Action? OnSend;

    protected override void OnCreated()
    {
        _field = Get<TextField>()!;
        _field.Changed += Follow;
        _field.Submitted += _ => Send();
        _field.FocusChanged += TakeKeyboard;
    }

    public void TextUpdated(string newText)
    {
        _lastText = newText;
        Guard.Raise(OnTextUpdated, newText);
        _field.Text = newText;
    }

    /// <summary>Sends the text, like the Enter key. If a listener has cleared the field, the cursor stays in it for the next text.</summary>
    public void Send()
    {
        Guard.Raise(OnSend);
        if (_field.Text.Length == 0 && NativeKeyboardManager.Instance is { } keyboard && keyboard.ActiveNativeInputField == this)
        {
            keyboard.ShowKeyboard(this);
        }
    }

    /// <inheritdoc cref="NativeInputFieldValidationFeedback"/>
    public void SetAsValid(bool isValid) => GetInParents<FieldFace>()?.Object.GetOrAdd<NativeInputFieldValidationFeedback>().SetAsValid(isValid);

    private void Follow(string text)
    {
        if (text != _lastText)
        {
            TextUpdated(text);
        }
    }

    private void TakeKeyboard(bool hasFocus)
    {
        if (hasFocus)
        {
            NativeKeyboardManager.Instance?.RegisterActiveField(this);
        }
    }
}
