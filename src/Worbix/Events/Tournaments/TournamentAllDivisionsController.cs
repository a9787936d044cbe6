/*
 * Lists a card for each division with its badge, its name and the reward for first place. The
 * cards are made once and filled again whenever the screen is about to show, so they pick up
 * rewards that arrived in the meantime. A card's button opens TournamentAllRewardsController for
 * the division that Initialize last stored in it.
 */
namespace Worbix.Events;

/// <summary>All divisions, and what their winners get.</summary>
public sealed class TournamentAllDivisionsController : ScreenBase
{
    /// <summary>
    /// The keys are consecutive division numbers. The same number finds the rewards, the badge and
    /// the name, and the order of the entries is the order of the cards.
    /// </summary>
    private readonly Dictionary<int, DivisionRewardCellView> _divisionRewardCellViews =
        Enumerable.Range(TournamentHelper.TOURNAMENT_DIVISION_ID100, Awards.DivisionCount).ToDictionary(static division => division, static _ => new DivisionRewardCellView());

    public TournamentAllDivisionsController()
    {
        var list = Column(Metrics.Gap, [.. _divisionRewardCellViews.Values]);
        var higher = Column(Metrics.Gap);
        list.Padding = higher.Padding = new Insets(Metrics.Margin, 8, Metrics.Margin, Metrics.Margin);
        // In a wide window the later half moves to the second column. Of 10 divisions, the last 5
        // move; of 7, the last 4, because the halving rounds down.
        foreach (var division in _divisionRewardCellViews.Values.Skip(Awards.DivisionCount / 2))
        {
            division.WideIn(higher);
        }
        this.With(Screen(Scroll(list).Fill(top: 192).WideLeft(), Scroll(higher).WideOnly().WideRight(top: 192)));
    }

    public void Open() => Navigation.Push(Controller);

    protected override void OnCreated() => Controller.OnWillShow += PopulateRewards;

    /// <summary>Hides divisions for which the server has sent no rewards.</summary>
    private void PopulateRewards()
    {
        foreach (var (division, cell) in _divisionRewardCellViews)
        {
            var bands = RewardBands.OfDivision(division);
            cell.SetActive(bands.Count > 0);
            // The first band's reward goes beside a label that is fixed to place 1. A hidden card
            // isn't initialized and keeps its earlier content.
            if (bands is [var first, ..])
            {
                cell.Initialize(division, first.Reward);
            }
        }
    }
}

public sealed class DivisionRewardCellView : BehaviourBase
{
    private readonly Picture _badgeImage = new() { KeepsAspect = true };
    private readonly PlainLabel _titleLabel = Name();
    private readonly PlainLabel _rankLabel = Note(Localize("TOURNAMENT_PANEL_PLACE_X", 1));
    private readonly RewardAmounts _amounts = new();
    private int _divisionId;
    private TournamentAllRewardsController? _tournamentAllRewardsController;

    public DivisionRewardCellView() => this.Sized(height: 232).With(Card(
        _badgeImage.At(28, 28, 104, 104),
        _titleLabel.Fill(160, 24, 220, 152),
        _rankLabel.Fill(160, 80, 220, 104),
        Button(Localize("TOURNAMENT_ALL_PLACES"), OnViewAllRewardsButton).AtRight(28, 40, 250, 80),
        _amounts.At(160, 148, RewardAmounts.Width, 60)).Fill());

    public void Initialize(int divisionId, TournamentReward reward)
    {
        _divisionId = divisionId;
        _badgeImage.Sprite = BadgeUtils.GetDivisionBadge(divisionId).icon;
        _titleLabel.Text = TournamentHelper.GetDivisionName(divisionId);
        _amounts.Show(reward);
    }

    /// <summary>
    /// Looked up here and not in the constructor, where the other screen may not exist yet. If none
    /// is found, the button does nothing.
    /// </summary>
    protected override void OnCreated() => _tournamentAllRewardsController = Locator.FindReference<TournamentAllRewardsController>();

    private void OnViewAllRewardsButton() => _tournamentAllRewardsController?.Open(_divisionId);
}
