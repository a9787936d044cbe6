/*
 * Provides the rows of the achievement lists: one for the total progress, and one for each
 * achievement. AchievementsContent creates the achievement rows and passes each its levels through
 * SetCellData, which asks the achievement service for the next level and for what is completed. A
 * click hands the same levels to onAchievementCellClicked, which opens the details.
 */
namespace Worbix.Account;

/// <summary>A row that shows the progress in all achievements together.</summary>
public sealed class AchievementsProgressCellController : TableCell
{
    public const float Height = 116;

    private readonly PlainLabel _progress = Text("", Styles.Count, Alignment.Right);
    private readonly ProgressBar _bar = Progress(tone: Tone.Gold);

    public AchievementsProgressCellController() => this.With(
        Note(Localize("ACHIEVEMENT_TOTAL")).AlongTop(48, 0, 56),
        _progress.AlongTop(48, 0, 56),
        _bar.AlongTop(20, 60, Metrics.Margin));

    protected override void OnEnabled()
    {
        // Read whenever the row is enabled, so that it shows the current progress. The total is a
        // percentage, but the bar takes a fraction: 45 becomes 0.45.
        var total = Backend.Achievements.TotalProgress;
        (_progress.Text, _bar.Value) = (Percent(total), total / 100f);
    }
}

/// <summary>A row for one achievement: what to do next, and how much of that is done. Once a level is complete, a click shows the details.</summary>
public sealed class AchievementsCellController : TableCell
{
    /// <summary>
    /// The card takes 192 of this height, and the other 16 separate it from the next row.
    /// </summary>
    public const float Height = 208;

    private readonly Picture _icon = new() { KeepsAspect = true };
    private readonly PlainLabel _title = Name();
    private readonly PlainLabel _description = Note(alignment: Alignment.UpperLeft);
    private readonly PlainLabel _progressLabel = Text("", Styles.Count, Alignment.Right);
    private readonly Stack _indicatorParent = Row(0);
    private readonly Icon[] _indicators = [.. Enumerable.Range(0, 5).Select(static _ => new Icon { Shape = Icons.Level }.Sized(27, 27))];
    private readonly Button _button;
    private List<Achievement> _listOfAchievements = [];

    public AchievementsCellController()
    {
        _description.Wraps = true;
        _indicatorParent.Alignment = Alignment.Centre;
        var medal = Column(6, _icon.Sized(height: 120), _indicatorParent.With(_indicators));
        var text = Column(0, Row(Metrics.Gap, _title.Grow(), _progressLabel), _description);
        (medal.Alignment, text.Alignment) = (Alignment.Centre, Alignment.Left);
        var card = Card(
            medal.At(22, 0, 136, 192),
            text.Fill(180, 8, 32, 8)).AlongTop(192, 0, Metrics.Margin);
        _button = card.Object.Add<Button>();
        _button.Clicked += CellClicked;
        this.With(card);
    }

    public Action<List<Achievement>>? onAchievementCellClicked { get; init; }

    /// <param name="levels">All levels of one achievement.</param>
    public void SetCellData(List<Achievement> levels)
    {
        // Kept for CellClicked, which must pass on the levels that the row shows now.
        _listOfAchievements = levels;
        var service = Backend.Achievements;
        var info = service.GetAchievementInfoForAchievement(levels[0].achievement);
        var next = service.NextAchievementToUnlock(levels);
        _title.Text = Localize(info.title);
        _description.Text = info.Describe(next);
        // A level without steps counts as 0 percent, which avoids a division by zero. With 5 of 20
        // steps done, the result is 500 / 20 = 25 percent.
        _progressLabel.Text = Percent(next.steps > 0 ? next.userAchievement.stepsComplete * 100 / next.steps : 0);
        _icon.Sprite = service.AchievementCompleted(levels) ? info.iconBig : info.disabledIcon;
        _button.IsInteractable = service.AchievementsPartlyCompleted(levels);

        _indicatorParent.SetActive(levels.Count > 1 && service.AchievementsPartlyCompleted(levels));
        for (var i = 0; i < _indicators.Length; i++)
        {
            _indicators[i].SetActive(i < levels.Count);
            // Compares the level's number, not its place in the list, and leaves gaps where a
            // lower level is still open. If levels 1 and 3 of three are completed, the first and
            // third icons are gold, the second is not, and the last two of the five are hidden.
            _indicators[i].Colour = levels.Exists(level => level.level == i + 1 && level.IsCompleted) ? Palette.Gold : Palette.Rgb(0x7A9793);
        }
    }

    public void CellClicked() => onAchievementCellClicked?.Invoke(_listOfAchievements);
}
