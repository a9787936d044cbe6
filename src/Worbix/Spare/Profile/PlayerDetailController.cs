/*
 * Lays out another player's page and fills it through two overrides: ShowInfo for the name and
 * picture, ShowStatistics for the pages of statistics. The ranking isn't set by either directly,
 * but follows the SnapFinished event of the statistics.
 */
namespace Worbix.Account;

/// <summary>The details of another player. The ranking at the top is for the language whose statistics are in view.</summary>
public sealed class PlayerDetailController : PlayerDetails
{
    private readonly AvatarImage _avatarImage = new() { ShowsLevel = true };
    private readonly PlainLabel _username = Heading(alignment: Alignment.Left);
    private readonly PlainLabel _rank = Score();
    private readonly StatContentController _statsContent = new() { addGameStatisticsCell = false };

    public PlayerDetailController()
    {
        // SetupStatsView also raises this event, with page 0, so the ranking is filled before any
        // swipe. If there are no statistics, page 0 has no element and the text is cleared.
        _statsContent.SnapFinished += page =>
            _rank.Text = _statsContent.Shown.ElementAtOrDefault(page) is { } statistic ? Numbers.Text(statistic.ranking) : "";
        this.With(Screen(
            RankedPlayer.Head(_avatarImage, _username, _rank),
            Actions().AlongTop(112, 440, Metrics.Margin).WideLeft(top: 920, height: 112, margin: Metrics.Margin),
            _statsContent.Fill(top: 576).WideRight(top: 208),
            m_Spinner.Centred(320, 110).WideRight()));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Waits for OnHidden, so the pages stay in place until the screen is gone.
        Controller.OnHidden += _statsContent.DestroyPages;
    }

    /// <summary>
    /// User must be set before this runs, because both lines rely on it not being null.
    /// </summary>
    protected override void ShowInfo()
    {
        _username.DoEmojiText(User!.GetUserNameStripped());
        _avatarImage.SetAvatar(User!, 0, -1);
    }

    protected override void ShowStatistics(UserStatistics? statistics) => _statsContent.SetupStatsView(statistics);
}
