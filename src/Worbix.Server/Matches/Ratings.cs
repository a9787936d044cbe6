namespace Worbix.Server.Matches;

/// <summary>How well players play in each language. The numbers are computed by the Elo system.</summary>
internal sealed class Ratings(Database database)
{
    public const int Start = 1500;

    /// <summary>The rating of a new player's first opponents. It is low, so that the first game is a pleasant one.</summary>
    public const int Beginner = 750;

    /// <summary>The minimum for a first rating, so that a player who hardly played in their first game can still catch up.</summary>
    private const int Lowest = 500;

    /// <summary>The most points that a player can win or lose by one game.</summary>
    private const int Stake = 32;

    /// <summary>
    /// How many words a player with the rating <see cref="Start"/> finds in a round. The number doubles with every <see cref="Step"/> points of
    /// rating.
    /// </summary>
    private const double Words = 25.5;
    private const double Step = 540;

    public int Get(long player, int language) => Find(player, language) ?? Start;

    /// <summary>The player's rating in the language that they have played last.</summary>
    public int GetLatest(long player) =>
        database.First<int?>($"SELECT rating FROM ratings WHERE account = {player} ORDER BY time DESC LIMIT 1") ?? Beginner;

    /// <summary>The language of the latest game that any of these players has finished. Bots don't count.</summary>
    public int GetLatestLanguage(IEnumerable<long> players) => database.First<int>(
        $"SELECT language FROM ratings WHERE account IN (SELECT value FROM json_each({Json.Write(players)})) ORDER BY time DESC LIMIT 1");

    /// <summary>The player's rating. Null if they haven't finished a game yet.</summary>
    public int? Find(long player, int language) => database.First<int?>(
        $"""
        SELECT coalesce(
            (SELECT coalesce(bot_rating, rival_rating) FROM accounts WHERE id = {player}),
            (SELECT rating FROM ratings WHERE account = {player} AND language = {language} ORDER BY time DESC LIMIT 1))
        """);

    /// <summary>
    /// Changes the players' ratings after a game, unless nobody scored or one of them never came. Bots keep theirs, because they always play equally
    /// well.
    /// </summary>
    public void Update(StoredGame game)
    {
        if (game is { Player1Score: 0, Player2Score: 0 }
            || (game.RanOut && database.First<int>($"SELECT count(DISTINCT player) FROM turns WHERE game = {game.Id}") < 2))
        {
            return;
        }

        var (rating1, rating2) = (Get(game.Player1, game.Language), Get(game.Player2, game.Language));
        var result = (game.Player1Score.CompareTo(game.Player2Score) + 1) / 2.0;
        var expected = 1 / (1 + Math.Pow(10, (rating2 - rating1) / 400.0));
        var gain = (int)Math.Round(Stake * (result - expected));
        foreach (var (player, rating) in new[] { (game.Player1, rating1 + gain), (game.Player2, rating2 - gain) })
        {
            // Several games may end in the same millisecond. Then a later time is stored, so that the ratings stay in order.
            database.Execute(
                $"""
                INSERT INTO ratings (account, language, game, time, rating)
                SELECT id, {game.Language}, {game.Id},
                    max({game.Updated}, (SELECT coalesce(max(time), 0) + 1 FROM ratings WHERE account = {player})), {FindFirstRating(game, player) ?? rating}
                FROM accounts
                WHERE id = {player} AND bot_rating IS NULL AND rival_rating IS NULL
                """);
        }
    }

    /// <summary>
    /// The player's first rating, or null if they already have it. It depends on the number of words in their first game, because this number shows
    /// more than the game's result. If they found no words, they get the lowest rating, and their next game counts as the first.
    /// </summary>
    private int? FindFirstRating(StoredGame game, long player)
    {
        if (database.Any($"SELECT 1 FROM ratings WHERE account = {player} AND language = {game.Language} AND rating <> {Lowest}"))
        {
            return null;
        }
        return database.First<double?>($"SELECT avg(words) FROM turns WHERE game = {game.Id} AND player = {player} AND words > 0") is { } words
            ? Math.Max(Lowest + 1, Start + (int)(Step * Math.Log2(words / Words)))
            : Lowest;
    }
}
