using Ads;
using Worbix.Services;
using Worbix.Ui;
using Worbix.Words;

namespace Worbix.Round;

/// <summary>
/// Runs one round on the round's screen: opened with a game and a mode, it draws the board, starts the clock, judges the words and
/// hands over to the screens that show the result.
/// </summary>
public sealed partial class GameController : AbstractGameController
{
    private const string TutorialTimeKey = "FTUERoundTime";

    private readonly Board board = new();
    private readonly Solver solver = new();

    private RectViewController _view = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private GameOverController _gameOver = null!;
    private StatsController m_StatsController = null!;
    private SimpleBlackList m_SimpleBlackList = null!;
    private AdsManager m_AdsManager = null!;

    /// <summary>A round is about to begin.</summary>
    public event Action<GameMode>? OnGameStarted;

    /// <summary>The game being played.</summary>
    public Game? Game { get; private set; }

    /// <summary>The round's time in seconds. Boosters may add to it before the clock starts.</summary>
    public int m_Time { get; set; } = 120;

    /// <summary>What makes the next round, or the running one, easier.</summary>
    public List<IBooster> boosters { get; } = [];

    private static GameResultData Result => GameResultData.Instance!;

    public static void AddBooster(IBooster booster)
    {
        Locator.LocateFirst(out GameController controller);
        controller.boosters.Add(booster);
    }

    /// <summary>Boosters that were added for a round that can't open are gone, so that no other round gets them.</summary>
    public void OpenView(Game game, GameMode mode)
    {
        if (m_NavigationManager.IsRunningAction)
        {
            if (!m_NavigationManager.IsActiveView(_view))
            {
                boosters.Clear();
            }
            return;
        }
        ViewingCompletedRound = false;
        (Game, currentGameMode) = (game, mode);
        m_NavigationManager.Push(_view);
        OnGameStarted?.Invoke(mode);
    }

    protected override void OnCreated()
    {
        _view = Get<RectViewController>()!;
        _view.OnWillShow += PrepareRound;
        _view.OnShown += BeginRound;
        _view.OnShown += TrackStart;
        _view.OnWillHide += () => _gameOver.OnWillHide();
        _view.OnHidden += LeaveRound;
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out _gameOver);
        Locator.LocateFirst(out m_StatsController);
        Locator.LocateFirst(out m_SimpleBlackList);
        Locator.LocateFirst(out m_AdsManager);
    }

    protected override void OnQuit() => Preferences.Delete(TutorialTimeKey);
}
