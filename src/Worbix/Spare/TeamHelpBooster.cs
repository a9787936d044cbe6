using Worbix.Round;
using Worbix.Words;

namespace Worbix.Spare;

/// <summary>An older booster, without levels: a team member finds some words for the player. No code uses it.</summary>
public sealed class TeamHelpBooster : IBooster
{
    private readonly ExtraWordsTieredBooster _words = new(TieredBoosterSettings.Level0, [new ExtraWordMoves { moveMulti = 5 }]);

    public TeamMember selectedTeamMember
    {
        get => _words.SelectedTeamMember;
        set => _words.SelectedTeamMember = value;
    }

    public int GetBoosterMoveCount() => _words.GetBoosterMoveCount();

    public List<GameRoundMove> GetBoosterMovesWithPossibleMoves(List<GameRoundMove> allMoves) => _words.GetBoosterMovesWithPossibleMoves(allMoves);
}
