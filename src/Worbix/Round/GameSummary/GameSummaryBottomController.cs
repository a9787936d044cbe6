/*
 * Swaps the buttons below a game by its state: play and resign until it is finished, rematch
 * afterwards. The owner assigns Game first and then calls SetButtonStates and SetTotalText; both
 * read it at the call, so a changed game shows only once they are called again. The static checks
 * decide whether a rematch can be offered, and other summary code uses them too.
 */
using Worbix.Lobby;

namespace Worbix.Round;

/// <summary>The buttons below a game: play on, give up, or play the same opponent again.</summary>
public sealed class GameSummaryBottomController : BehaviourBase
{
    private readonly Button _playButton;
    private readonly Button _resignButton;
    private readonly Button _rematchButton;

    public GameSummaryBottomController(Action play, Action resign, Action rematch, Button chat)
    {
        // The label starts empty, because SetButtonStates hands this button to ShowTurn whenever
        // the game isn't finished.
        _playButton = PrimaryButton("", play, Icons.Play);
        _resignButton = Button(Localize("Resign"), resign, Icons.Resign);
        _rematchButton = PrimaryButton(Localize("Rematch"), rematch, Icons.Again);
        totalText.Colour = Palette.Text2;
        // Play and rematch take the same place, which works because SetButtonStates shows only one
        // of them at a time.
        this.With(
            _playButton.AlongBottom(152),
            _rematchButton.AlongBottom(152),
            Row(Metrics.Gap, chat.Sized(0, Metrics.ButtonHeight).Grow(), _resignButton.Sized(0, Metrics.ButtonHeight).Grow()).AlongBottom(Metrics.ButtonHeight, 176));
    }

    public Game? Game { get; set; }

    /// <summary>Between the players' scores: says "Total" or, if the game was resigned, how it has ended.</summary>
    public PlainLabel totalText { get; } = Text("", Styles.Count, Alignment.Centre);

    /// <summary>
    /// Game must be set before this call.
    /// </summary>
    public void SetButtonStates()
    {
        var game = Game!;
        var isRunning = game.ParsedState != GameState.FINISHED;
        _playButton.SetActive(isRunning);
        _resignButton.SetActive(isRunning);
        _rematchButton.SetActive(!isRunning);
        if (isRunning)
        {
            BaseGameSummaryController.ShowTurn(_playButton, game);
        }
        else
        {
            ShowRematch(game);
        }
    }

    /// <summary>
    /// The button's label follows the pairing with this opponent in the game's language, while
    /// CanInvite decides whether it can be pressed. After the player's own invitation it reads
    /// "Invited" and is disabled; after the opponent's it stays enabled, so the player can answer.
    /// Without an opponent the lookup uses id 0 and the button is disabled.
    /// </summary>
    private void ShowRematch(Game game)
    {
        var opponent = game.Opponent;
        SetRematchButtonInteractable(CanInvite(game));
        (_rematchButton.Face.Text, _rematchButton.Face.Icon) = Backend.Games.FindPairing(opponent?.userId ?? 0, game.language).Pairing switch
        {
            Pairing.HasInvited => (Localize("Invited"), Icons.Waiting),
            Pairing.IsInvited => (Localize("NEW_CHALLENGE_TITLE", opponent!.usernameStripped), Icons.Play),
            Pairing.Playing => (Localize("Play"), Icons.Play),
            _ => (Localize("Rematch"), Icons.Again),
        };
    }

    /// <summary>
    /// The order of the cases matters: a resigned game that ran out of time says so whatever the
    /// score, and only then does a score above 0 mean that the opponent resigned.
    /// </summary>
    public void SetTotalText() => totalText.Text = Game switch
    {
        { IsGameResigned: false } => Localize("TOTAL"),
        { ranOut: true } => Localize("TIME_IS_UP"),
        { MyScore: > 0, Opponent: var opponent } => Localize("GAME_SUMMARY_RESIGN_OPPONENT_FORMAT", opponent?.usernameStripped),
        _ => Localize("REMATCH_ALERT_TITLE_LOST_RESIGN"),
    };

    public void SetRematchButtonInteractable(bool active) => _rematchButton.IsInteractable = active;

    /// <summary>False while an invitation waits for an answer, and for opponents who are blocked or have left the game.</summary>
    public static bool CanInvite(Game game) =>
        game.Opponent is { userId: > 0 and var opponent } && !IsInviteSentFor(opponent, game.language) && !IsUserBlocked(opponent);

    public static bool IsInviteSentFor(long opponentID, int language) =>
        Backend.Games.FindPairing(opponentID, language).Pairing == Pairing.HasInvited;

    public static bool IsUserBlocked(long opponentId) => UserCellController.IsUserBlocked(opponentId);
}
