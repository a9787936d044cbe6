/*
 * Requests a copy of the player's data and shows how far the request has got. With emails, the
 * player enters an address and the screen then waits as pending; without them, the answer itself
 * carries the archive, which Save writes to disk. Statuses arrive in OnDataRequestStatusResponse
 * and the answer to this screen's own request in OnDataDumpRequested. Nearly all changes go
 * through Show, whose canSend sets the visibility of the foot, and OnSendEmailButtonClick reads
 * that visibility to decide whether a request may be sent.
 */
using Worbix.Wire;
using static Worbix.Help.Localisation;

namespace Worbix.Help;

/// <summary>
/// Lets players ask for a copy of their data, and shows the password of its archive. If the server sends no emails, the archive is saved
/// among the player's documents.
/// </summary>
public sealed class RequestDataView : AbstractDataManagementView
{
    private readonly PlainLabel _title = Title();
    private readonly RichLabel _description = Paragraph(alignment: Alignment.UpperCentre);
    private readonly RichLabel _status = Paragraph(alignment: Alignment.UpperCentre);
    private readonly TextField _emailInput = Input();
    private readonly FieldFace _emailField;
    private readonly Button _sendEmailButton;
    private readonly Area _foot;

    public RequestDataView()
    {
        // Submitting from the keyboard takes the same path as the button, but it doesn't depend on
        // the button being visible.
        _emailInput.Submitted += _ => OnSendEmailButtonClick();
        this.With(Screen(
            Header(_title, Close).WideAcross(top: 0, height: 192),
            Scroll(Metrics.Gap, new Insets(Metrics.Margin, 24, Metrics.Margin, 350),
                Emblem(Icons.Mail),
                _description,
                _emailField = EmailField(_emailInput, OnInputFieldChanged),
                _status).Fill(top: 192),
            _foot = Foot(_sendEmailButton = PrimaryButton("", OnSendEmailButtonClick))));
    }

    public override void Open()
    {
        base.Open();
        TovCenter.TriggerInteraction("request_data_view");
    }

    public void SetStatusText(string text) => _status.Text = text;

    protected override void OnEnabled()
    {
        _title.Text = GetString("request_data_title");
        _emailInput.Placeholder = GetString("email");
        _emailInput.Text = "";
        _emailField.SetActive(Outside.SendsEmail);
        // Comes before the known answer is applied, because OnDataRequestStatusResponse can return
        // without touching the screen.
        ShowDefault();
        if (PrivacyManager.LatestDataRequestStatus is { } latest)
        {
            OnDataRequestStatusResponse(latest);
        }
        GetLatestDataRequestStatus();
    }

    /// <summary>
    /// A failed answer, or one without a dump status, leaves the screen as it is.
    /// </summary>
    protected override void OnDataRequestStatusResponse(PrivacyResponseModel response)
    {
        if (!response.Success || response.DataDumpStatus is not { } status)
        {
            return;
        }
        // Restores the address of the earlier request. This happens before the switch, so that
        // Show has the last word on the status text if the change raises OnInputFieldChanged.
        if (status.email is { Length: > 0 } email)
        {
            _emailInput.Text = email;
        }
        switch (status.GetState())
        {
            // An expired archive counts like none at all, so the player can ask again.
            case DataRequestState.None or DataRequestState.Expired:
                ShowDefault();
                break;
            case DataRequestState.Pending:
                Show("request_data_pending_description", GetString("your_request_is_pending_status"), canSend: false);
                break;
            case DataRequestState.Ready:
                Show("request_data_ready_description", string.Format(GetString("data_ready_description_status"), status.password), canSend: false);
                break;
        }
    }

    private void ShowDefault()
    {
        if (Outside.SendsEmail)
        {
            Show("request_data_description", GetString("enter_your_email"), canSend: true);
        }
        else
        {
            Show("request_data_file_description", "", canSend: true);
        }
    }

    /// <summary>
    /// Takes a localisation key for the description but finished text for the status, because some
    /// statuses contain a password or a path.
    /// </summary>
    private void Show(string description, string status, bool canSend)
    {
        _description.Text = GetString(description);
        _status.Text = status;
        _sendEmailButton.Face.Text = GetString("ok");
        _foot.SetActive(canSend);
    }

    private void OnInputFieldChanged(string text) => _status.Text = GetString(text.IsValidEmail() ? "press_ok" : "enter_your_email");

    private void OnSendEmailButtonClick()
    {
        // The input can still be submitted while the foot is hidden, so this stops a second
        // request during a pending one.
        if (!_foot.Object.IsActive)
        {
            return;
        }
        if (!Outside.SendsEmail)
        {
            // The address is empty because no email will be sent. The loading text is set after
            // the call, so this relies on the answer arriving later; an immediate answer would be
            // overwritten.
            PrivacyManager.RequestDataDump("", OnDataDumpRequested);
            Show("request_data_file_description", GetString("loading"), canSend: false);
            return;
        }
        if (!_emailInput.Text.IsValidEmail())
        {
            TovCenter.TriggerInteraction("request_data_invalid_ok_button");
            // Changes only the status text. The foot stays visible, so the player can correct the
            // address and try again.
            ShowFailure("invalid_email");
            return;
        }
        TovCenter.TriggerInteraction("request_data_ok_button");
        PrivacyManager.RequestDataDump(_emailInput.Text, OnDataDumpRequested);
        Show("request_data_pending_description", GetString("your_request_is_pending_status"), canSend: false);
    }

    /// <summary>If the player has left the screen, the archive isn't saved, because they would never see its password.</summary>
    private void OnDataDumpRequested(PrivacyResponseModel response)
    {
        if (!Object.IsActiveInTree)
        {
            return;
        }
        // Tested before Success, because an answer with an archive has to be saved rather than
        // shown as an ordinary status.
        if (response.DataDumpStatus is { archive: { } archive } status)
        {
            Save(archive, status.password);
            return;
        }
        if (response.Success)
        {
            OnDataRequestStatusResponse(response);
            return;
        }
        // Brings back the foot for another attempt. The failure text must follow, since
        // ShowDefault overwrites the status. The message can't be null here, because Success is
        // false only for a message that isn't empty.
        ShowDefault();
        ShowFailure(response.ErrorMessage!.Contains(ServerError.SENDING_EMAIL_FAILED) ? "server_sends_no_email" : "request_failed");
    }

    private void Save(byte[] archive, string? password)
    {
        var path = PictureFolder.GetNewPath(System.Environment.SpecialFolder.MyDocuments, ".zip");
        if (!WholeFile.TryWrite(path, archive))
        {
            ShowDefault();
            ShowFailure("request_data_not_saved");
            return;
        }
        // Reached only once the file is written, so the password never appears for an archive that
        // wasn't saved.
        Show("request_data_saved_description", $"{path}\n\n{string.Format(GetString("data_ready_description_status"), password)}", canSend: false);
    }

    private void ShowFailure(string key) => _status.Text = $"<color={ColorConfig.Write(Palette.BadLight)}>{GetString(key)}</color>";
}
