/*
 * Shows a grid of badges under a title, with a button that swaps this cell for its partner. Two
 * cells work as a pair, one with showAllBadges and one without, and each refers to the other
 * through OtherBadgeCell. SetBadges fills the grid, and SeeBadgesClicked only changes which cell
 * is visible.
 */
namespace Worbix.Account;

/// <summary>Shows either the badges that the player has won, or all that exist. The button switches between the two.</summary>
public sealed class BadgeCellController : BehaviourBase
{
    private readonly PlainLabel _title = Name();
    private readonly Grid _badgeContainer = new() { CellSize = new(132), Gap = new(18, 16), Columns = 6 };

    private readonly PlainLabel _none = Note(Localize("STATS_NO_BADGES"));
    private readonly Button _other;

    public BadgeCellController()
    {
        Object.Add(new Stack { Gap = 12, Padding = new Insets(36, 20, 8, 28) });
        this.With(Row(0, _title.Grow(), _other = Link(clicked: SeeBadgesClicked).Sized(height: 64)), _none, _badgeContainer);
    }

    public bool showAllBadges { get; init; }

    /// <summary>
    /// Settable after construction, because two cells that refer to each other can't both exist
    /// first.
    /// </summary>
    public BadgeCellController? OtherBadgeCell { get; set; }

    public void SetBadges(string label)
    {
        _title.Text = label;
        // Names what the partner shows, not what this cell shows.
        _other.Face.Text = Localize(showAllBadges ? "STATS_LABEL_UNLOCKED_BADGES" : "STATS_LABEL_ALL_BADGES");
        // MAX only marks the end of the types and has no badges looked up.
        for (var type = BadgeDataStoreType.TournamentGold; type < BadgeDataStoreType.MAX; type++)
        {
            foreach (var badge in BadgeUtils.GetBadgeDataStore(type).badges)
            {
                if (showAllBadges || Backend.Player.HasInventory(badge.productId))
                {
                    _badgeContainer.With(new Picture { Sprite = badge.icon, KeepsAspect = true });
                }
            }
        }
        _none.SetActive(_badgeContainer.Object.Children.Count == 0);
    }

    public void SeeBadgesClicked()
    {
        SetActive(false);
        OtherBadgeCell?.SetActive(true);
    }
}
