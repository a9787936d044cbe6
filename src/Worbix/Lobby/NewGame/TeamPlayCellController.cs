namespace Worbix.Lobby;

/// <summary>Shows the state of the player's team in the row that leads to team play.</summary>
public sealed class TeamPlayCellController : BehaviourBase
{
    private readonly LockableCellController _lockableCell;
    private readonly PlainLabel _lastUpdated = Note(alignment: Alignment.Right);
    private readonly Badge _chatNotification = Badge();

    public TeamPlayCellController(LockableCellController cell)
    {
        _lockableCell = cell;
        cell.With(_lastUpdated.AtRight(92, 54, 160, 44), _chatNotification.At(80, 4, 58, 58));
    }

    public void UpdateVisuals(bool isUnlocked)
    {
        (_lastUpdated.Text, _chatNotification.Count) = ("", 0);
        if (isUnlocked)
        {
            var look = TeamPlayLook.Of(TeamPlayHelper.GetTeamplayCellState());
            (_lockableCell.m_FeatureIcon.Picture, _lockableCell.m_Description.Text) = (look.Shirt, look.Note);
            (_lastUpdated.Text, _chatNotification.Count) = (look.Day, look.UnreadMessages);
        }
    }

    /// <summary>Also called when the player has left their team. Then the row shows no team.</summary>
    public void TeamUpdate(Team? team) => UpdateVisuals(TeamPlayHelper.IsTeamPlayEnabledAndUnlocked());

    protected override void OnCreated() => this.FollowTeam(TeamUpdate);

    protected override void OnEnabled() => _lockableCell.OnVisualUpdate += UpdateVisuals;

    protected override void OnDisabled() => _lockableCell.OnVisualUpdate -= UpdateVisuals;
}
