/*
 * Builds the result page from the current standings whenever Initialize runs; the constructor only
 * lays the parts out. The division gives the prize bands and the badge, the weekly placement gives
 * the title and the row, and the backend gives the reward. The leaderboard button hands control
 * back to the caller through the stored callback.
 */
namespace Worbix.Events;

/// <summary>The player's place at the end of the week, and the reward for it.</summary>
public sealed class TournamentEndView : BehaviourBase
{
    private readonly PlainLabel _titleLabel = Heading();
    private readonly Picture _badge = new() { KeepsAspect = true };
    private readonly RewardsCell _rewardsCell = new();
    private readonly TournamentCell _tournamentCell = new();
    private readonly Stack _prizes = Column(12);
    private Action? _onViewLeaderboard;

    public TournamentEndView() => this.With(
        Area(_prizes.AlongTop(700)).WideOnly().WideLeft(top: 40, height: 700, margin: Metrics.Margin),
        _badge.Centred(360, 360, y: 420).WideRight(),
        _titleLabel.Centred(984, 80, y: 180).WideRight(),
        _tournamentCell.Centred(984, 112, y: 50).WideRight(),
        Card(_rewardsCell.Fill(Metrics.CardPadding, 12, Metrics.CardPadding, 12)).Centred(984, 112, y: -86).WideRight(),
        Button(Localize("TOURNAMENT_SEE_LEADERBOARD"), () => _onViewLeaderboard?.Invoke(), Icons.Leaderboard).Centred(560, Metrics.ButtonHeight, y: -240).WideRight());

    public void Initialize(Action onViewLeaderboard)
    {
        _onViewLeaderboard = onViewLeaderboard;
        var place = TournamentHelper.GetWeeklyPlacement();
        _prizes.ShowBands(RewardBands.OfTournament(TournamentHelper.GetMyDivision()));
        _badge.Sprite = BadgeUtils.GetDivisionBadge(TournamentHelper.GetMyDivision()).icon;
        // Placements count from 0, so place 0 is announced as 1. The cell below gets the raw value
        // and adds the 1 itself.
        _titleLabel.Text = Localize("TOURNAMENT_MAIN_STANDINGS", place + 1);
        // Without a participant the row keeps whatever it showed before.
        if (TournamentHelper.GetMyWeeklyTournamentParticipant() is { } player)
        {
            _tournamentCell.Initialize(player, place, player.stats?.score ?? 0);
        }
        _rewardsCell.Initialize(Localize("TOURNAMENT_YOUR_REWARDS"), Backend.Tournaments.GetWeeklyReward());
    }
}
