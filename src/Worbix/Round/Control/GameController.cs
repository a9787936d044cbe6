using Worbix.Ads;
using Worbix.Words;

namespace Worbix.Round;

/// <summary>Runs one round: draws the board, starts the clock, judges the words, and at the end opens the screens that show the result.</summary>
public sealed partial class GameController : AbstractGameController
{
    private const string TutorialTimeKey = "FTUERoundTime";

    private readonly Board _board = new();
    private readonly Solver _solver = new();

    /// <summary>Raised when a round is about to begin.</summary>
    public event Action<GameMode>? OnGameStarted;

    public Game? Game { get; private set; }

    /// <summary>The round's time in seconds. Boosters may add to it before the clock starts.</summary>
    public int m_Time { get; set; } = 120;

    /// <summary>For developers: the score of every round, if it is not negative.</summary>
    public int developmentScore { get; set; } = -1;

    /// <summary>The boosters of the running round. Before a round, the boosters that it will use.</summary>
    public List<IBooster> boosters { get; } = [];

    private static GameResultData Result => GameResultData.Instance!;

    private GameOverController GameOver => field ??= Locator.Get<GameOverController>();

    private AdsManager Ads => field ??= Locator.Get<AdsManager>();

    private TournamentExtraTimePopup ExtraTime => field ??= Locator.Get<TournamentExtraTimePopup>();

    public void AddTime(int seconds) => m_Time += seconds;

    public static void AddBooster(IBooster booster) => Locator.Get<GameController>().boosters.Add(booster);

    /// <param name="game">The game whose current round is played.</param>
    /// <param name="mode">How the round is played.</param>
    /// <param name="useUp">Pays for the round and uses up boosters for it. Not called when the round can't open.</param>
    /// <returns>False when the round has no board, or has been played. The player has seen a message.</returns>
    public bool OpenView(Game game, GameMode mode, Action? useUp = null)
    {
        if (mode.Kind.HasServerGame
            && (game.rounds is not { Count: > 0 } || game.CurrentRound is not { board.board.Count: >= BoardConstants.nbrOfTiles, MeDone: false }
                || Locator.FindReference<RoundKeeper>()?.Has(game) == true))
        {
            RectViewController.ShowConnectionErrorPopup();
            return false;
        }
        Navigation.Push(Controller, () =>
        {
            ViewingCompletedRound = false;
            (Game, currentGameMode) = (game, mode);
            useUp?.Invoke();
            OnGameStarted?.Invoke(mode);
        });
        return true;
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += PrepareRound;
        Controller.OnShown += BeginRound;
        Controller.OnShown += TrackStart;
        Controller.OnHidden += LeaveRound;
        // Hides the round behind its result. So the round needn't be drawn, and doesn't reappear while the result closes.
        GameOver.Get<RectViewController>()!.OnShown += () => _content.SetActive(false);
    }

    protected override void OnQuit() => Preferences.Delete(TutorialTimeKey);
}
