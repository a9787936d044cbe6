/*
 * Builds the screen from which players request their data, have it removed or reopen their consent
 * choices. The constructor lays out the rows and adds the request and removal views hidden;
 * clicking a row opens its view. Texts are filled in when the screen is enabled, and GoBack leaves
 * an open inner view before it closes the screen.
 */
using static Worbix.Help.Localisation;

namespace Worbix.Help;

/// <summary>Lets players manage the data that is kept about them.</summary>
public sealed class DataManagementWrapper : AbstractViewWrapper
{
    private readonly PlainLabel _title = Title();
    private readonly RichLabel _description = Paragraph();
    private readonly PlainLabel _requestDataText = Name();
    private readonly PlainLabel _removeDataText = Name();
    private readonly PlainLabel _privacySettingsText = Name();
    /// <summary>
    /// Assigned in the middle of the constructor's layout expression, and kept so that OnEnabled
    /// can show or hide the row.
    /// </summary>
    private readonly Card _privacySettingsButton;
    private readonly RequestDataView _requestDataView = new RequestDataView().Fill().Hidden();
    private readonly RemoveDataView _removeDataView = new RemoveDataView().Fill().Hidden();

    public DataManagementWrapper() => this.With(
        Screen(
            Header(_title, Close).WideAcross(top: 0, height: 192),
            Scroll(Metrics.Gap, new Insets(Metrics.Margin, 24, Metrics.Margin, 96),
                _description,
                Space(Metrics.Gap),
                Way(Icons.Mail, _requestDataText, _requestDataView.Open),
                Way(Icons.Delete, _removeDataText, _removeDataView.Open),
                _privacySettingsButton = Way(Icons.Privacy, _privacySettingsText, static () => TovCenter.Instance!.ConsentApi.ShowFirstLayer()),
                new LogoElement().Grow()).Fill(top: 192).ReachesItsFoot()),
        _requestDataView,
        _removeDataView);

    public override void Open(Language language)
    {
        base.Open(language);
        TovCenter.TriggerInteraction("privacy_controls_view");
    }

    protected override void OnEnabled()
    {
        // Set here and not in the constructor, because GetString answers in the language that is
        // current at the moment of the call.
        _title.Text = GetString("data_management_title");
        _description.Text = GetString("data_management_description");
        _requestDataText.Text = GetString("request_data_title");
        _removeDataText.Text = GetString("remove_data_title");
        _privacySettingsText.Text = GetString("privacy_settings");
        // The row is shown only if the consent service has choices to offer.
        _privacySettingsButton.SetActive(Outside.Consent.HasChoices);
    }

    protected internal override void GoBack()
    {
        // The removal view handles the step back itself, whereas the request view is simply
        // closed.
        if (_removeDataView.Object.IsActive)
        {
            _removeDataView.GoBack();
        }
        else if (_requestDataView.Object.IsActive)
        {
            _requestDataView.Close();
        }
        else
        {
            Close();
        }
    }

    private static Card Way(Sprite icon, PlainLabel text, Action clicked) =>
        ListRow(Icon(icon, Tone.Second), text, null, Chevron()).OnClick(clicked);
}
