/*
 * Builds the settings list and decides which of its entries are visible. The constructor creates
 * every row once and keeps those that may have to be hidden in fields. ShowDestinations, which
 * runs each time the screen is about to show, then switches these rows on or off. The switches and
 * rows call the handlers in the rest of the class, which also sets the switches to the current
 * state.
 */
using Worbix.Help;
using Worbix.Scenes;

namespace Worbix.Account;

public sealed partial class SettingsMobileController
{
    /// <summary>
    /// The names of the views that the rows open. Views.Has checks two of them, so that a row
    /// without a view is hidden.
    /// </summary>
    internal const string AccountView = "SettingsAccountView";
    internal const string AboutView = "AboutWorbixView";
    private const string NotificationView = "SettingsNotificationView";
    private const string BlockedUsersView = "BlockedUsersView";

    /// <summary>
    /// The line below the account entry. ShowName writes the player's name into it.
    /// </summary>
    private readonly PlainLabel _accountSettings = Note();
    private readonly Toggle _soundToggle;
    private readonly Toggle _landscapeToggle;
    private readonly Toggle _hostToggle;
    private readonly Card _landscapeModeButton;
    private readonly SettingsWidgetsController _widgetsController = new();
    /// <summary>
    /// Kept as plain components, because ShowDestinations only needs to show or hide them.
    /// </summary>
    private readonly Component _social;
    private readonly Component _host;
    private readonly Component _notifications;
    private readonly Component _blocked;
    private readonly Component _follow;
    private readonly Component _tutorial;
    private readonly Component _support;
    private readonly Component _rating;

    public SettingsMobileController()
    {
        // The switches have to exist before the list is built, because the rows take them as their
        // last element.
        _soundToggle = Switch(changed: OnSoundButtonClicked);
        _hostToggle = Switch(changed: LetFriendsIn);
        // The new value is ignored here, because OnRotationButtonClicked reads it from the switch.
        _landscapeToggle = Switch(changed: _ => OnRotationButtonClicked());
        var padding = new Insets(Metrics.Margin, 24, Metrics.Margin, 96);
        // Takes the help section when the screen is wide. On narrow screens, that section stays at
        // the end of the main list.
        var side = Column(0);
        side.Padding = padding;
        var list = Scroll(Metrics.Gap, padding,
            ListRow(Mark(Icons.Person), Name(Localize("SETTINGS_ACCOUNT")), _accountSettings, Chevron()).OnClick(onClickAccountSettings),
            ListRow(Mark(Icons.Sound), Name(Localize("SETTINGS_SOUND")), null, _soundToggle),
            _landscapeModeButton = ListRow(
                Mark(Icons.Turn), Name(Localize("LANDSCAPE_MODE_NAME")), Note(Localize("LANDSCAPE_MODE_DESCRIPTION")), _landscapeToggle),
            _notifications = Way(Icons.Notifications, Localize("SETTINGS_NOTIFICATIONS"), onClickNotificationsSettings),
            _widgetsController,
            _social = Section(Localize("SETTINGS_SOCIAL_HEADER").InCapitals()),
            _host = ListRow(Mark(Icons.Friends), Name(Localize("SETTINGS_HOST")), Note(Localize("SETTINGS_HOST_NOTE")), _hostToggle),
            _blocked = Way(Icons.Block, Localize("SETTINGS_BLOCKED_USERS"), onClickBlockedUsers),
            _follow = Way(Icons.Like, Localize("SETTINGS_FOLLOW"), onClickFollowUsOnTwitter),
            Column(Metrics.Gap,
                Section(Localize("Help").InCapitals()),
                _tutorial = Way(Icons.Training, Localize("SETTINGS_TUTORIAL"), onClickTutorial),
                Way(Icons.Level, Localize("SETTINGS_LEVELS"), onClickLevelCoinsAndInk),
                Way(Icons.Event, Localize("FEATURE_Tournaments"), onClickNewTournaments),
                WayToHelp(),
                _support = Way(Icons.Mail, Localize("SETTINGS_SUPPORT"), onClickSupport),
                _rating = Way(Icons.Level, Localize("SETTINGS_RATING"), onClickGiveUsRating),
                Way(Icons.Privacy, Localize("SETTINGS_PRIVACY"), OpenPrivacyController),
                Way(Icons.Info, Localize("SETTINGS_ABOUT"), onClickAbout)).WideIn(side));
        // Both areas start below the header. The second one appears on wide screens only.
        this.With(Screen(
            list.Fill(top: WorbixHeaderController.Height).WideLeft(top: WorbixHeaderController.Height),
            Scroll(side).WideRight(top: WorbixHeaderController.Height).WideOnly()));
    }

    /// <summary>Hides entries that have nothing to open.</summary>
    private void ShowDestinations()
    {
        _notifications.SetActive(Views.Has(NotificationView));
        _blocked.SetActive(Views.Has(BlockedUsersView));
        _follow.SetActive(GameLinks.TwitterPage.Length > 0);
        // The row needs a server that isn't away and a function that can let friends in.
        // LetFriendsIn does nothing without that function.
        _host.SetActive(!ServerChoice.IsAway && ServerState.LetFriendsIn is not null);
        // Has to come after the three rows above, because it reads their state. If hosting,
        // blocked users and the follow link are all hidden, the header goes as well, instead of
        // standing over nothing.
        _social.SetActive(_host.Object.IsActive || _blocked.Object.IsActive || _follow.Object.IsActive);
        // The tutorial and rating rows depend on controllers that may not exist, so they are
        // looked up again at each show.
        _tutorial.SetActive(Locator.FindReference<TutorialController>() is not null);
        _support.SetActive(GameLinks.SupportAddress.Length > 0);
        _rating.SetActive(RateUsController.IsOffered && Locator.FindReference<RateUsController>() is not null);
    }

    private static Icon Mark(Sprite shape) => Icon(shape, Tone.Second);

    /// <summary>
    /// Built apart from the other rows, because it carries an extra component for tracking.
    /// </summary>
    private static Card WayToHelp()
    {
        var way = Way(Icons.Help, Localize("SETTINGS_HELP"), WorbixTovCenter.OpenHelpCenter);
        way.Object.Add<TrackSupportAndFAQ>();
        return way;
    }

    /// <summary>
    /// A row that leads somewhere: icon, text and an arrow, without a second line of text.
    /// </summary>
    private static Card Way(Sprite icon, string text, Action clicked) => ListRow(Mark(icon), Name(text), null, Chevron()).OnClick(clicked);
}
