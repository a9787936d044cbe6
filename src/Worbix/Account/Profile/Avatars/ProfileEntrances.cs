using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>Leads to the badges of the player.</summary>
public sealed class BadgeSection : BehaviourBase
{
    private InstantiatedViews _instantiatedViews = null!;

    public BadgeSection() => this.With(IconButton(Icons.Best, OnClick).Fill());

    public void OnClick()
    {
        Tracking.TrackAvatarBadgesClicked();
        _instantiatedViews.OpenAndReturnView(nameof(BadgeView)).Get<BadgeView>()!.UpdateView(WxCoreUserWrapper.Default, isPlayer: true);
    }

    protected override void OnCreated() => Locator.LocateFirst(out _instantiatedViews);
}

/// <summary>Leads to the player's account.</summary>
public sealed class EditProfileButton : BehaviourBase
{
    private InstantiatedViews _instantiatedViews = null!;

    public EditProfileButton() => this.With(IconButton(Icons.Edit, OnClick).Fill());

    public void OnClick()
    {
        Tracking.TrackEditProfileClicked();
        _instantiatedViews.OpenViewOnClick("SettingsAccountView");
    }

    protected override void OnCreated() => Locator.LocateFirst(out _instantiatedViews);
}
