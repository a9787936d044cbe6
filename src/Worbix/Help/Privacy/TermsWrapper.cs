namespace Worbix.Help;

/// <summary>Asks the player to accept the terms of service. The player can only accept them, or leave the game.</summary>
public sealed class TermsWrapper : AbstractViewWrapper
{
    private readonly PlainLabel _title = Heading();
    private readonly RichLabel _termsDescription = Paragraph();
    private readonly Button _openTermsButton;
    private readonly Button _acceptTermsButton;
    private Action<bool>? _acceptCallback;
    private bool _isLeaving;

    public TermsWrapper() => this.With(Scrim(), Popup(
        Crest(Icons.Privacy, Tone.Second),
        _title.Sized(height: 80),
        _termsDescription,
        Buttons(
            _openTermsButton = Button("", OnOpenTermsButtonClick),
            _acceptTermsButton = PrimaryButton("", OnAcceptTermsButtonClick))));

    /// <summary>Raised when the server says that the player hasn't accepted the terms.</summary>
    public event Action? OnNeedsAccepting
    {
        add => Privacy.OnTermsOfServiceNeedsAccepting += value;
        remove => Privacy.OnTermsOfServiceNeedsAccepting -= value;
    }

    public bool HasBeenAccepted => Privacy.HasAcceptedTermsOfService;

    private static PrivacyManager Privacy => TovCenter.Instance!.PrivacyManager;

    /// <summary>If the terms are already on the screen, this only replaces the callback, and null keeps the earlier callback.</summary>
    public void Open(Language language, Action<bool>? termsAcceptanceCallback)
    {
        if (!Object.IsActive)
        {
            Open(language);
            _acceptCallback = null;
        }
        _acceptCallback = termsAcceptanceCallback ?? _acceptCallback;
    }

    public void UpdateUi()
    {
        _title.Text = Localisation.GetString("terms_title");
        _termsDescription.Text = Localisation.GetString("terms_description_a");
        _openTermsButton.Face.Text = Localisation.GetString("terms_of_service");
        _acceptTermsButton.Face.Text = Localisation.GetString("ok");
    }

    protected override void OnEnabled()
    {
        _isLeaving = false;
        UpdateUi();
    }

    /// <summary>If no browser opens the page, the popup shows its address and copies it.</summary>
    private void OnOpenTermsButtonClick()
    {
        TovCenter.TriggerInteraction("terms_browser_page_from_popup");
        if (!App.OpenLink(TovCenterSettings.TermsPageUrl))
        {
            _termsDescription.Text = App.Clipboard = TovCenterSettings.TermsPageUrl;
        }
    }

    private void OnAcceptTermsButtonClick()
    {
        if (_isLeaving)
        {
            return;
        }
        _isLeaving = true;
        Privacy.AcceptTermsOfService(null);
        Object.FadeTo(0, Motion.Scrim).Then(Close);
        _acceptCallback?.Invoke(true);
    }
}
