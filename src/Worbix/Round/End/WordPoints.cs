using Worbix.Words;

namespace Worbix.Round;

/// <summary>A word's points on a pill, followed by the bonus marks that went into them.</summary>
internal sealed class WordPoints : Component
{
    private readonly Tag _points = Tag(tone: Tone.Accent, textSize: 36);
    private readonly BonusMark[] _marks = [.. Enumerable.Range(0, 6).Select(static _ => BonusMark(default))];

    public WordPoints()
    {
        var row = Row(10, _points).With(_marks).Fill();
        row.StretchesAcross = false;
        this.With(row);
    }

    public void Show(Board board, GameRoundMove move)
    {
        _points.Text = LocalizationManager.Count("X POINTS", move.TotalScore);
        var bonuses = move.Sequence.Select(tile => board.bonus[tile]).Where(static bonus => bonus is 'D' or 'T' or 'V' or 'W').ToArray();
        // Six must fit too.
        var side = bonuses.Length > 4 ? 40 : 52;
        for (var i = 0; i < _marks.Length; i++)
        {
            _marks[i].Sized(side, side);
            _marks[i].Bonus = bonuses.ElementAtOrDefault(i);
            _marks[i].SetActive(i < bonuses.Length);
        }
    }
}
