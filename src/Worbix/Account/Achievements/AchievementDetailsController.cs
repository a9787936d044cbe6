/*
 * Shows a popup with one page for each completed level of an achievement, and lets the player
 * share the level on the current page. Open fills the pages at once and pushes the screen after
 * the delay; until the screen is hidden again, further calls are ignored. Hiding it runs the
 * caller's callback, which may call Open for the next achievement. AchievementPopups shows several
 * achievements in a row this way.
 */
using Worbix.Lobby;

namespace Worbix.Account;

/// <summary>Shows an achievement that the player has completed, with a page for each level.</summary>
public sealed class AchievementDetailsController : ScreenBase
{
    private static readonly string[] Numerals = ["", "I", "II", "III", "IV", "V"];

    private readonly PlainLabel _mainDescription = Note(alignment: Alignment.Centre);
    private readonly PageRow _pages = new();
    private Action? _onCloseClicked;
    private List<Achievement> _achievements = [];
    private List<Achievement> _completed = [];
    private int _page;
    private bool _isOpen;

    public AchievementDetailsController()
    {
        _pages.Reached += page => _page = page;
        this.With(
            Scrim(CloseAchievementsDetails),
            Popup(
                _mainDescription.Sized(height: 52),
                _pages.Sized(height: 500),
                _pages.Dots.Sized(height: 40),
                Buttons(
                    Button(Localize("SHARE"), ShareOnTwitter, Icons.Share),
                    PrimaryButton(Localize("OK"), CloseAchievementsDetails))));
    }

    /// <summary>Does nothing while another achievement is shown.</summary>
    /// <param name="achievements">All levels of one achievement.</param>
    /// <param name="delay">In seconds.</param>
    public void Open(List<Achievement> achievements, Action? onCloseClicked, float delay)
    {
        if (!_isOpen)
        {
            // Set before the delay starts, so that a second call during the wait can't replace the
            // levels or the callback.
            _isOpen = true;
            _onCloseClicked = onCloseClicked;
            Show(achievements);
            Navigation.Invoke(() => Navigation.Push(Controller), delay);
        }
    }

    /// <summary>
    /// Only leaves the screen. The state is reset in OnHidden, once the screen is gone.
    /// </summary>
    public void CloseAchievementsDetails() => Navigation.Pop();

    public void ShareOnTwitter() => SocialManager.Instance?.TwitterShare(
        Localize("ACHIEVEMENT_SHARE_TWITTER", TitleOf(_completed[_page])), callback: null);

    protected override void OnCreated()
    {
        Controller.OnHidden += () =>
        {
            // Cleared before the callback runs, because the callback may open the next
            // achievement, and Open does nothing while this is true.
            _isOpen = false;
            _onCloseClicked?.Invoke();
        };
    }

    private void Show(List<Achievement> achievements)
    {
        // Must be set before the pages are made, because TitleOf counts these levels.
        _achievements = achievements;
        // A higher level can be completed before a lower one, so each level is checked.
        _completed = achievements.FindAll(static level => level.IsCompleted) is { Count: > 0 } completed ? completed : [achievements[0]];
        _mainDescription.Text = _completed.Count == 1
            ? Localize("ACHIEVEMENT_DONE_DETAILS_SINGLE")
            : Localize("ACHIEVEMENT_DONE_DETAILS_MULTIPLE_FORMAT", _completed[^1].level);
        _pages.Show([.. _completed.Select(Page)]);
        _pages.GetInParents<Surface>()!.InkContent();
        _pages.Dots.SetActive(_completed.Count > 1);
        // ShareOnTwitter picks the level by this index, so it has to match the page that
        // TurnToLast shows.
        _page = _completed.Count - 1;
        _pages.TurnToLast();
    }

    private Component Page(Achievement level)
    {
        var info = InfoOf(level);
        return Column(20,
            new Picture { Sprite = info.iconBig, KeepsAspect = true }.Sized(height: 260),
            Heading(TitleOf(level)).Sized(height: 76),
            Paragraph(info.Describe(level), Alignment.UpperCentre));
    }

    /// <summary>The achievement's title. If there are several levels, the level's number follows.</summary>
    private string TitleOf(Achievement level)
    {
        var title = Localize(InfoOf(level).title);
        // Counts all levels, not only the completed ones: the first of three levels gets an "I"
        // even while it is the only one completed.
        return _achievements.Count == 1 ? title : $"{title} {Numerals[level.level]}";
    }

    private static AchievementInfo InfoOf(Achievement level) => Backend.Achievements.GetAchievementInfoForAchievement(level.achievement);
}
