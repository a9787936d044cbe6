using Worbix.Server.Storage;

namespace Worbix.Server.Matches;

/// <summary>How well players play in a language, by the Elo system.</summary>
internal sealed class Ratings(Database database)
{
    public const int Start = 1500;

    /// <summary>What a player can win or lose by one game.</summary>
    private const int Stake = 32;

    public int Get(long player, int language) => database.First(
        $"""
        SELECT coalesce(
            (SELECT rating FROM ratings WHERE account = {player} AND language = {language} ORDER BY time DESC LIMIT 1),
            (SELECT coalesce(bot_rating, rival_rating) FROM accounts WHERE id = {player}),
            {Start})
        """,
        row => row.GetInt32(0));

    /// <summary>Settles a finished game.</summary>
    public void Update(StoredGame game)
    {
        var player2 = game.Player2!.Value;
        var (rating1, rating2) = (Get(game.Player1, game.Language), Get(player2, game.Language));
        var result = (game.Player1Score.CompareTo(game.Player2Score) + 1) / 2.0;
        var expected = 1 / (1 + Math.Pow(10, (rating2 - rating1) / 400.0));
        var gain = (int)Math.Round(Stake * (result - expected));
        foreach (var (player, rating) in new[] { (game.Player1, rating1 + gain), (player2, rating2 - gain) })
        {
            database.Execute(
                $"""
                INSERT INTO ratings (account, language, game, time, rating)
                VALUES ({player}, {game.Language}, {game.Id}, {game.Updated}, {rating})
                """);
        }
    }
}
