using Worbix.Words;

namespace Worbix.Round;

/// <summary>Finds more words for the player when the time is over. Their number and quality depend on the skill of a team member.</summary>
public sealed class ExtraWordsTieredBooster(TieredBoosterSettings settings, IReadOnlyList<ExtraWordMoves> levels) : IBooster
{
    private const int LongWord = 6;

    private readonly ExtraWordMoves _moves = levels[(int)settings];

    /// <summary>The team member who finds the words. Until the player has chosen somebody, this is a member with average skills.</summary>
    public TeamMember SelectedTeamMember { get; set; } = new();

    public int BoosterPower => (int)settings;

    private UserStatistic Skill => SelectedTeamMember.memberStatistics!;

    public int GetBoosterMoveCount()
    {
        var bySpeed = (int)MathF.Round((float)(Skill.speed * _moves.moveMulti));
        return Math.Min(Random.Shared.Next(-1, 1) + bySpeed + _moves.minMoves, _moves.maxMoves);
    }

    /// <summary>
    /// Chooses the words that a team member finds. Creative members find longer words. Careless members often forget the last letter of a word.
    /// </summary>
    public List<GameRoundMove> GetBoosterMovesWithPossibleMoves(List<GameRoundMove> allMoves)
    {
        var longWords = allMoves.FindAll(static move => move.Word.Length >= LongWord);
        var shortWords = allMoves.FindAll(static move => move.Word.Length < LongWord);
        var played = new List<GameRoundMove>();
        for (var left = allMoves.Count > 0 ? GetBoosterMoveCount() : 0; left > 0; left--)
        {
            var wantsLong = Skill.creativity > Random.Shared.NextDouble();
            var words = wantsLong && longWords.Count > 0 || shortWords.Count == 0 ? longWords : shortWords;
            var move = words[Random.Shared.Next(Math.Max(1, words.Count - 1))];
            played.Add(Skill.accuracy < Random.Shared.NextDouble() ? Shorten(move) : move);
        }
        return played;
    }

    private static GameRoundMove Shorten(GameRoundMove move) => new() { Sequence = move.Sequence[..^1], Word = move.Word[..^1] };
}
