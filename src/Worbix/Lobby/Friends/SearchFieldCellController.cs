namespace Worbix.Lobby;

/// <summary>The row of a list in which one looks for a player by name.</summary>
public sealed class SearchFieldCellController : TableCell
{
    public const float Height = 128;

    public SearchFieldCellController()
    {
        inputField = Input(Localize("LIST_FRIENDS_SEARCHBOX_PLACEHOLDER"));
        inputField.Submitted += _ => OnFinishedTyping();
        this.With(Field(inputField, Icons.Search).AlongTop(104, 0, Metrics.Margin));
    }

    public event Action<string>? OnTextFieldFinishedClicked;

    public TextField inputField { get; }

    public void OnFinishedTyping()
    {
        var text = inputField.Text;
        inputField.Text = "";
        OnTextFieldFinishedClicked?.Invoke(text);
    }
}
