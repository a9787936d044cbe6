using Worbix.Wire.Games;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>Stands on the way to team play and tells there how the player's team does.</summary>
public sealed class TeamPlayCellController : BehaviourBase
{
    private readonly LockableCellController m_LockableCell;
    private readonly PlainLabel m_LastUpdated = Note(alignment: Alignment.Right);
    private readonly Badge m_ChatNotification = Badge();

    public TeamPlayCellController(LockableCellController cell)
    {
        m_LockableCell = cell;
        cell.Object.Add(this);
        cell.With(m_LastUpdated.AtRight(92, 54, 160, 44), m_ChatNotification.At(100, 4, 58, 58));
    }

    public void UpdateVisuals(bool isUnlocked)
    {
        (m_LastUpdated.Text, m_ChatNotification.Count) = ("", 0);
        if (isUnlocked)
        {
            var look = TeamPlayLook.Of(TeamPlayHelper.GetTeamplayCellState());
            (m_LockableCell.m_FeatureIcon.Picture, m_LockableCell.m_Description.Text) = (look.Shirt, look.Note);
            (m_LastUpdated.Text, m_ChatNotification.Count) = (look.Day, look.UnreadMessages);
        }
    }

    public void TeamUpdate(Team? team) => UpdateVisuals(team is not null);

    protected override void OnEnabled()
    {
        m_LockableCell.OnVisualUpdate += UpdateVisuals;
        TeamplayMethodsExtended.Instance.RegisterTeamListener(TeamUpdate);
    }

    protected override void OnDisabled()
    {
        m_LockableCell.OnVisualUpdate -= UpdateVisuals;
        TeamplayMethodsExtended.Instance.UnregisterTeamListener(TeamUpdate);
    }
}
