/*
 * Judges the words that the player traces and keeps the round's score and experience. Each pressed
 * tile extends currentMove, and the end of the touch sends it to CheckWord, which treats it as
 * wrong, repeated or right. WordFound books a right word in the shared result and tells both sets
 * of widgets. OnTick counts time and closes five-second periods, whose bonus waits in _pendingXP
 * for the next right word. AutoSolve feeds its moves through the same check.
 */
using System.Collections;
using Worbix.Words;

namespace Worbix.Round;

public sealed partial class GameController
{
    private int _ticksPassed;

    // The number of the current period. A period lasts five seconds. When it has ended, WordFound adds extra experience for its words.
    private int _period;
    private int _wordsBeforePeriod;
    private int _pendingXP;

    /// <summary>True while a team member finds words for the player. Their mistakes aren't counted as the player's.</summary>
    private bool _isHelped;

    public override void SetCurrentlyPressedTile(TileController newlyPressedButton)
    {
        SoundPlayer.soundPlayerInstance.PlayClickSound(currentMove.Word.Length);
        currentMove.Word += newlyPressedButton.letter;
        currentMove.Sequence.Add(newlyPressedButton.id);
        _word.UpdateWordLabel(currentMove.Word);
        _word.ShowPoints(_board.TotalScoreForSequence(currentMove.Sequence));
    }

    public override void TouchEnded()
    {
        if (!_isOver)
        {
            CheckWord();
        }
    }

    public void AnimateFailFeedback() => _word.Shake();

    /// <summary>
    /// Makes a new object instead of clearing the old one, so CheckWord can go on using the move it
    /// has taken.
    /// </summary>
    public void ResetMove() => currentMove = new GameRoundMove();

    /// <summary>Returns which of the three sounds for right words to play.</summary>
    public static int GetSoundScore(int score) => score switch { >= 15 => 3, < 5 => 1, _ => 2 };

    private void CheckWord()
    {
        var move = currentMove;
        ResetMove();
        if (!_solver.ContainsWord(_board, _board.GetWordWithoutSpecialCharacters(move.Sequence)))
        {
            Result.numberOfWrongWords += _isHelped ? 0 : 1;
            SoundPlayer.soundPlayerInstance.PlayErrorSound();
            if (move.Sequence.Count == 1)
            {
                _word.ShowSingleLetter();
            }
            else
            {
                _word.ShowWrong();
            }
            AnimateFailFeedback();
            _boardController.Answer(move.Sequence, TileState.Wrong);
        }
        else if (Result.HasMove(move))
        {
            SoundPlayer.soundPlayerInstance.PlayRepeatSound();
            _word.ShowRepeated();
            _boardController.Answer(move.Sequence, TileState.Seen);
        }
        else
        {
            // Has to come before the sound, because it sets the TotalScore that GetSoundScore
            // reads. A score of 15 plays sound 3.
            WordFound(move);
            SoundPlayer.soundPlayerInstance.PlayCorrectSound(GetSoundScore(move.TotalScore));
            _boardController.Answer(move.Sequence, TileState.Right);
        }
    }

    private void WordFound(GameRoundMove move)
    {
        move.TotalScore = _board.TotalScoreForSequence(move.Sequence);
        move.TimeOffset = _ticksPassed * 1000 / (int)TimeController.ticksPerSecond;
        // Has to be counted before AddMove, which leaves the longest word unchanged once
        // helpersWords is above 0.
        Result.helpersWords += _isHelped ? 1 : 0;
        Result.AddMove(move);
        Result.numberOfRightWords++;
        Result.totalScore += move.TotalScore;
        _word.UpdateMovingLabels(move.TotalScore);
        WidgetController.WordFound(move.Word, move.TotalScore);
        _widgetControllerLandscape.WordFound(move.Word, move.TotalScore);
        if (!currentGameMode.Kind.IsTraining)
        {
            // The switch applies to the word's length alone. With 5 pending, a word of seven
            // letters brings 5 + 3 = 8.
            Result.AddXP(_pendingXP + move.Word.Length switch { >= 8 => 5, 7 => 3, 6 => 2, _ => 0 });
            _pendingXP = 0;
            Locator.FindReference<RoundKeeper>()?.Update(GameOverController.CreateGameRoundResult(), Result.GetChipsGained());
        }
    }

    public void OnTick(float elapsedTime)
    {
        _ticksPassed++;
        WidgetController.Tick();
        _widgetControllerLandscape.Tick();
        CountPeriod((int)elapsedTime / 5);
    }

    private void CountPeriod(int period)
    {
        if (period == _period)
        {
            return;
        }
        _period = period;
        // Compares the right words now with those at the last change of period. From 4 to 6 is two
        // words, which adds 5; a single word adds 3.
        _pendingXP += (Result.numberOfRightWords - _wordsBeforePeriod) switch { > 1 => 5, 1 => 3, _ => 0 };
        _wordsBeforePeriod = Result.numberOfRightWords;
        InkGainedController.SetInkOrChips(Result.GetChipsGained());
    }

    private void FindAllWords()
    {
        Result.allWords.Clear();
        Result.listAllMoves.Clear();
        _solver.FindAllWords(_board, Result.allWords, Result.listAllMoves);
        // Adds rude words only if the player has found them.
        Result.listAllMoves.AddRange(Result.listMoves.Where(IsRude));
    }

    private bool IsRude(GameRoundMove move) => RudeWords.Contains(_board.language, move.Word);

    /// <summary>For developers: the round plays itself.</summary>
    private IEnumerator AutoSolve()
    {
        yield return Wait.Seconds(2);
        FindAllWords();
        // Loops over a copy, because a change to the list during the loop would throw an
        // exception.
        foreach (var move in Result.listAllMoves.ToArray())
        {
            if (_isOver)
            {
                yield break;
            }
            Play(move);
            yield return Wait.Seconds(0.5f + Random.Shared.NextSingle());
        }
    }

    private void Play(GameRoundMove move)
    {
        currentMove = new GameRoundMove { Sequence = [.. move.Sequence], Word = move.Word };
        _word.UpdateWordLabel(move.Word);
        CheckWord();
    }
}
