/*
 * Shows a shirt and a name for both sides of a game, the first at the left and the second at the
 * right. RefreshTeamInfo passes each side to Show, which writes into controls that are created
 * once and reused.
 */
namespace Worbix.Lobby;

/// <summary>The two teams of a game, each shown below its player.</summary>
public sealed class TeamDataController : BehaviourBase
{
    private readonly (Picture Shirt, PlainLabel Name) _first = (Shirt(), TeamName());
    private readonly (Picture Shirt, PlainLabel Name) _second = (Shirt(), TeamName());

    public TeamDataController() => this.With(
        Side(_first).At(0, 0, 412, 56),
        Side(_second).AtRight(0, 0, 412, 56));

    /// <summary>If a team is null, the earlier team stays on the screen.</summary>
    public void RefreshTeamInfo(TeamDetails? teamOne, TeamDetails? teamTwo)
    {
        // The sides are independent: if only teamTwo is null, the first side changes and the
        // second keeps its shirt and name.
        Show(_first, teamOne);
        Show(_second, teamTwo);
    }

    private static Picture Shirt() => new() { KeepsAspect = true };

    private static PlainLabel TeamName() => Note();

    private static Stack Side((Picture Shirt, PlainLabel Name) team)
    {
        var side = Row(12, team.Shirt.Sized(56, 56), team.Name);
        side.Alignment = Alignment.Centre;
        return side;
    }

    private static void Show((Picture Shirt, PlainLabel Name) side, TeamDetails? team)
    {
        if (team is not null)
        {
            side.Name.DoEmojiText(team.name);
            side.Shirt.Sprite = SpriteManager.GetTeamShirtFromId(team.icon);
        }
    }
}
