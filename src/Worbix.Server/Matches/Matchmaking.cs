using Worbix.Server.Players;
using Worbix.Wire.Games;

namespace Worbix.Server.Matches;

/// <summary>Brings players together: by invitation, or at random.</summary>
internal sealed class Matchmaking(
    Database database, TimeProvider clock, Bots bots, Ratings ratings, GameRecords games,
    Rounds rounds, PlayerRecords players, Presence presence, DoneRequests doneRequests)
{
    /// <summary>
    /// With so many running games, a search that finds no waiting person goes on with the oldest one. At 200 open games, the database refuses new ones.
    /// </summary>
    private const int ManyGames = 100;

    public Game Create(long player, RequestCreateGame request)
    {
        var language = request.game?.language ?? 0;
        return games.Read(doneRequests.Once(player, request, () => request.game?.player2User?.userId is > 0 and var opponent
            ? Invite(player, opponent, language)
            : FindOpponent(player, language)), player);
    }

    /// <summary>Answers the friends who have invited this player through the social network: each of them is invited to a game.</summary>
    public Game InviteFriends(long player, RequestAutoCreateGame request) => games.Read(doneRequests.Once(player, request, () =>
    {
        var friends = database.All<long>(
            $"""
            SELECT id FROM accounts
            WHERE facebook_id IN (SELECT value FROM json_each({Json.Write(request.facebookIds ?? [])})) AND id <> {player}
            """);
        return friends.FindAll(friend => !IsBlocked(player, friend)).ConvertAll(friend => Invite(player, friend, request.game?.language ?? 0))
            is [.., var last] ? last : throw new RefusedException(ServerError.USER_NOT_FOUND);
    }), player);

    public Game Accept(long player, RequestAcceptGame request)
    {
        var game = games.Find(player, request.game?.id);
        if (game is { State: GameState.REQUEST, Type: GameType.Ordinary } && game.Player2 == player)
        {
            games.Start(game.Id);
        }
        return games.Read(game.Id, player);
    }

    /// <summary>Declines or cancels an invitation. If it was accepted meanwhile, the game continues. Declining twice is no error.</summary>
    public Game Decline(long player, RequestDeclineGame request)
    {
        database.Execute(
            $"""
            DELETE FROM games
            WHERE id = {request.game?.id} AND state = {(int)GameState.REQUEST} AND (player1 = {player} OR player2 = {player})
            """);
        return games.FindAll(player, GameState.RUNNING).Exists(game => game.Id == request.game?.id)
            ? games.Read(request.game!.id, player)
            : new Game { id = request.game?.id ?? 0, language = request.game?.language ?? 0, state = (int)GameState.FINISHED };
    }

    private long Invite(long player, long opponent, int language)
    {
        if (opponent == player || players.HasBlocked(player, opponent))
        {
            throw new RefusedException(ServerError.USER_NOT_FOUND);
        }

        players.Read(opponent);

        // If both players want a rematch at the same time, the second invitation accepts the first.
        if (FindInvitation(opponent, player, language) is > 0 and var own)
        {
            games.Start(own);
            return own;
        }

        var game = FindInvitation(player, opponent, language);
        if (game == 0)
        {
            game = games.Insert(GameType.Ordinary, player, opponent, language);
        }
        if (players.IsBot(opponent))
        {
            games.Start(game);
            rounds.LetBotPlay(game);
        }
        else if (IsAnswerToLink(player, opponent))
        {
            games.Start(game);
        }
        return game;
    }

    /// <summary>
    /// True if the opponent's link has brought the player to the game, and this is the first game of the two. The link is the opponent's invitation to
    /// that game, so the opponent needn't accept it.
    /// </summary>
    private bool IsAnswerToLink(long player, long opponent) => !players.HasBlocked(opponent, player) && database.First<bool>(
        $"""
        SELECT EXISTS (SELECT 1 FROM accounts WHERE id = {player} AND invited_by = {opponent})
            AND (SELECT count(*) FROM games WHERE (player1 = {player} AND player2 = {opponent}) OR (player1 = {opponent} AND player2 = {player})) = 1
        """);

    private long FindInvitation(long player, long opponent, int language) => database.First<long>(
        $"""
        SELECT id FROM games
        WHERE player1 = {player} AND player2 = {opponent} AND language = {language} AND state = {(int)GameState.REQUEST}
            AND type = {(int)GameType.Ordinary}
        """);

    /// <summary>
    /// Starts a game against a bot, so that the player needn't wait. Until the bot has played, another person who looks for a game can take the bot's
    /// place. So two people who look for a game at the same time play against each other. People who already play against each other don't get a
    /// second game.
    /// </summary>
    private long FindOpponent(long player, int language)
    {
        presence.Note(player);
        var running = games.FindAll(player, GameState.RUNNING);
        var opponents = running.FindAll(game => game.Language == language).ConvertAll(game => game.GetOpponent(player));
        var game = database.All<(long Id, long Player)>(
            $"""
            SELECT games.id, player1 FROM games JOIN accounts ON accounts.id = player2
            WHERE random_opponent AND bot_rating IS NOT NULL AND language = {language} AND state = {(int)GameState.RUNNING}
                AND round_opened > {clock.EpochTimestamp - Rounds.LongRound} AND player1 <> {player}
                AND NOT EXISTS (SELECT 1 FROM turns WHERE game = games.id AND player = player2)
            ORDER BY games.id
            """)
            .Find(game => presence.IsOnline(game.Player) && !opponents.Contains(game.Player) && !IsBlocked(player, game.Player)).Id;
        if (game != 0)
        {
            database.Execute($"UPDATE games SET player2 = {player} WHERE id = {game}");
            return game;
        }
        if (running.Count >= ManyGames && running.FindLast(game =>
                game.Language == language && game.RandomOpponent && players.IsBot(game.GetOpponent(player))) is { } oldest)
        {
            return oldest.Id;
        }

        game = games.Insert(GameType.Ordinary, player, bots.PickOpponent(player, ratings.Find(player, language)), language, isRandom: true);
        games.Start(game);
        return game;
    }

    private bool IsBlocked(long player, long other) => players.HasBlocked(player, other) || players.HasBlocked(other, player);
}
