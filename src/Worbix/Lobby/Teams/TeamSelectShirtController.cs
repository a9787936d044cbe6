using Worbix.Account;
using Worbix.Scenes;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

public delegate void SelectShirtControllerDelegate(int avatarId);

/// <summary>The shirts that a team can choose from.</summary>
public sealed class TeamSelectShirtController : BehaviourBase
{
    private readonly Grid content = new() { CellSize = new(222), Gap = new(32), Columns = 4, Padding = new Insets(Metrics.Margin, 24, Metrics.Margin, 96) };
    private readonly List<AvatarButtonController> m_Cells = [];
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private SelectShirtControllerDelegate? m_Callback;

    public TeamSelectShirtController() => this.With(Screen(Scroll(content).Fill(top: WorbixHeaderController.Height)));

    public void Open(SelectShirtControllerDelegate callback)
    {
        SetData(callback);
        m_NavigationManager.Push(m_ViewController);
    }

    public void SetData(SelectShirtControllerDelegate callback) => m_Callback = callback;

    public void FeatureUnlocked(int feature)
    {
        if (feature == (int)GameFeature.AvatarPack1)
        {
            SetAvatarsEnabled(true);
        }
    }

    public void SetAvatarsEnabled(bool isEnabled) => m_Cells.ForEach(cell => cell.IsAvailable = isEnabled);

    public void ClosePopup() => m_NavigationManager.Pop();

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += Show;
        m_ViewController.OnHidden += Clear;
    }

    private void Show()
    {
        Clear();
        foreach (var shirt in SpriteManager.GetTeamShirts())
        {
            var cell = new AvatarButtonController();
            cell.SetupButton(shirt.Id, shirt.Sprite, Choose);
            m_Cells.Add(cell);
            content.With(cell);
        }
    }

    private void Clear()
    {
        m_Cells.ForEach(static cell => cell.Object.Destroy());
        m_Cells.Clear();
    }

    private void Choose(int shirt)
    {
        m_Callback?.Invoke(shirt);
        ClosePopup();
    }
}
