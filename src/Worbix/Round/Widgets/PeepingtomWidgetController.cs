/*
 * Replays the opponent's moves against the clock and compares their running score with the
 * player's. Begin sorts the moves into a queue, and Tick takes out those that are due and adds up
 * their points on a board with the opponent's bonus. Without a logged-in user or timed moves the
 * queue stays empty and the card is dimmed.
 */
using Worbix.Words;

namespace Worbix.Round;

/// <summary>The score that the opponent had at the same moment of the round, if they have played it already.</summary>
public sealed class PeepingtomWidgetController : BaseWidgetController
{
    private readonly PlainLabel _wordcountText;
    private readonly PlainLabel _standing;
    private readonly Group _canvasGroup;
    private readonly Queue<GameRoundMove> _opponentMoves = [];
    private Board? _opponentBoard;
    private int _opponentScore;

    public PeepingtomWidgetController()
    {
        this.With(Card(
            Caption(Localize("WIDGET_OPPONENT")).At(36, 30, 408, 40),
            _wordcountText = Text("0", Styles.Figure).At(36, 66, 408, 100),
            _standing = Note().At(36, 170, 408, 44)).Fill());
        _canvasGroup = Object.Add<Group>();
    }

    private static GameResultData Result => GameResultData.Instance!;

    /// <summary>
    /// Null without a login; the opponent's moves and bonus are then missing, too.
    /// </summary>
    private static GameRound? Round => Backend.Player.GetUserId() != 0 ? Result.currentGameRound : null;

    public override GameFeature GetFeature() => GameFeature.WidgetGhostScore;

    public override void Tick()
    {
        ticksPassed++;
        // Begin clears this board, so the first tick of each round builds it with that round's
        // bonus. The result must have its board by then.
        _opponentBoard ??= Result.board!.WithBonus(Round?.OpponentBonus);
        // Milliseconds since the start: at 30 ticks a second, tick 45 gives 1500.
        var now = ticksPassed * 1000 / (int)TimeController.ticksPerSecond;
        // Several moves can be due in one tick. Stopping at the first later move only works
        // because the queue is sorted by time.
        while (_opponentMoves.TryPeek(out var move) && move.TimeOffset <= now)
        {
            _opponentMoves.Dequeue();
            _opponentScore += _opponentBoard!.TotalScoreForSequence(move.Sequence);
            _wordcountText.Text = Numbers.Text(_opponentScore);
        }
        // A tie doesn't count as leading: the score keeps the losing colour, but the text below it
        // is empty.
        var isLeading = _opponentScore < Result.totalScore;
        _wordcountText.Colour = isLeading ? Palette.Good : Palette.BadLight;
        _standing.Text = _opponentScore == Result.totalScore ? "" : Localize(isLeading ? "WIDGET_OPPONENT_BEHIND" : "WIDGET_OPPONENT_AHEAD");
    }

    public override void Begin()
    {
        (ticksPassed, _opponentScore, _opponentBoard) = (0, 0, null);
        (_wordcountText.Text, _wordcountText.Colour, _standing.Text) = ("0", Palette.BadLight, "");
        FindMoves();
    }

    /// <summary>Reads the opponent's words, which the widget counts at the times when they were found. Without times, it shows nothing.</summary>
    private void FindMoves()
    {
        var moves = Round?.OpponentMoves ?? [];
        // One time above 0 is enough for all moves to count as timed.
        var areTimed = moves.Exists(static move => move.TimeOffset > 0);
        // Moves that weren't due before the last round ended may still be in the queue.
        _opponentMoves.Clear();
        foreach (var move in moves.Where(_ => areTimed).OrderBy(static move => move.TimeOffset))
        {
            _opponentMoves.Enqueue(move);
        }
        ShowOpponent(areTimed);
    }

    private void ShowOpponent(bool isKnown)
    {
        _wordcountText.SetActive(isKnown);
        _standing.SetActive(isKnown);
        _canvasGroup.Alpha = isKnown ? 1 : 0.5f;
    }
}
