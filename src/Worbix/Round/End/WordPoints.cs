using Worbix.Words;

namespace Worbix.Round;

/// <summary>A word's points in a coloured label, followed by the bonus marks of the word's tiles.</summary>
internal sealed class WordPoints : Component
{
    /// <summary>The most bonus marks in one word. Six tiles of a board have a mark, and boosters add up to three.</summary>
    private const int MostMarks = 9;

    private readonly Tag _points = Tag(tone: Tone.Accent, textSize: 36);
    private readonly BonusMark[] _marks = [.. Enumerable.Range(0, MostMarks).Select(static _ => BonusMark(default))];
    private readonly Stack _row;

    public WordPoints()
    {
        _row = Row(10, _points).With(_marks).Fill();
        _row.StretchesAcross = false;
        this.With(_row);
    }

    public void Show(Board board, GameRoundMove move)
    {
        _points.Text = LocalizationManager.Count("X POINTS", move.TotalScore);
        var bonuses = move.Sequence.Select(tile => board.bonus[tile]).Where(static bonus => bonus is 'D' or 'T' or 'V' or 'W').ToArray();
        // All marks must fit beside a number of three digits.
        var step = MathF.Min(62, 246f / bonuses.Length);
        (var side, _row.Gap) = (0.84f * step, 0.16f * step);
        for (var i = 0; i < _marks.Length; i++)
        {
            _marks[i].Sized(side, side);
            _marks[i].Bonus = bonuses.ElementAtOrDefault(i);
            _marks[i].SetActive(i < bonuses.Length);
        }
    }
}
