/*
 * Shows one division's name, badge and reward cards. Open stores the division before it pushes the
 * screen, because ShowRewards reads it when the screen is about to show.
 */
namespace Worbix.Events;

/// <summary>Shows the reward for each place of a division.</summary>
public sealed class TournamentAllRewardsController : ScreenBase
{
    private readonly PlainLabel _divisionText = Caption();
    private readonly Picture _badge = new() { KeepsAspect = true };
    private readonly Stack _cells = Column(12);
    private int _divisionId;

    public TournamentAllRewardsController()
    {
        _cells.Padding = new Insets(Metrics.Margin, 0, Metrics.Margin, Metrics.Margin);
        this.With(Screen(
            _badge.At(Metrics.Margin, 200, 96, 96),
            _divisionText.AlongTop(96, 200, 168),
            Scroll(_cells).Fill(top: 320)));
    }

    public void Open(int divisionId)
    {
        _divisionId = divisionId;
        Navigation.Push(Controller);
    }

    protected override void OnCreated() => Controller.OnWillShow += ShowRewards;

    private void ShowRewards()
    {
        _divisionText.Text = Localize("TOURNAMENT_DIVISION_REWARDS_HEADER_DIVISION", TournamentHelper.GetDivisionName(_divisionId)).InCapitals();
        _badge.Sprite = BadgeUtils.GetDivisionBadge(_divisionId).icon;
        // Replaces the cards of the division shown before. Ladder keys 0 and 3 give two cards, for
        // places 1–3 and 4–20; without rewards the list stays empty.
        _cells.ShowBands(RewardBands.OfDivision(_divisionId));
    }
}
