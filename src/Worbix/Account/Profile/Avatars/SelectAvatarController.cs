using Worbix.Shop;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Account;

public delegate void SelectAvatarControllerDelegate(int avatarId);

/// <summary>Shows the avatars of one set, and hands the chosen one to whoever opened the screen.</summary>
public sealed class SelectAvatarController : ScreenBase, IFeatureHost
{
    public const string ViewName = "SettingsAvatarSelectionView";

    private static RectViewController? _viewController;

    private readonly Grid _content = new() { CellSize = new(222), Gap = new(32), Columns = 4, Padding = new Insets(Metrics.Margin, 24, Metrics.Margin, 300) };
    private readonly FloatingStoreCellToggler _storeCellToggler = new() { feature = GameFeature.AvatarPack1 };
    private readonly List<AvatarButtonController> _cells = [];
    private AvatarSet _avatarSet;
    private SelectAvatarControllerDelegate? _callback;

    static SelectAvatarController() => Host.Resetting += static () => _viewController = null;

    public SelectAvatarController() => this.With(Screen(
        Scroll(_content).Fill(top: 192),
        _storeCellToggler.AlongBottom(240, Metrics.Margin, Metrics.Margin)));

    /// <summary>Says what the picker shows next. Its view has to be open, or about to open.</summary>
    /// <param name="imageSet">A value of <see cref="AvatarSet"/>.</param>
    public static void Init(int imageSet, SelectAvatarControllerDelegate callback) =>
        _viewController?.Get<SelectAvatarController>()?.SetData(imageSet, callback);

    public void SetData(int set, SelectAvatarControllerDelegate callback) => (_avatarSet, _callback) = ((AvatarSet)set, callback);

    public void AvatarSelected(int id)
    {
        Tracking.TrackAvatarSelected(id);
        _callback?.Invoke(id);
        Navigation.Pop();
    }

    public void ClosePopup() => Navigation.Pop();

    public void FeatureUnlocked(GameFeature feature)
    {
        if (feature == GameFeature.AvatarPack1)
        {
            SetAvatarsEnabled(true);
        }
    }

    public void SetAvatarsEnabled(bool isEnabled) => _cells.ForEach(cell => cell.IsAvailable = isEnabled);

    protected override void OnCreated()
    {
        _viewController = Controller;
        _viewController.OnWillShow += Show;
        _viewController.OnHidden += Clear;
    }

    private void Show()
    {
        Clear();
        foreach (var avatar in SpriteManager.GetSpriteDataList(_avatarSet).GetAllSpriteData())
        {
            var cell = new AvatarButtonController();
            cell.SetupButton(avatar.Id, avatar.Sprite, AvatarSelected);
            cell.IsAvailable = _avatarSet != AvatarSet.CampaignAvatars || UserMethodsExtended.Instance.HasInventory(avatar.ProductName ?? "");
            _cells.Add(cell);
            _content.With(cell);
        }
        var isForSale = _avatarSet == AvatarSet.HalloweenAvatars;
        _storeCellToggler.UpdateState();
        _storeCellToggler.SetForceHide(!isForSale);
        if (isForSale && _storeCellToggler.IsLocked())
        {
            SetAvatarsEnabled(false);
        }
    }

    private void Clear()
    {
        _cells.ForEach(static cell => cell.Object.Destroy());
        _cells.Clear();
    }
}
