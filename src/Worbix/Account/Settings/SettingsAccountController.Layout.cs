/*
 * Builds the account screen: it creates the input fields, connects their events and arranges
 * everything in one scrolling list, or in two columns on wide screens. The fields created here are
 * shared with the rest of the class, which fills them, compares them with the stored player data
 * and sends the changes. Edits lead to ShowSave, Enter leads to OnSubmit, and the avatar buttons
 * lead to ChooseAvatar.
 */
using Worbix.Scenes;

namespace Worbix.Account;

public sealed partial class SettingsAccountController
{
    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel _usernameText = Heading();
    private readonly TextField _usernameInputField = Input(Localize("SETTINGS_NEW_NAME"));
    /// <summary>
    /// Created even if Outside.SendsEmail is false and the screen leaves it out, because Fill and
    /// HasNewEmail use it in both cases.
    /// </summary>
    private readonly TextField _emailInputField = Input(Localize("LOGIN_USER_PLACEHOLDER_EMAIL"));
    private readonly TextField _passwordInputField = Input(Localize("SETTINGS_NEW_PASSWORD"), isPassword: true);
    private readonly TextField _retypePasswordInputField = Input(Localize("SETTINGS_REPEAT_PASSWORD"), isPassword: true);
    private readonly Button _logOut = QuietButton(Localize("Logout"), icon: Icons.LogOut);

    public SettingsAccountController()
    {
        (_emailInputField.Next, _passwordInputField.Next) = (_passwordInputField, _retypePasswordInputField);
        _logOut.Clicked += LogoutClicked;
        _usernameInputField.TakesName();
        // All four fields share these handlers. ShowSave compares all values again at each edit,
        // so the save button also goes away when the player undoes an edit by hand.
        foreach (var field in (ReadOnlySpan<TextField>)[_usernameInputField, _emailInputField, _passwordInputField, _retypePasswordInputField])
        {
            field.Changed += _ => ShowSave();
            field.Submitted += OnSubmit;
        }
        var padding = new Insets(Metrics.Margin, 24, Metrics.Margin, 96);
        // Takes the pictures and the log-out button when the screen is wide. It has the same
        // padding as the main list, so that both columns start at the same height.
        var side = Column(0);
        side.Padding = padding;
        this.With(Screen(
            Scroll(Metrics.Gap, padding,
                Area(_avatarImage.Centred(200, 200)).Sized(height: 200),
                _usernameText.Sized(height: 76),
                Field(_usernameInputField, Icons.Edit),
                Section(Localize(Outside.SendsEmail ? "Change e-mail or password" : "SETTINGS_NEW_PASSWORD").InCapitals()),
                Outside.SendsEmail ? Field(_emailInputField, Icons.Mail) : null,
                Field(_passwordInputField, Icons.Password),
                Field(_retypePasswordInputField, Icons.Password),
                Column(Metrics.Gap,
                    Section(Localize("Select profile picture").InCapitals()),
                    Row(12,
                        Choice(AvatarSet.FTUEMaleAvatars, "SETTINGS_AVATARS_MALE", AvatarsMalesClicked),
                        Choice(AvatarSet.FTUEFemaleAvatars, "SETTINGS_AVATARS_FEMALE", AvatarsFemalesClicked),
                        Choice(AvatarSet.HalloweenAvatars, "SETTINGS_AVATARS_HALLOWEEN", AvatarsHalloweenClicked),
                        Choice(AvatarSet.CampaignAvatars, "SETTINGS_AVATARS_CAMPAIGN", AvatarsCampaignClicked)),
                    _logOut.Sized(height: Metrics.ButtonHeight)).WideIn(side))
                .Fill(top: WorbixHeaderController.Height).WideLeft(top: WorbixHeaderController.Height),
            Scroll(side).WideRight(top: WorbixHeaderController.Height).WideOnly()));
    }

    /// <summary>A button that opens a set of avatars. Its picture is the first avatar of the set.</summary>
    private static Button Choice(AvatarSet set, string name, Action clicked) =>
        ModeCell(new Avatar { Picture = SpriteManager.GetSpriteDataList(set).GetAllSpriteData().First().Sprite }, Localize(name), clicked).Sized(0, 216).Grow();
}
