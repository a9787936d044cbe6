namespace Worbix.Words.Tests;

public class MoveCodingTests
{
    [Fact]
    public void Moves_survive_their_coding()
    {
        GameRoundMove[] moves = [new() { Sequence = [0, 1, 5], TimeOffset = 1200 }, new() { Sequence = [15, 14, 10, 11], TimeOffset = 3400 }];
        var (text, times) = (GameHelper.EncodeMoves(moves), GameHelper.EncodeMoveTimes(moves));

        Assert.Equal(("20153FEAB", "1200,3400"), (text, times));
        var decoded = GameHelper.DecodeMoves(text, times);
        Assert.Equal(moves, decoded);
        Assert.Equal([1200, 3400], decoded.Select(static move => move.TimeOffset));
    }

    [Theory]
    [InlineData("2015", "soon")]
    [InlineData("201", "0")]
    [InlineData("20G5", "0")]
    public void Malformed_moves_are_refused(string moves, string times) =>
        Assert.Throws<FormatException>(() => GameHelper.DecodeMoves(moves, times));
}
