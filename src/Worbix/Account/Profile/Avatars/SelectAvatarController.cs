/*
 * Lets the player pick an avatar from a set that the opening screen names. Init passes the set,
 * the callback and the worn avatar to the existing screen, and Show reads them when it builds the
 * cells, so Init has to come first. A chosen cell goes through AvatarSelected to the callback, and
 * the screen closes. Cells live until the screen is hidden or filled again.
 */
using Worbix.Shop;

namespace Worbix.Account;

public delegate void SelectAvatarControllerDelegate(int avatarId);

/// <summary>Shows the avatars of one set, and passes the chosen avatar to the screen that opened this one.</summary>
public sealed class SelectAvatarController : ScreenBase
{
    public const string ViewName = "SettingsAvatarSelectionView";

    /// <summary>
    /// Lets the static Init reach the screen. It is null until OnCreated and again after a host
    /// reset, and Init then does nothing.
    /// </summary>
    private static RectViewController? _viewController;

    private readonly Grid _content = new() { Gap = new(32), Alignment = Alignment.UpperCentre };
    private readonly RichLabel _howToWin = Paragraph(Localize("AVATARS_LOCKED"), Alignment.UpperCentre);
    private readonly FloatingStoreCellToggler _storeCellToggler = new() { feature = GameFeature.AvatarPack1 };
    private readonly List<AvatarButtonController> _cells = [];
    private AvatarSet _avatarSet;
    private SelectAvatarControllerDelegate? _callback;
    /// <summary>
    /// Null equals no avatar's id, so no cell gets the mark.
    /// </summary>
    private int? _worn;

    static SelectAvatarController() => Host.Resetting += static () => _viewController = null;

    public SelectAvatarController()
    {
        this.With(Screen(
            Scroll(32, new Insets(Metrics.Margin, 24, Metrics.Margin, 96), _storeCellToggler.Sized(height: 168), _howToWin, _content)
                .Fill(top: 192).WideAcross(top: 192, margin: 34)));
        Object.Add(new ResponsiveLayout(Arrange));
    }

    /// <summary>Sets what the screen shows next. The screen must be open, or about to open.</summary>
    /// <param name="imageSet">A value of <see cref="AvatarSet"/>.</param>
    /// <param name="worn">The avatar to mark. Null if the player wears none.</param>
    public static void Init(int imageSet, SelectAvatarControllerDelegate callback, int? worn = null) =>
        _viewController?.Get<SelectAvatarController>()?.SetData(imageSet, callback, worn);

    /// <summary>
    /// Stores the values without touching the grid; they take effect when Show next runs.
    /// </summary>
    public void SetData(int set, SelectAvatarControllerDelegate callback, int? worn = null) =>
        (_avatarSet, _callback, _worn) = ((AvatarSet)set, callback, worn);

    public void AvatarSelected(int id)
    {
        Tracking.TrackAvatarSelected(id);
        // The opener learns the choice before this screen leaves the navigation.
        _callback?.Invoke(id);
        Navigation.Pop();
    }

    public void ClosePopup() => Navigation.Pop();

    /// <summary>
    /// Lifts the lock in place, without building the cells again. Other features are ignored.
    /// </summary>
    public void FeatureUnlocked(GameFeature feature)
    {
        if (feature == GameFeature.AvatarPack1)
        {
            SetAvatarsEnabled(true);
            _storeCellToggler.SetActive(false);
        }
    }

    public void SetAvatarsEnabled(bool isEnabled) => _cells.ForEach(cell => cell.IsAvailable = isEnabled);

    protected override void OnCreated()
    {
        _viewController = Controller;
        ShowAndFollow(Show);
        _viewController.OnHidden += Clear;
    }

    private void Show()
    {
        // Show may run while cells are still there, and they would otherwise appear twice.
        Clear();
        // The avatars that the player owns come first.
        foreach (var (avatar, isOwn) in SpriteManager.GetSpriteDataList(_avatarSet).GetAllSpriteData()
            .Select(avatar => (avatar, IsOwn: _avatarSet != AvatarSet.CampaignAvatars || Backend.Player.HasInventory(avatar.ProductName ?? "")))
            .OrderByDescending(static choice => choice.IsOwn))
        {
            // Ownership is checked just for campaign avatars; a missing product name is looked up
            // as an empty one. Avatars of other sets count as owned here. The sort is stable, so
            // owned and locked avatars keep their order within their group.
            var cell = new AvatarButtonController();
            cell.SetupButton(avatar.Id, avatar.Sprite, AvatarSelected);
            (cell.IsAvailable, cell.IsWorn) = (isOwn, avatar.Id == _worn);
            _cells.Add(cell);
            _content.With(cell);
        }
        // The layout depends on the number of cells, so it must follow the loop.
        Arrange(OrientationHelper.IsLandscape);
        // Checked before the sale lock below, so avatars that are locked because their pack is for
        // sale don't bring up this note.
        _howToWin.SetActive(_cells.Exists(static cell => !cell.IsAvailable));
        var isForSale = _avatarSet == AvatarSet.HalloweenAvatars;
        _storeCellToggler.UpdateState();
        _storeCellToggler.SetForceHide(!isForSale);
        var isOffered = isForSale && _storeCellToggler.IsLocked();
        _storeCellToggler.SetActive(isOffered);
        if (isOffered)
        {
            // The pack is sold as a whole, so the cells are locked together until FeatureUnlocked
            // reports the purchase.
            SetAvatarsEnabled(false);
        }
    }

    /// <summary>In a wide window, a set of six avatars fills the page with two rows.</summary>
    private void Arrange(bool isLandscape)
    {
        // In landscape, 6 avatars give 3 columns of 600, while 7 give 6 columns of 306. Portrait
        // has 3 columns of 306.
        var isLarge = isLandscape && _cells.Count <= 6;
        _content.Columns = isLandscape && !isLarge ? 6 : 3;
        _content.CellSize = new(isLarge ? 600 : 306);
    }

    private void Clear()
    {
        _cells.ForEach(static cell => cell.Object.Destroy());
        _cells.Clear();
    }
}
