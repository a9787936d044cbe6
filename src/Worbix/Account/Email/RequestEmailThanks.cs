using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>Thanks for an email address, and goes on with what the player was about to do.</summary>
public sealed class RequestEmailThanks : ViewBase, IInitializeView<RequestEmailThanksPopupConfig>
{
    private readonly Button _ok;
    private readonly Button m_DismissButton;
    private ViewNavigationManager m_NavigationManager = null!;
    private RequestEmailThanksPopupConfig m_Config = RequestEmailThanksPopupConfig.MainView;

    public RequestEmailThanks() => this.With(
        Scrim(),
        Popup(
            Crest(Icons.Check, Tone.Good),
            Heading(Localize("RATE_THANKS")),
            Paragraph(Localize("REQUEST_EMAIL_THANKS"), Alignment.UpperCentre),
            Buttons(m_DismissButton = Button(Localize("REQUEST_EMAIL_STAY"), Dismiss), _ok = PrimaryButton(clicked: Accept))));

    public void Initialize(RequestEmailThanksPopupConfig config)
    {
        m_Config = config;
        var isLogout = config == RequestEmailThanksPopupConfig.LogoutAccount;
        m_DismissButton.SetActive(isLogout);
        _ok.Face.Text = Localize(isLogout ? "Logout" : "OK");
    }

    public void Accept()
    {
        m_NavigationManager.Pop();
        m_Config.OnAccept();
    }

    public void Dismiss()
    {
        m_NavigationManager.Pop();
        m_Config.OnDismiss();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Locator.LocateFirst(out m_NavigationManager);
    }
}
