using Worbix.Scenes;
using static Worbix.Client.LocalizationManager;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Account;

public sealed partial class SettingsAccountController
{
    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel _usernameText = Heading();
    private readonly TextField _usernameInputField = Input(Localize("SETTINGS_NEW_NAME"));
    private readonly TextField _emailInputField = Input(Localize("LOGIN_USER_PLACEHOLDER_EMAIL"));
    private readonly TextField _passwordInputField = Input(Localize("SETTINGS_NEW_PASSWORD"), isPassword: true);
    private readonly TextField _retypePasswordInputField = Input(Localize("SETTINGS_REPEAT_PASSWORD"), isPassword: true);
    private readonly Loading _spinningLoaderController = Kit.Loading();

    public SettingsAccountController()
    {
        (_emailInputField.Next, _passwordInputField.Next) = (_passwordInputField, _retypePasswordInputField);
        _usernameInputField.Validate = static (_, _, typed) => CharacterValidator.UserNameValidate(typed);
        foreach (var field in (ReadOnlySpan<TextField>)[_usernameInputField, _emailInputField, _passwordInputField, _retypePasswordInputField])
        {
            field.Changed += _ => ShowSave();
        }
        this.With(Screen(
            Scroll(Metrics.Gap, new Insets(Metrics.Margin, 24, Metrics.Margin, 96),
                Area(_avatarImage.Centred(200, 200)).Sized(height: 200),
                _usernameText.Sized(height: 76),
                Field(_usernameInputField, Icons.Edit),
                Section(Localize("Change e-mail or password").InCapitals()),
                Field(_emailInputField, Icons.Mail),
                Field(_passwordInputField, Icons.Password),
                Field(_retypePasswordInputField, Icons.Password),
                Section(Localize("Select profile picture").InCapitals()),
                Pair(
                    Button(Localize("SETTINGS_AVATARS_MALE"), AvatarsMalesClicked),
                    Button(Localize("SETTINGS_AVATARS_FEMALE"), AvatarsFemalesClicked)),
                Pair(
                    Button(Localize("SETTINGS_AVATARS_HALLOWEEN"), AvatarsHalloweenClicked),
                    Button(Localize("SETTINGS_AVATARS_CAMPAIGN"), AvatarsCampaignClicked)),
                QuietButton(Localize("Logout"), LogoutClicked, Icons.LogOut).Sized(height: Metrics.ButtonHeight))
                .Fill(top: WorbixHeaderController.Height),
            _spinningLoaderController.Centred(320, 110).Hidden()));
    }

    private static Stack Pair(Button left, Button right) => Row(Metrics.Gap, left.Sized(0, Metrics.ButtonHeight).Grow(), right.Sized(0, Metrics.ButtonHeight).Grow());
}
