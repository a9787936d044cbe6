using Worbix.Scenes;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

public sealed partial class SettingsAccountController
{
    private readonly AvatarImage m_AvatarImage = new();
    private readonly PlainLabel m_UsernameText = Heading();
    private readonly TextField m_UsernameInputField = Input(Localize("SETTINGS_NEW_NAME"));
    private readonly TextField m_EmailInputField = Input(Localize("LOGIN_USER_PLACEHOLDER_EMAIL"));
    private readonly TextField m_PasswordInputField = Input(Localize("SETTINGS_NEW_PASSWORD"), isPassword: true);
    private readonly TextField m_RetypePasswordInputField = Input(Localize("SETTINGS_REPEAT_PASSWORD"), isPassword: true);
    private readonly Loading m_SpinningLoaderController = Kit.Loading();

    public SettingsAccountController()
    {
        (m_EmailInputField.Next, m_PasswordInputField.Next) = (m_PasswordInputField, m_RetypePasswordInputField);
        m_UsernameInputField.Validate = static (_, _, typed) => CharacterValidator.UserNameValidate(typed);
        foreach (var field in (ReadOnlySpan<TextField>)[m_UsernameInputField, m_EmailInputField, m_PasswordInputField, m_RetypePasswordInputField])
        {
            field.Changed += _ => ShowSave();
        }
        this.With(Screen(
            Scroll(Metrics.Gap, new Insets(Metrics.Margin, 24, Metrics.Margin, 96),
                Area(m_AvatarImage.Centred(200, 200)).Sized(height: 200),
                m_UsernameText.Sized(height: 76),
                Field(m_UsernameInputField, Icons.Edit),
                Section(Localize("Change e-mail or password").InCapitals()),
                Field(m_EmailInputField, Icons.Mail),
                Field(m_PasswordInputField, Icons.Password),
                Field(m_RetypePasswordInputField, Icons.Password),
                Section(Localize("Select profile picture").InCapitals()),
                Pair(
                    Button(Localize("SETTINGS_AVATARS_MALE"), AvatarsMalesClicked),
                    Button(Localize("SETTINGS_AVATARS_FEMALE"), AvatarsFemalesClicked)),
                Pair(
                    Button(Localize("SETTINGS_AVATARS_HALLOWEEN"), AvatarsHalloweenClicked),
                    Button(Localize("SETTINGS_AVATARS_CAMPAIGN"), AvatarsCampaignClicked)),
                QuietButton(Localize("Logout"), LogoutClicked, Icons.LogOut).Sized(height: Metrics.ButtonHeight))
                .Fill(top: WorbixHeaderController.Height),
            m_SpinningLoaderController.Centred(320, 110).Hidden()));
    }

    private static Stack Pair(Button left, Button right) => Row(Metrics.Gap, left.Sized(0, Metrics.ButtonHeight).Grow(), right.Sized(0, Metrics.ButtonHeight).Grow());
}
