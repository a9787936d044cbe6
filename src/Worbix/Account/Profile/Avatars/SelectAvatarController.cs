using Worbix.Shop;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Account;

public delegate void SelectAvatarControllerDelegate(int avatarId);

/// <summary>Shows the avatars of one set, and hands the chosen one to whoever opened the screen.</summary>
public sealed class SelectAvatarController : BehaviourBase, IFeatureHost
{
    public const string ViewName = "SettingsAvatarSelectionView";

    private static RectViewController? s_ViewController;

    private readonly Grid content = new() { CellSize = new(222), Gap = new(32), Columns = 4, Padding = new Insets(Metrics.Margin, 24, Metrics.Margin, 300) };
    private readonly FloatingStoreCellToggler storeCellToggler = new() { feature = GameFeature.AvatarPack1 };
    private readonly List<AvatarButtonController> m_Cells = [];
    private ViewNavigationManager m_NavigationManager = null!;
    private AvatarSet m_AvatarSet;
    private SelectAvatarControllerDelegate? m_Callback;

    static SelectAvatarController() => Host.Resetting += static () => s_ViewController = null;

    public SelectAvatarController() => this.With(Screen(
        Scroll(content).Fill(top: 192),
        storeCellToggler.AlongBottom(240, Metrics.Margin, Metrics.Margin)));

    /// <summary>Says what the picker shows next. Its view has to be open, or about to open.</summary>
    /// <param name="imageSet">A value of <see cref="AvatarSet"/>.</param>
    public static void Init(int imageSet, SelectAvatarControllerDelegate callback) =>
        s_ViewController?.Get<SelectAvatarController>()?.SetData(imageSet, callback);

    public void SetData(int set, SelectAvatarControllerDelegate callback) => (m_AvatarSet, m_Callback) = ((AvatarSet)set, callback);

    public void AvatarSelected(int id)
    {
        Tracking.TrackAvatarSelected(id);
        m_Callback?.Invoke(id);
        m_NavigationManager.Pop();
    }

    public void ClosePopup() => m_NavigationManager.Pop();

    public void FeatureUnlocked(GameFeature feature)
    {
        if (feature == GameFeature.AvatarPack1)
        {
            SetAvatarsEnabled(true);
        }
    }

    public void SetAvatarsEnabled(bool isEnabled) => m_Cells.ForEach(cell => cell.IsAvailable = isEnabled);

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        s_ViewController = Get<RectViewController>()!;
        s_ViewController.OnWillShow += Show;
        s_ViewController.OnHidden += Clear;
    }

    private void Show()
    {
        Clear();
        foreach (var avatar in SpriteManager.GetSpriteDataList(m_AvatarSet).GetAllSpriteData())
        {
            var cell = new AvatarButtonController();
            cell.SetupButton(avatar.Id, avatar.Sprite, AvatarSelected);
            cell.IsAvailable = m_AvatarSet != AvatarSet.CampaignAvatars || UserMethodsExtended.Instance.HasInventory(avatar.ProductName ?? "");
            m_Cells.Add(cell);
            content.With(cell);
        }
        var isForSale = m_AvatarSet == AvatarSet.HalloweenAvatars;
        storeCellToggler.UpdateState();
        storeCellToggler.SetForceHide(!isForSale);
        if (isForSale && storeCellToggler.IsLocked())
        {
            SetAvatarsEnabled(false);
        }
    }

    private void Clear()
    {
        m_Cells.ForEach(static cell => cell.Object.Destroy());
        m_Cells.Clear();
    }
}
