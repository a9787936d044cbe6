/*
 * Asks for a last confirmation and reports the choice through the two callbacks given to Open; it
 * sends no deletion request itself. The buttons, the scrim and Dismiss all run through End, and
 * leaving without an answer counts as cancelling.
 */
using static Worbix.Help.Localisation;

namespace Worbix.Help;

/// <summary>The last question before everything is deleted.</summary>
public sealed class RemoveDataConfirmationView : AbstractDataManagementView
{
    private readonly PlainLabel _title = Heading();
    private readonly RichLabel _description = Paragraph();
    private readonly Button _confirmButton;
    private readonly Button _cancelButton;
    private Action? _confirmed;
    private Action? _cancelled;

    public RemoveDataConfirmationView() => this.With(Scrim(Dismiss), Popup(
        Crest(Icons.Delete, Tone.Bad),
        _title.Sized(height: 80),
        _description,
        Buttons(
            _cancelButton = Button("", () => End("remove_data_cancel_button", _cancelled)),
            _confirmButton = DangerButton("", () => End("remove_data_confirmation_button", _confirmed)))));

    /// <summary>
    /// Replaces both callbacks at each opening, so those of an earlier opening can't run. An empty
    /// email leaves out the lines about the notification; null isn't allowed, because the length is
    /// read.
    /// </summary>
    public void Open(Action confirmed, Action cancelled, string email)
    {
        Open();
        (_confirmed, _cancelled) = (confirmed, cancelled);
        _description.Text = GetString("remove_data_confirmation_description")
            + (email.Length > 0 ? $"\n\n{GetString("notify_me_via_email_when_done")}\n{email}" : "");
        TovCenter.TriggerInteraction("remove_data_confirmation_view");
    }

    /// <summary>Called when the player leaves without an answer.</summary>
    internal void Dismiss() => End("remove_data_close_button", _cancelled);

    protected override void OnEnabled()
    {
        _title.Text = GetString("remove_data_confirmation_title");
        _confirmButton.Face.Text = GetString("confirm");
        _cancelButton.Face.Text = GetString("cancel");
    }

    /// <summary>
    /// Does nothing, because the popup shows only what Open was given.
    /// </summary>
    protected override void OnDataRequestStatusResponse(PrivacyResponseModel response)
    {
    }

    /// <summary>
    /// The callback runs before Close, so the screen below has already changed when the popup goes.
    /// </summary>
    private void End(string button, Action? answer)
    {
        TovCenter.TriggerInteraction(button);
        answer?.Invoke();
        Close();
    }
}
