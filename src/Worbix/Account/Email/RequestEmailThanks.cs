/*
 * Shows one popup in two forms, chosen by the config that Initialize receives. After a logout
 * request it offers to log out or to stay; otherwise it has a single OK button. Both answers close
 * the popup first and then run the config's action.
 */
namespace Worbix.Account;

/// <summary>Thanks the player for an email address. Then the player can finish what they were about to do.</summary>
public sealed class RequestEmailThanks : ViewBase, IInitializeView<RequestEmailThanksPopupConfig>
{
    private readonly Button _ok;
    private readonly Button _dismissButton;
    private RequestEmailThanksPopupConfig _config = RequestEmailThanksPopupConfig.MainView;

    public RequestEmailThanks() => this.With(
        Scrim(),
        Popup(
            Crest(Icons.Check, Tone.Good),
            Heading(Localize("RATE_THANKS")),
            Paragraph(Localize("REQUEST_EMAIL_THANKS"), Alignment.UpperCentre),
            Buttons(_dismissButton = Button(Localize("REQUEST_EMAIL_STAY"), Dismiss), _ok = PrimaryButton(clicked: Accept))));

    public void Initialize(RequestEmailThanksPopupConfig config)
    {
        _config = config;
        // The config class defines no equality of its own, so this is true only for the shared
        // LogoutAccount instance.
        var isLogout = config == RequestEmailThanksPopupConfig.LogoutAccount;
        _dismissButton.SetActive(isLogout);
        _ok.Face.Text = Localize(isLogout ? "Logout" : "OK");
    }

    public void Accept()
    {
        // The popup leaves the navigation before the action runs, because that action may start
        // the logout.
        Navigation.Pop();
        _config.OnAccept();
    }

    public void Dismiss()
    {
        Navigation.Pop();
        _config.OnDismiss();
    }

    /// <summary>
    /// The back button counts as staying, even when the dismiss button is hidden, so it never logs
    /// the player out.
    /// </summary>
    protected override void OnCreated() => Controller.OnBackPressed += Dismiss;
}
