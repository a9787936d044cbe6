/*
 * Provides two icon buttons that track the press and then open a view: BadgeView, filled with the
 * player's own data, or the account page of the settings.
 */
namespace Worbix.Account;

public sealed class BadgeSection : ScreenBase
{
    public BadgeSection() => this.With(IconButton(Icons.Best, OnClick).Fill());

    public void OnClick()
    {
        Tracking.TrackAvatarBadgesClicked();
        Views.OpenAndReturnView(nameof(BadgeView)).Get<BadgeView>()!.UpdateView(WxCoreUserWrapper.Default, isPlayer: true);
    }
}

public sealed class EditProfileButton : ScreenBase
{
    public EditProfileButton() => this.With(IconButton(Icons.Edit, OnClick).Fill());

    public void OnClick()
    {
        Tracking.TrackEditProfileClicked();
        Views.OpenViewOnClick(SettingsMobileController.AccountView);
    }
}
