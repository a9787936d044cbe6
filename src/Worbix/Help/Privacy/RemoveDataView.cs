/*
 * Switches one screen between a default state, where a deletion can be requested with an optional
 * email address, and a pending state, which shows the days left and a button to cancel. The
 * player's clicks go through RemoveDataModel and the server's answers through
 * OnDataRequestStatusResponse; both end in ShowDefault or ShowPending. After a click the screen
 * changes at once, and only then is the latest status requested. OnCreated must run first, because
 * it creates the model.
 */
using Worbix.Wire;
using static Worbix.Help.Localisation;

namespace Worbix.Help;

/// <summary>Lets players have their data deleted, or cancel this in time.</summary>
public sealed class RemoveDataView : AbstractDataManagementView
{
    private readonly PlainLabel _title = Title();
    private readonly RichLabel _description = Paragraph(alignment: Alignment.UpperCentre);
    private readonly RichLabel _status = Paragraph(alignment: Alignment.UpperCentre);
    private readonly Button _removeDataButton;
    private readonly Button _cancelRemoveDataButton;
    private readonly Area _keep;
    private readonly Toggle _emailToggle;
    private readonly TextField _emailInput = Input();
    private readonly FieldFace _emailField;
    private readonly RemoveDataConfirmationView _removeDataConfirmationView = new RemoveDataConfirmationView().Fill().Hidden();
    private RemoveDataModel _removeDataModel = null!;

    public RemoveDataView() => this.With(
        Screen(
            Header(_title, Close).WideAcross(top: 0, height: 192),
            Scroll(Metrics.Gap, new Insets(Metrics.Margin, 24, Metrics.Margin, 350),
                Emblem(Icons.Delete),
                _description,
                _emailToggle = Checkbox("", changed: OnEmailToggleChange),
                _emailField = EmailField(_emailInput, OnInputFieldChanged),
                _status).Fill(top: 192),
            Foot(_keep = WithOnlookers(_cancelRemoveDataButton = PrimaryButton("", OnCancelRemoveDataButtonClick), 3)),
            _removeDataButton = Button("", OnRemoveDataButtonClick, Icons.Delete).AlongBottom(152, 48, Metrics.Margin)),
        _removeDataConfirmationView);

    public override void Open()
    {
        base.Open();
        TovCenter.TriggerInteraction("remove_data_view");
    }

    /// <summary>
    /// Leaves one layer at a time. Dismissing the popup counts as cancelling, so ShowDefault runs
    /// and a typed address is cleared.
    /// </summary>
    internal void GoBack()
    {
        if (_removeDataConfirmationView.Object.IsActive)
        {
            _removeDataConfirmationView.Dismiss();
        }
        else
        {
            Close();
        }
    }

    protected override void OnCreated() => _removeDataModel = new RemoveDataModel(PrivacyManager);

    protected override void OnEnabled()
    {
        _title.Text = GetString("remove_data_title");
        _emailInput.Placeholder = GetString("email");
        _description.Text = GetString("remove_data_description");
        _removeDataButton.Face.Text = GetString("remove_data_title");
        _cancelRemoveDataButton.Face.Text = GetString("cancel_data_removal");
        _emailToggle.Face.Text = GetString("notify_me_via_email_when_done");
        // Shows the last known answer straight away, including a removal that PrivacyManager only
        // expects to succeed, so a pending deletion is visible before the server replies.
        if (PrivacyManager.LatestDataRequestStatus is { } latest)
        {
            OnDataRequestStatusResponse(latest);
        }
        else
        {
            ShowDefault();
        }
        GetLatestDataRequestStatus();
    }

    protected override void OnDataRequestStatusResponse(PrivacyResponseModel response)
    {
        // A failed answer and one without a removal status both lead to the default state.
        if (!response.Success || response.DataRemovalStatus is not { } status)
        {
            ShowDefault();
            return;
        }
        // Replaces the date that was estimated on this device with one based on the server's
        // creation time. This must come before ShowPending, which counts the days from the stored
        // date.
        _removeDataModel.UpdateDataRemovalProcessingTime(status.timeCreated);
        if (status.GetState() == DataRequestState.Pending)
        {
            ShowPending();
        }
    }

    private void ShowDefault()
    {
        _emailToggle.IsOn = false;
        // Called outright, so the field and the status text are reset even if the toggle was
        // already off.
        ShowEmail(isWanted: false);
        ShowButtons(isPending: false);
    }

    internal void ShowPending()
    {
        // Already rounded up, so the text for a single day covers both 1 and 0.
        var days = _removeDataModel.GetNumberOfDaysRemaining();
        _status.Text = $"{string.Format(GetString(days < 2 ? "day_remaining" : "days_remaining"), days)}. {GetString("data_removal_pending_status")}";
        _emailField.SetActive(false);
        ShowButtons(isPending: true);
    }

    /// <summary>
    /// Shows either the button to delete or the one to cancel, never both. The toggle also needs a
    /// server that sends emails.
    /// </summary>
    private void ShowButtons(bool isPending)
    {
        _removeDataButton.SetActive(!isPending);
        _emailToggle.SetActive(!isPending && Outside.SendsEmail);
        _keep.SetActive(isPending);
    }

    /// <summary>
    /// The status text is set last. If clearing the input raises OnInputFieldChanged, that writes
    /// the request for an address, which would be wrong when no email is wanted.
    /// </summary>
    private void ShowEmail(bool isWanted)
    {
        _emailInput.Text = "";
        _emailField.SetActive(isWanted);
        _status.Text = GetString(isWanted ? "enter_your_email" : "remove_data_cannot_be_undone_status");
    }

    private void OnEmailToggleChange(bool isOn) => ShowEmail(isOn);

    /// <summary>
    /// Tests for an empty text first, so that an empty field asks for an address instead of calling
    /// it invalid.
    /// </summary>
    private void OnInputFieldChanged(string text) => _status.Text = GetString(
        text.Length == 0 ? "enter_your_email" : text.IsValidEmail() ? "remove_data_cannot_be_undone_status" : "invalid_email");

    /// <summary>
    /// With the toggle on and no valid address, the click does nothing; the status text already
    /// says what is needed.
    /// </summary>
    private void OnRemoveDataButtonClick()
    {
        if (!_emailToggle.IsOn)
        {
            Ask("");
        }
        else if (_emailInput.Text.IsValidEmail())
        {
            Ask(_emailInput.Text);
        }
    }

    /// <param name="email">The address that gets an email when the data is deleted. Empty for no email.</param>
    internal void Ask(string email) => _removeDataConfirmationView.Open(() => OnRemovalConfirmed(email), ShowDefault, email);

    private void OnRemovalConfirmed(string email)
    {
        // Stores the new date before ShowPending reads it, so the screen shows 14 days without
        // waiting for the server.
        _removeDataModel.RequestDataRemoval(email);
        ShowPending();
        GetLatestDataRequestStatus();
    }

    private void OnCancelRemoveDataButtonClick()
    {
        _removeDataModel.CancelDataRemoval();
        ShowDefault();
        GetLatestDataRequestStatus();
    }
}
