using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>What every place of a division gets.</summary>
public sealed class TournamentAllRewardsController : BehaviourBase
{
    private readonly PlainLabel m_DivisionText = Caption();
    private readonly Picture _badge = new() { KeepsAspect = true };
    private readonly Stack _cells = Column(12);
    private int m_DivisionId;
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;

    public TournamentAllRewardsController()
    {
        _cells.Padding = new Insets(Metrics.Margin, 0, Metrics.Margin, Metrics.Margin);
        this.With(Screen(
            _badge.At(Metrics.Margin, 200, 96, 96),
            m_DivisionText.AlongTop(96, 200, 168),
            Scroll(_cells).Fill(top: 320)));
    }

    public void Open(int divisionId)
    {
        m_DivisionId = divisionId;
        m_NavigationManager.Push(m_ViewController);
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += ShowRewards;
    }

    private void ShowRewards()
    {
        m_DivisionText.Text = string.Format(
            Localize("TOURNAMENT_DIVISION_REWARDS_HEADER_DIVISION"), TournamentHelper.GetDivisionName(m_DivisionId)).InCapitals();
        _badge.Sprite = BadgeUtils.GetDivisionBadge(m_DivisionId).icon;
        _cells.ShowBands(RewardBands.OfDivision(m_DivisionId));
    }
}
