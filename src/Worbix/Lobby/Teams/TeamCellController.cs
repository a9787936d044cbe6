using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>A team that the player can look at and join.</summary>
public sealed class TeamCellController : TableCell
{
    private const float k_NormalHeight = 144;

    /// <summary>The last one keeps away from what follows the teams.</summary>
    private const float k_BottomHeight = 168;

    private readonly PlainLabel teamName = Name();
    private readonly PlainLabel numOfMembers = Note();
    private readonly Picture teamAvatar = new() { KeepsAspect = true };
    private Team? m_Team;

    public TeamCellController() => this.With(ListRow(teamAvatar, teamName, numOfMembers, Chevron()).AlongTop(128).OnClick(OnClick));

    public Action<Team>? OnTeamCellClicked { get; set; }

    public void SetTeamData(Team team)
    {
        m_Team = team;
        teamName.DoEmojiText(team.name);
        numOfMembers.Text = string.Format(Localize("TEAM_JOIN_MEMBERS_LABEL"), team.members?.Count ?? 0, TeamPlayHelper.MaxMemberCount);
        teamAvatar.Sprite = SpriteManager.GetTeamShirtFromId(team.icon);
    }

    public void SetNormalCell() => this.Sized(height: k_NormalHeight);

    public void SetBottomCell() => this.Sized(height: k_BottomHeight);

    public void OnClick() => OnTeamCellClicked?.Invoke(m_Team!);
}
