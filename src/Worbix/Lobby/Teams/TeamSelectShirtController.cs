/*
 * Lets the player pick one of the team shirts from a grid. Open stores the callback and the worn
 * shirt and pushes the screen; the cells are built when the screen is about to show and destroyed
 * once it is hidden. A tap on a cell goes to Choose, which hands the shirt's id to the callback
 * and then pops the screen.
 */
using Worbix.Account;
using Worbix.Scenes;

namespace Worbix.Lobby;

public delegate void SelectShirtControllerDelegate(int avatarId);

public sealed class TeamSelectShirtController : ScreenBase
{
    private readonly Grid _content = new() { Gap = new(32), Padding = new Insets(Metrics.Margin, 24, Metrics.Margin, 96) };
    private readonly List<AvatarButtonController> _cells = [];
    private SelectShirtControllerDelegate? _callback;
    private int _worn;

    public TeamSelectShirtController()
    {
        this.With(Screen(Scroll(_content).Fill(top: WorbixHeaderController.Height).WideAcross(top: WorbixHeaderController.Height, margin: 34)));
        Object.Add(new ResponsiveLayout(isLandscape =>
        {
            _content.Columns = isLandscape ? 6 : 4;
            _content.CellSize = new(isLandscape ? 300 : 222);
        }));
    }

    /// <param name="worn">The shirt to mark, which the team wears now.</param>
    public void Open(SelectShirtControllerDelegate callback, int worn = 0)
    {
        // Set before the push, because Show compares the shirts' ids with it while it builds the
        // cells.
        _worn = worn;
        SetData(callback);
        Navigation.Push(Controller);
    }

    public void SetData(SelectShirtControllerDelegate callback) => _callback = callback;

    public void FeatureUnlocked(int feature)
    {
        if (feature == (int)GameFeature.AvatarPack1)
        {
            SetAvatarsEnabled(true);
        }
    }

    /// <summary>
    /// Works on the cells of the current showing. While the screen is hidden the list is empty, and
    /// the call does nothing.
    /// </summary>
    public void SetAvatarsEnabled(bool isEnabled) => _cells.ForEach(cell => cell.IsAvailable = isEnabled);

    public void ClosePopup() => Navigation.Pop();

    protected override void OnCreated()
    {
        Controller.OnWillShow += Show;
        Controller.OnHidden += Clear;
    }

    private void Show()
    {
        // Empties the grid first, so that a second showing without a hide in between cannot double
        // the cells.
        Clear();
        foreach (var shirt in SpriteManager.GetTeamShirts())
        {
            var cell = new AvatarButtonController { IsWorn = shirt.Id == _worn };
            cell.SetupButton(shirt.Id, shirt.Sprite, Choose);
            _cells.Add(cell);
            _content.With(cell);
        }
    }

    private void Clear()
    {
        _cells.ForEach(static cell => cell.Object.Destroy());
        _cells.Clear();
    }

    private void Choose(int shirt)
    {
        _callback?.Invoke(shirt);
        ClosePopup();
    }
}
