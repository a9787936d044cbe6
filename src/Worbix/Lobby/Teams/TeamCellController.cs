/*
 * Fills one row with a team's shirt, name and member count, and hands the team to
 * OnTeamCellClicked when the row is pressed. NamesLanguage has to be set before SetTeamData,
 * because the language is added to the text only there.
 */
using Worbix.Words;

namespace Worbix.Lobby;

/// <summary>A team that the player can look at and join.</summary>
public sealed class TeamCellController : TableCell
{
    private const float NormalHeight = 144;

    /// <summary>The last row has a larger gap below it.</summary>
    private const float BottomHeight = 168;

    private readonly PlainLabel _teamName = Name();
    private readonly PlainLabel _numOfMembers = Note();
    private readonly Picture _teamAvatar = new() { KeepsAspect = true };
    private Team? _team;

    /// <summary>
    /// The row is 128 high in a cell of 144 or 168, which leaves a gap of 16, or 40 below the last
    /// row.
    /// </summary>
    public TeamCellController() => this.With(ListRow(_teamAvatar, _teamName, _numOfMembers, Chevron()).AlongTop(128).OnClick(OnClick));

    public Action<Team>? OnTeamCellClicked { get; set; }

    /// <summary>Whether the row shows the team's language.</summary>
    public bool NamesLanguage { get; set; }

    public void SetTeamData(Team team)
    {
        _team = team;
        _teamName.DoEmojiText(team.name);
        _numOfMembers.Text = Localize("TEAM_JOIN_MEMBERS_LABEL", team.members?.Count ?? 0, TeamPlayHelper.MaxMemberCount)
            + (NamesLanguage ? " · " + BoardConstants.GetLanguageStringForIndex(team.language) : "");
        _teamAvatar.Sprite = SpriteManager.GetTeamShirtFromId(team.icon);
    }

    public void SetNormalCell() => this.Sized(height: NormalHeight);

    public void SetBottomCell() => this.Sized(height: BottomHeight);

    /// <summary>
    /// SetTeamData must have run before a press, because the handler expects a team that isn't
    /// null.
    /// </summary>
    public void OnClick() => OnTeamCellClicked?.Invoke(_team!);
}
