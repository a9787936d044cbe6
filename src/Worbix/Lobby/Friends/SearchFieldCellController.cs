/*
 * Passes the typed text to the listeners of OnTextFieldFinishedClicked, whether the player submits
 * the field or presses the search button, and empties the field for the next search.
 */
namespace Worbix.Lobby;

/// <summary>A list's row with a text field, to look for a player by name.</summary>
public sealed class SearchFieldCellController : TableCell
{
    public const float Height = 128;

    public SearchFieldCellController()
    {
        var search = IconButton(Icons.Search, OnFinishedTyping).Sized(104, 104);
        search.IsInteractable = false;
        inputField = Input(Localize("LIST_FRIENDS_SEARCHBOX_PLACEHOLDER"));
        inputField.Submitted += _ => OnFinishedTyping();
        inputField.Changed += text => search.IsInteractable = text.Length > 0;
        this.With(Row(Metrics.Gap, Field(inputField).Grow(), search).AlongTop(104, 0, Metrics.Margin));
    }

    public event Action<string>? OnTextFieldFinishedClicked;

    public TextField inputField { get; }

    /// <summary>
    /// Submitting an empty field also gets here, because only the button depends on the text's
    /// length. Listeners must therefore accept "".
    /// </summary>
    public void OnFinishedTyping()
    {
        // Read before the field is cleared, or listeners would get "".
        var text = inputField.Text;
        inputField.Text = "";
        OnTextFieldFinishedClicked?.Invoke(text);
    }
}
