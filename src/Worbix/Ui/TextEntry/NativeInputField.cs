using Worbix.Look;

namespace Worbix.Ui;

/// <summary>Tells a text field's owner what is typed into it, and when it is sent. Enter sends.</summary>
public sealed class NativeInputField : BehaviourBase
{
    public event Action<string>? OnTextUpdated;

    public event Action? OnSend;

    protected override void OnCreated()
    {
        var field = Get<TextField>()!;
        field.Changed += text => OnTextUpdated?.Invoke(text);
        field.Submitted += _ => Send();
    }

    /// <summary>Does what Enter does. A field that was emptied by it waits for the next text.</summary>
    public void Send()
    {
        OnSend?.Invoke();
        if (Get<TextField>() is { Text: "" } field)
        {
            field.Focus();
        }
    }

    /// <summary>Marks the field as one to be mended.</summary>
    public void SetAsValid(bool isValid) => GetInParents<FieldFace>()?.HasError = !isValid;
}
