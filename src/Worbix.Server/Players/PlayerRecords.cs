using Worbix.Server.Shop;
using Worbix.Wire.Games;

namespace Worbix.Server.Players;

/// <summary>Reads players in the form that clients get.</summary>
internal sealed class PlayerRecords(Database database, Progress progress, Catalogue catalogue)
{
    /// <summary>The group of players who have never paid. Some offers are only for them.</summary>
    private const string Sleeper = "sleeper";

    /// <summary>The group of players who know the game well.</summary>
    private const string Regular = "regular";

    private const int MatchesOfRegulars = 20;

    /// <summary>The name of players whose accounts were deleted.</summary>
    private const string NoName = "—";

    /// <summary>The player's own record. It is always complete, because the client replaces its old record with it.</summary>
    public WorbixSessionUser ReadOwn(long player)
    {
        var record = Read<WorbixSessionUser>([player]).Single();
        (record.email, record.removalRequested) =
            database.First<(string?, bool)>($"SELECT email, removal_requested IS NOT NULL FROM accounts WHERE id = {player}");
        record.inventory = ReadInventory(player);
        (record.matchesPlayed, record.mostWords, record.bestRound, record.bestGame) = database.First<(int, int, int, int)>(
            $"""
            SELECT
                (SELECT count(*) FROM games WHERE player1 = {player} AND state = {(int)GameState.FINISHED})
                    + (SELECT count(*) FROM games WHERE player2 = {player} AND state = {(int)GameState.FINISHED}),
                coalesce(max(most_words), 0), coalesce(max(best_round), 0), coalesce(max(total), 0)
            FROM (SELECT max(words) AS most_words, max(score) AS best_round, sum(score) AS total FROM turns WHERE player = {player} GROUP BY game)
            """);
        record.tournamentId =
            database.First<long?>($"SELECT max(tournament) FROM tournament_players WHERE account = {player} AND NOT claimed") ?? 0;
        record.blockedUsers = database.All<long>($"SELECT blocked FROM blocked_users WHERE account = {player}");
        record.payer = database.Any(
            $"SELECT 1 FROM purchase_counts WHERE account = {player} AND product IN (SELECT value FROM json_each({Json.Write(catalogue.StoreProducts)}))");
        record.tessaryTags = record.payer ? [] : [Sleeper];
        if (record.matchesPlayed >= MatchesOfRegulars)
        {
            record.tessaryTags.Add(Regular);
        }

        // The game only shows team play to players with this entry.
        record.abTests = [new ABTest { name = "teamPlayEnabled:0", group = "1" }];
        return record;
    }

    /// <summary>
    /// Finds the player with this name. 0 when there is no such player. Capitals don't matter. Accents don't matter either, unless several names
    /// differ only in their accents.
    /// </summary>
    public long Find(string? name) =>
        database.First<long>($"SELECT id FROM accounts WHERE username = {name}") is not 0 and var player ? player
        : database.First<long>($"SELECT id FROM accounts WHERE lower(username) = lower({name})") is not 0 and var other ? other
        : database.All<long>($"SELECT id FROM accounts WHERE plain(username) = plain({name}) LIMIT 2") is [var only] ? only : 0;

    /// <summary>The public data of a player. If the account was deleted, the request is refused.</summary>
    public WorbixUser Read(long player) =>
        (player > 0 ? Read<WorbixUser>([player]).SingleOrDefault() : null) ?? throw new RefusedException(ServerError.USER_NOT_FOUND);

    /// <summary>Other players, with the data that everybody may see. Ids without a player are left out.</summary>
    public List<WorbixUser> Read(IEnumerable<long> players) => Read<WorbixUser>(players);

    public bool IsBot(long player) => database.Any($"SELECT 1 FROM accounts WHERE id = {player} AND (bot_rating IS NOT NULL OR rival_rating IS NOT NULL)");

    public bool HasBlocked(long player, long other) =>
        database.Any($"SELECT 1 FROM blocked_users WHERE account = {player} AND blocked = {other}");

    public List<Item> ReadInventory(long player) =>
        database.All<(string Product, int Count)>($"SELECT product, count FROM inventory WHERE account = {player}")
            .ConvertAll(item => new Item { name = item.Product, count = item.Count });

    private List<T> Read<T>(IEnumerable<long> players)
        where T : WorbixUser, new() =>
        database.All<StoredPlayer>(
            $"""
            SELECT accounts.id, username, name_for_tag, avatar_id, facebook_id, use_facebook_image, data AS public_state, experience,
                coalesce((SELECT rating FROM ratings WHERE account = accounts.id ORDER BY time DESC LIMIT 1), bot_rating, rival_rating, 0)
                    AS rating,
                bot_rating IS NOT NULL OR rival_rating IS NOT NULL AS is_bot,
                teams.id AS team, teams.name AS team_name, teams.icon AS team_icon, teams.division AS team_division,
                (SELECT json_group_array(json_object('name', product, 'count', count)) FROM inventory
                 WHERE inventory.account = accounts.id AND product BETWEEN 'TournamentBadge' AND 'TournamentBadgf') AS badges
            FROM accounts
            LEFT JOIN user_states ON user_states.account = accounts.id AND type = {UserStates.Public} AND namespace = ''
            LEFT JOIN team_members ON team_members.account = accounts.id
            LEFT JOIN teams ON teams.id = team_members.team
            WHERE accounts.id IN (SELECT value FROM json_each({Json.Write(players)}))
            """)
            .ConvertAll(player => new T
            {
                userId = player.Id,
                username = player.Username ?? NoName,
                userNameForTag = player.NameForTag,
                userNameDigitTag = $"{player.Id:0000}",
                applications = [1],
                avatarId = player.AvatarId,
                avatarId2 = player.AvatarId,
                facebookId = player.FacebookId,
                useFacebookImage = player.UseFacebookImage,
                publicClientReadWriteState = player.PublicState,
                userProgress = progress.At(player.Experience),
                ranking = player.Rating,
                isBot = player.IsBot,

                // Everybody may see the badges that a player has won.
                inventory = Json.Read<List<Item>>(player.Badges),
                teamDetails = player.Team is { } team
                    ? new TeamDetails { teamId = team, name = player.TeamName, icon = player.TeamIcon ?? 0, division = player.TeamDivision ?? 0 }
                    : null,
            });

    private sealed record StoredPlayer(
        long Id, string? Username, string? NameForTag, int AvatarId, string? FacebookId, bool UseFacebookImage, string? PublicState,
        int Experience, int Rating, bool IsBot, long? Team, string? TeamName, int? TeamIcon, int? TeamDivision, string Badges);
}
