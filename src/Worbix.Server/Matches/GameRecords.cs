using Worbix.Server.Players;
using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Server.Matches;

/// <summary>Finds stored games, and puts them into the form that clients get.</summary>
internal sealed class GameRecords(Database database, TimeProvider clock, Boards boards, PlayerRecords players)
{
    private const int FinishedGamesShown = 30;
    private const int MessagesShown = 200;

    /// <summary>The most letters of a conversation. It comes with each game of the two players, so two screens full of text must be enough.</summary>
    private const int LettersShown = 20_000;

    public StoredGame Find(long game) =>
        database.First<StoredGame>($"SELECT * FROM stored_games WHERE id = {game}") ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);

    /// <summary>Finds one of the player's own games. Games for a team are not among them.</summary>
    public StoredGame Find(long player, long? game) =>
        Find(game ?? 0) is var found && found.Type != GameType.Team && (found.Player1 == player || found.Player2 == player)
            ? found
            : throw new RefusedException(ServerError.ENTITY_NOT_FOUND);

    /// <summary>The player's games, the latest change first.</summary>
    public List<StoredGame> FindAll(long player, GameState state) => database.All<StoredGame>(
        $"""
        SELECT * FROM stored_games WHERE player1 = {player} AND state = {(int)state} AND type <> {(int)GameType.Team}
        UNION ALL
        SELECT * FROM stored_games WHERE player2 = {player} AND state = {(int)state} AND type <> {(int)GameType.Team}
        ORDER BY updated DESC
        LIMIT {(state == GameState.FINISHED ? FinishedGamesShown : -1)}
        """);

    /// <summary>
    /// A text that changes whenever the game changes, so that clients can find out whether their copies are out of date. It also changes with a new
    /// dictionary, because the boards then have other words.
    /// </summary>
    public string GetEdition(StoredGame game) => $"{game.Version} {boards.GetEdition(game.Language)}";

    public Game Read(long game, long reader) => Read([Find(reader, game)], reader).Single();

    public List<Game> Read(List<StoredGame> games, long reader) => Read<Game>(games, reader);

    /// <param name="games">The games to read.</param>
    /// <param name="reader">The player who reads the games. Messages from players whom they have blocked are left out.</param>
    public List<T> Read<T>(List<StoredGame> games, long reader)
        where T : Game, new()
    {
        var ids = Json.Write(games.Select(game => game.Id));
        var users = players.Read(games.SelectMany(game => new[] { game.Player1, game.Player2 })).ToDictionary(user => user.userId);
        var turns = database.All<Turn>(
            $"SELECT game, round, player, score, moves, move_times, bonus FROM turns WHERE game IN (SELECT value FROM json_each({ids}))")
            .ToDictionary(turn => (turn.Game, turn.Round, turn.Player));
        var messages = database.All<(long Opponent, long Game, long Sender, long Time, string Text, bool IsSeen)>(
            $"""
            SELECT opponent, game, sender, time, message, seen FROM (
                SELECT *, row_number() OVER newest AS age, sum(length(message)) OVER newest AS letters FROM conversations
                WHERE reader = {reader} AND opponent IN (SELECT value FROM json_each({Json.Write(games.Select(game => game.GetOpponent(reader)))}))
                WINDOW newest AS (PARTITION BY opponent ORDER BY id DESC))
            WHERE age <= {MessagesShown} AND letters <= {LettersShown} AND sender NOT IN (SELECT blocked FROM blocked_users WHERE account = {reader})
            ORDER BY id
            """)
            .ToLookup(message => message.Opponent);

        return games.ConvertAll(game => new T
        {
            id = game.Id,
            type = (int)game.Type,
            applicationId = 1,
            language = game.Language,
            dictionaryVersion = GameHelper.GetDictionaryVersionForLanguage(game.Language),
            player1User = users[game.Player1],
            player2User = users[game.Player2],
            randomOpponent = game.RandomOpponent,
            state = (int)game.State,
            round = game.Round,
            rounds = game is { State: GameState.REQUEST, Type: not GameType.Team }
                ? null
                : [.. Enumerable.Range(0, Rounds.Count).Select(round => ReadRound(game, round, turns))],
            player1Score = game.Player1Score,
            player2Score = game.Player2Score,
            ranOut = game.RanOut,
            lastUpdated = game.Updated,
            roundOpened = game.RoundOpened,
            cacheKey = "game",
            cacheTimestamp = GetEdition(game),
            chatConversation = new GameChatConversation
            {
                conversationId = game.Id,
                lastUpdated = game.Updated,
                messages = [.. messages[game.GetOpponent(reader)].Select(message => new GameChatMessage
                {
                    sender = message.Sender,
                    timeSent = message.Time,
                    message = message.Text,

                    // All games between two players contain the same messages. An unread message is marked in only one of them.
                    read = message.IsSeen || message.Game != game.Id,
                })],
            },
        });
    }

    public long Insert(GameType type, long player, long opponent, int language, bool isRandom = false)
    {
        var now = clock.EpochTimestamp;
        return database.Insert(
            $"""
            INSERT INTO games (type, language, seed1, seed2, seed3, player1, player2, random_opponent, state, round_opened, updated)
            VALUES (
                {(int)type}, {language}, {boards.PickSeed(language)}, {boards.PickSeed(language)}, {boards.PickSeed(language)},
                {player}, {opponent}, {isRandom}, {(int)GameState.REQUEST}, {now}, {now})
            """);
    }

    public void Start(long game)
    {
        var now = clock.EpochTimestamp;
        database.Execute($"UPDATE games SET state = {(int)GameState.RUNNING}, round_opened = {now}, updated = {now} WHERE id = {game}");
    }

    private GameRound ReadRound(StoredGame game, int round, Dictionary<(long, int, long), Turn> turns)
    {
        var turn1 = turns.GetValueOrDefault((game.Id, round, game.Player1));
        var turn2 = turns.GetValueOrDefault((game.Id, round, game.Player2));
        return new GameRound
        {
            gameId = game.Id,
            round = round,
            languageId = game.Language,
            dictionaryVersion = GameHelper.GetDictionaryVersionForLanguage(game.Language),
            seed1 = game.Seeds[0],
            seed2 = game.Seeds[1],
            seed3 = game.Seeds[2],
            player1Done = turn1 != null,
            player1Score = turn1?.Score ?? 0,
            player1Moves = turn1?.Moves,
            player1MoveTimes = turn1?.MoveTimes,
            player1Bonus = turn1?.Marks,
            player2Done = turn2 != null,
            player2Score = turn2?.Score ?? 0,
            player2Moves = turn2?.Moves,
            player2MoveTimes = turn2?.MoveTimes,
            player2Bonus = turn2?.Marks,
            board = boards.Get(game.Language, round, game.Seeds[round]).Record,
        };
    }

    private sealed record Turn(long Game, int Round, long Player, int Score, string Moves, string MoveTimes, string? Bonus)
    {
        public List<string>? Marks => Bonus?.Select(mark => mark.ToString()).ToList();
    }
}

/// <param name="RoundOpened">See <see cref="Game.roundOpened"/>.</param>
internal sealed record StoredGame(
    long Id, int Language, long Seed1, long Seed2, long Seed3, long Player1, long Player2, bool RandomOpponent, GameState State, int Round,
    long RoundOpened, long Player1Score, long Player2Score, long Updated, long Version, GameType Type, bool RanOut, bool IsShort)
{
    public long[] Seeds { get; } = [Seed1, Seed2, Seed3];

    public long GetOpponent(long player) => Player1 == player ? Player2 : Player1;
}

internal enum GameType
{
    Ordinary = 0,

    /// <summary>A game for a team. Only the team's screens show it.</summary>
    Team = 1,

    /// <summary>Not a game, but an invitation to the first player's team.</summary>
    Invitation = 3,
}
