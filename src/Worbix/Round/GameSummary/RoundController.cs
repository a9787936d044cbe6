/*
 * Shows one round's card in one of four states: resigned, finished by both, waiting for the
 * opponent, or not yet played by the player. SetRoundsData takes the two done flags from the
 * round, and SetRoundData picks the state from them. Each state method begins with Show, which
 * resets what is visible, and then turns on its own extras, so Show must stay the first call. The
 * same card can be filled again and again with new data.
 */
namespace Worbix.Round;

/// <summary>One round of a game: the scores of both players, or whose turn it is.</summary>
public sealed class RoundController : BehaviourBase
{
    private readonly Card _card;
    private readonly PlainLabel _roundText = Text("", Styles.Count, Alignment.Centre);
    private readonly BalanceBar _slidergameObject = new();
    private readonly PlainLabel _waitingText = Note(Localize("WAITING"), Alignment.Centre);
    private readonly Area _notYetPlayed;
    private readonly PlainLabel _status = Name(alignment: Alignment.Centre);
    private readonly PlainLabel _detail = Note(alignment: Alignment.Centre);
    /// <summary>
    /// Parent of both players' labels: while it is hidden, none of them appear, whatever the state
    /// of the single labels.
    /// </summary>
    private readonly Area _hideForResignGame;
    private readonly (PlainLabel Score, PlainLabel Words) _left = Side(Alignment.Left);
    private readonly (PlainLabel Score, PlainLabel Words) _right = Side(Alignment.Right);

    /// <summary>Raised when the player presses the round, to play it or to see its words.</summary>
    public event Action? Clicked;

    /// <summary>
    /// Only decides whether the card can be pressed; SetRoundData sets IsLive separately.
    /// </summary>
    public bool LeadsOn { set => _card.Get<Button>()!.IsInteractable = value; }

    public RoundController() => this.With(_card = Card(
        _roundText,
        _slidergameObject.At(252, 92, 480, 22),
        _waitingText.AlongTop(44, 126),
        _notYetPlayed = Area(_status, _detail.AlongTop(44, 122)).Fill(),
        _hideForResignGame = Area(
            _left.Score.At(44, 34, 190, 90), _left.Words.At(44, 122, 240, 44),
            _right.Score.AtRight(44, 34, 190, 90), _right.Words.AtRight(44, 122, 240, 44)).Fill()).Fill().OnClick(() => Clicked?.Invoke()));

    public void SetRoundsData(GameRound gameRound, int currentRound, bool gameIsResigned) =>
        SetRoundData(gameRound, currentRound, gameIsResigned, gameRound.MeDone, gameRound.OpponentDone);

    /// <summary>
    /// Resignation is checked first, so it hides the scores even of a round both have finished. If
    /// only the opponent is done, the round counts as not yet played, which keeps the opponent's
    /// score from the player until the own turn is over.
    /// </summary>
    public void SetRoundData(GameRound gameRound, int currentRound, bool gameIsResigned, bool meDone, bool opponentDone)
    {
        // Rounds count from 0, so round 0 is shown as 1.
        _roundText.Text = Localize("Round X", gameRound.round + 1);
        // NotYetPlayed moves both labels down for later rounds, so their normal places are
        // restored here before each state is applied.
        _roundText.AlongTop(48, 18);
        _status.AlongTop(56, 66);
        _card.IsLive = false;
        if (gameIsResigned)
        {
            ResignedGame();
        }
        else if (meDone && opponentDone)
        {
            Show(bar: true, scores: true, opponent: true);
            var total = gameRound.MyScore + gameRound.OpponentScore;
            // The cast keeps the division from dropping the fraction, and a 0:0 round gets an even
            // bar instead of a division by zero. The limits keep both sides visible: 30 against
            // 270 points gives 0.1, shown as 0.2, and 300 against 0 gives 1, shown as 0.9.
            SetSliderData(total == 0 ? 0.5f : Math.Clamp((float)gameRound.MyScore / total, 0.2f, 0.9f), gameRound);
        }
        else if (meDone)
        {
            WaitingForOpponent(gameRound);
        }
        else
        {
            NotYetPlayed(gameRound, currentRound);
        }
    }

    public void ResignedGame() => Show(bar: true, scores: false, opponent: false);

    /// <summary>
    /// The opponent's result isn't known yet, so the bar gets a fixed quarter. The question mark
    /// must be set after SetSliderData, which writes a number and a colour into the same label. The
    /// opponent's word count stays hidden.
    /// </summary>
    public void WaitingForOpponent(GameRound gameRound)
    {
        Show(bar: true, scores: true, opponent: false);
        _waitingText.SetActive(true);
        _slidergameObject.IsOpen = true;
        SetSliderData(0.25f, gameRound);
        _right.Score.SetActive(true);
        (_right.Score.Text, _right.Score.Colour) = ("?", Palette.Text2);
    }

    public void NotYetPlayed(GameRound gameRound, int currentRound)
    {
        Show(bar: false, scores: false, opponent: false);
        _notYetPlayed.SetActive(true);
        // A later round has no detail line, so its title and dash move down to fill the gap.
        if (gameRound.round > currentRound)
        {
            (_status.Text, _detail.Text) = ("–", "");
            _roundText.AlongTop(48, 40);
            _status.AlongTop(56, 84);
        }
        else if (gameRound.round == currentRound)
        {
            (_status.Text, _detail.Text) = (Localize("YOUR TURN"), Localize("HIDDEN"));
            _card.IsLive = true;
        }
    }

    /// <summary>
    /// An opponent with 0 points is shown with 0 words, whatever the list of moves holds. Equal
    /// scores get the same full colour on both sides.
    /// </summary>
    public void SetSliderData(float sliderValue, GameRound game)
    {
        (_left.Score.Text, _left.Words.Text) = (Numbers.Text(game.MyScore), Words(game.MyMoves.Count));
        (_right.Score.Text, _right.Words.Text) = (Numbers.Text(game.OpponentScore), Words(game.OpponentScore == 0 ? 0 : game.OpponentMoves.Count));
        (_left.Score.Colour, _right.Score.Colour) = (ColourOf(game.MyScore, game.OpponentScore), ColourOf(game.OpponentScore, game.MyScore));
        // Refreshing with the share already shown leaves the bar at rest; a different share makes
        // it grow again from 0.
        if (_slidergameObject.Share != sliderValue)
        {
            _slidergameObject.Share = 0;
            Tweens.Value(_slidergameObject, () => _slidergameObject.Share, share => _slidergameObject.Share = share, sliderValue, 1);
        }
    }

    /// <summary>
    /// Sets every optional part, so nothing remains from the card's former state. The opponent flag
    /// has a visible effect only together with scores, because those labels lie inside the area
    /// that scores controls.
    /// </summary>
    private void Show(bool bar, bool scores, bool opponent)
    {
        _slidergameObject.SetActive(bar);
        _slidergameObject.IsOpen = false;
        _hideForResignGame.SetActive(scores);
        _right.Score.SetActive(opponent);
        _right.Words.SetActive(opponent);
        _waitingText.SetActive(false);
        _notYetPlayed.SetActive(false);
    }

    /// <summary>The lower score has a paler colour.</summary>
    private static SkiaSharp.SKColor ColourOf(long score, long other) => score < other ? Palette.Text2 : Palette.Text;

    private static string Words(int count) => Count("X WORDS", count);

    private static (PlainLabel, PlainLabel) Side(Alignment alignment) => (Score(alignment: alignment), Note(alignment: alignment));
}
