/*
 * Shows three rows of badge buttons under a preview avatar and holds the player's choice until the
 * parent controller is about to hide. The buttons are built once, in OnCreated; UpdateView then
 * refreshes them for one user and drops any unsaved choice. A press comes back through the
 * button's callback to SelectBadge, which touches only the preview, the outlines and the pending
 * choice. Save alone writes to the persisted state.
 */
using System.Numerics;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Ui;

/// <summary>The view in which players choose the badge beside their picture. The choice is saved when the screen closes.</summary>
public sealed class BadgeView : BehaviourBase
{
    private const string NoBadge = "";

    private readonly Grid[] _badgeRows = [Row(), Row(), Row()];
    private readonly AvatarImage _avatarImage = new() { ShowsBadge = true, ShowsLevel = true };
    private readonly PlainLabel _name = Heading();
    private readonly List<EquipBadgeButton> _listOfBadges = [];

    private string? _wornBadge;

    /// <summary>The player's choice. Null until the player has chosen something.</summary>
    private string? _badgeId;

    public BadgeView() => this.Fill().With(Screen(
        _avatarImage.At(420, 250, 240, 240),
        _name.AlongTop(76, 520, Metrics.Margin),
        Column(28,
            Title("BADGES_GOLD"), _badgeRows[0],
            Title("BADGES_SILVER"), _badgeRows[1],
            Title("BADGES_BRONZE"), _badgeRows[2]).Fill(Metrics.Margin, 680, Metrics.Margin, 0)));

    protected override void OnCreated()
    {
        GetInParents<RectViewController>()?.OnWillHide += Save;
        // The type's number is also its row index, so types below MAX must stay within 0 to 2, in
        // the order of the titles.
        for (var type = BadgeDataStoreType.TournamentGold; type < BadgeDataStoreType.MAX; type++)
        {
            foreach (var badge in BadgeUtils.GetBadgeDataStore(type).badges)
            {
                var button = new EquipBadgeButton();
                button.SetupWithBadgeData(badge, SelectBadge);
                _badgeRows[(int)type].With(button);
                _listOfBadges.Add(button);
            }
        }
    }

    public void UpdateView(IWxUser user, bool isPlayer)
    {
        (_wornBadge, _badgeId) = (user.GetBadgeId(), null);
        _name.DoEmojiText(user.GetUserNameStripped());
        _avatarImage.SetAvatar(user, 0, -1);
        // Each button searches the whole inventory, so it is read only once.
        var items = user.GetInventory().ToArray();
        foreach (var badge in _listOfBadges)
        {
            badge.UpdateWithItems(items, isPlayer);
        }
    }

    /// <summary>Selects a badge. If the player already wears this badge, it is taken off.</summary>
    public void SelectBadge(string badgeId)
    {
        // After a removal, _badgeId is NoBadge, not null, so pressing the worn badge again selects
        // it.
        if (badgeId == (_badgeId ?? _wornBadge))
        {
            _badgeId = NoBadge;
            _avatarImage.ToggleBadge(false);
            return;
        }
        _badgeId = badgeId;
        // The pressed button flips its own outline after this callback, so it must be off here to
        // end up lit.
        foreach (var badge in _listOfBadges)
        {
            badge.UpdateOutline(false);
        }
        _avatarImage.SetTemporaryBadgeImage(badgeId);
    }

    private void Save()
    {
        // NoBadge isn't null, so a removal is saved too.
        if (_badgeId is not null)
        {
            PublicUserStatePersistedData.Instance.SetBadgeProductId(_badgeId);
            Backend.States.Send(UserStateType.PublicClientReadWriteType);
            Tracking.TrackBadgeEquiped(_badgeId);
        }
    }

    private static Section Title(string key) => Section(Localize(key).InCapitals());

    private static Grid Row() => new() { CellSize = new Vector2(150), Gap = new Vector2(16.8f), Columns = 6 };
}
