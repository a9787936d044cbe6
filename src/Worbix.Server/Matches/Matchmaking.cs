using Worbix.Server.Players;
using Worbix.Server.Storage;
using Worbix.Wire;
using Worbix.Wire.Games;

namespace Worbix.Server.Matches;

/// <summary>Brings players together: by invitation, or at random.</summary>
internal sealed class Matchmaking(
    Database database, TimeProvider clock, Bots bots, Ratings ratings, GameRecords games,
    Rounds rounds, PlayerRecords players, Presence presence, Repetitions repetitions)
{
    /// <summary>Stands in place of an opponent's id.</summary>
    public const long Anyone = -1;

    /// <summary>So long a player waits for another person before a bot steps in, in milliseconds.</summary>
    private const long Patience = 10_000;

    public Game Create(long player, RequestCreateGame request)
    {
        var language = request.game?.language ?? 0;
        return games.Read(repetitions.Once(player, request, () => request.game?.player2User?.userId is > 0 and var opponent
            ? Invite(player, opponent, language)
            : FindOpponent(player, language)));
    }

    /// <summary>Invites those whose invitations in a social network have brought the player here.</summary>
    public Game InviteFriends(long player, RequestAutoCreateGame request) => games.Read(repetitions.Once(player, request, () =>
    {
        var friends = database.All(
            $"""
            SELECT id FROM accounts
            WHERE facebook_id IN (SELECT value FROM json_each({Json.Write(request.facebookIds ?? [])})) AND id <> {player}
            """,
            row => row.GetInt64(0));
        return friends.FindAll(friend => !IsBlocked(player, friend)).ConvertAll(friend => Invite(player, friend, request.game?.language ?? 0))
            is [.., var last] ? last : throw new RefusedException(ServerError.USER_NOT_FOUND);
    }));

    public Game Accept(long player, RequestAcceptGame request)
    {
        var game = games.Find(player, request.game?.id);
        if (game is { State: GameState.REQUEST, Type: GameType.Ordinary } && game.Player2 == player)
        {
            games.Start(game.Id, player);
        }
        return games.Read(game.Id);
    }

    /// <summary>Turns an invitation down or takes it back. One that is gone already may be declined again.</summary>
    public Game Decline(long player, RequestDeclineGame request)
    {
        database.Execute(
            $"""
            DELETE FROM games
            WHERE id = {request.game?.id} AND state = {(int)GameState.REQUEST} AND (player1 = {player} OR player2 = {player})
            """);
        return new Game { id = request.game?.id ?? 0, language = request.game?.language ?? 0, state = (int)GameState.FINISHED };
    }

    /// <summary>Notes that the player is there, and ends a wait for a random opponent that no person will end.</summary>
    public void Attend(long player)
    {
        presence.Note(player);
        foreach (var game in games.FindAll(player, GameState.REQUEST))
        {
            if (game.Player2 is null && (clock.EpochTimestamp >= game.Updated + Patience || !presence.IsAnotherAbout(player)))
            {
                games.Start(game.Id, bots.PickOpponent(player, ratings.Find(player, game.Language)));
            }
        }
    }

    private long Invite(long player, long opponent, int language)
    {
        if (opponent == player || IsBlocked(player, opponent))
        {
            throw new RefusedException(ServerError.USER_NOT_FOUND);
        }

        players.Read(opponent);

        // Both may want a rematch at once.
        if (FindInvitation(opponent, player, language) is > 0 and var own)
        {
            games.Start(own, player);
            return own;
        }

        var game = FindInvitation(player, opponent, language);
        if (game == 0)
        {
            game = games.Insert(GameType.Ordinary, player, opponent, language);
        }
        if (players.IsBot(opponent))
        {
            games.Start(game, opponent);
            rounds.LetBotPlay(game);
        }
        return game;
    }

    private long FindInvitation(long player, long opponent, int language) => database.First(
        $"""
        SELECT id FROM games
        WHERE player1 = {player} AND player2 = {opponent} AND language = {language} AND state = {(int)GameState.REQUEST}
            AND type = {(int)GameType.Ordinary}
        """,
        row => row.GetInt64(0));

    private long FindOpponent(long player, int language)
    {
        var waiting = database.All(
            $"""
            SELECT id, player1 FROM games
            WHERE player2 IS NULL AND language = {language} AND state = {(int)GameState.REQUEST}
            ORDER BY id
            """,
            row => (Game: row.GetInt64(0), Player: row.GetInt64(1)));

        // A player who waits already asks again when the answer was lost.
        var game = waiting.Find(entry => entry.Player == player).Game;
        if (game == 0)
        {
            game = waiting.Find(entry => presence.IsAbout(entry.Player) && !IsBlocked(player, entry.Player)).Game;
            if (game != 0)
            {
                games.Start(game, player);
            }
            else
            {
                game = games.Insert(GameType.Ordinary, player, null, language);
            }
        }

        Attend(player);
        return game;
    }

    private bool IsBlocked(long player, long other) => players.HasBlocked(player, other) || players.HasBlocked(other, player);
}
