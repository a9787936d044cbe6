/*
 * Fills the offline services with one player's running games, finished games, friends and
 * invitations, so that screens have something to show. Give starts the services first and then
 * hands them everything as if a server had answered: settings through Receive, lists of games
 * through Put, and friends through the cache that Start returns. Ages of games are counted back
 * from the 100 hours that the settings carry as their timestamp, not from the real clock.
 */
using Worbix.Client.Rooms;

namespace Worbix.Gallery;

/// <summary>The games and data of the sample player Juniper, who is at level 12.</summary>
internal static class SampleGames
{
    /// <summary>
    /// In milliseconds. The products are computed as int: 100 * Hour is 360,000,000, but from 597
    /// hours on they would overflow.
    /// </summary>
    private const int Hour = 3_600_000;

    public static void Give()
    {
        LocalizationManager.Init();
        var cache = OfflineServices.Start();
        Backend.Player.corePlayerData.Set(new SessionUser { userId = 1, username = "Juniper" });
        HeaderGallery.GiveProgress();
        Backend.Settings.Receive(new RemoteSettings
        {
            timestamp = 100 * Hour,
            properties =
            [
                new SettingProperty { key = "ClassicGameLastCallHour", value = "48" },
                new SettingProperty { key = "RefillChipsReward", value = """{ "m_ChipsLimit": 20, "m_ChipsWalletLimit": 50, "m_TickInterval": 10, "m_ChipsPerTick": 1 }""" },
                // No events are planned.
                new SettingProperty { key = ServerSettings.ScheduledSoloEvents, value = "{}" },
                new SettingProperty { key = ServerSettings.ScheduledRepeatingEvents, value = "{}" },
            ],
        });
        // Anouk's game has two complete rounds, so its round is 2 and its totals are 820 to 767.
        // Tobias's game is 50 hours old, which is more than the 48 of ClassicGameLastCallHour.
        // Professor Hoot hasn't played his first round, so round stays 0 at 386 to 0.
        Put(
            GameListType.GAMES,
            Game(11, "Anouk", 4, hours: 0, (402, 391), (418, 376)),
            Game(1012, "Tobias", 6, hours: 50, (388, 402)),
            Game(13, "Professor Hoot", 5, hours: 5, (386, null)));
        Put(GameListType.FINISHEDGAMES, Finished(14, "Marlow", 9, 1184, 1090), Finished(15, "Pip", 10, 1021, 1144), Finished(16, "Rosalind the Unbeatable", 7, 300, 0));
        var friends = new[] { User(17, "Ingrid", 2), User(21, "Sofia", 8), User(22, "Björn", 11), User(23, "Captain Quill", 7) };
        cache.DoCache(new WorbixUserList { users = [.. friends] });
        // Anouk isn't among the friends, but gets statistics too, under the same user id as in
        // game 11.
        cache.DoCache(new OpponentStatsList { opponentStatistics = [.. friends.Append(User(11, "Anouk", 4)).Select(static user => new OpponentStats { opponent = user })] });
        Put(GameListType.REQUESTS, Invitation(17, "Ingrid", 2), Invitation(18, "Otis", 3));
    }

    private static WorbixUser User(long id, string name, int avatar) => new() { userId = id, username = name, avatarId = avatar };

    public static void Put(string list, params List<Game> games) =>
        Backend.Games.ProcessGames(new GameList { games = games }, list, doCache: true);

    /// <param name="scores">The player's and the opponent's score of each round that has begun.</param>
    public static Game Game(long id, string opponent, int avatar, int hours, params (int Own, int? Other)[] scores)
    {
        var rounds = Enumerable.Range(0, 3).Select(round => round < scores.Length
            ? new GameRound
            {
                round = round,
                player1Done = true, player1Score = scores[round].Own,
                player2Done = scores[round].Other is not null, player2Score = scores[round].Other ?? 0,
            }
            : new GameRound { round = round });
        // The id serves as both the game's id and the opponent's user id.
        return new Game
        {
            id = id,
            state = (int)GameState.RUNNING,
            lastUpdated = (100 - hours) * Hour,
            cacheTimestamp = "1",
            player1User = new WorbixUser { userId = 1, username = "Juniper" },
            player2User = new WorbixUser { userId = id, username = opponent, avatarId = avatar },
            player1Score = scores.Sum(static round => round.Own),
            player2Score = scores.Sum(static round => round.Other ?? 0),
            round = scores.Count(static round => round.Other is not null),
            rounds = [.. rounds],
        };
    }

    private static Game Invitation(long id, string friend, int avatar)
    {
        var game = Game(id, friend, avatar, hours: 1);
        game.state = (int)GameState.REQUEST;
        return game;
    }

    private static Game Finished(long id, string opponent, int avatar, int own, int other)
    {
        // The two rounds of 400 to 400 only make the game look played. The next statement replaces
        // their totals of 800, so the final scores don't equal the sum of the rounds.
        var game = Game(id, opponent, avatar, 20, (400, 400), (400, 400));
        (game.state, game.player1Score, game.player2Score) = ((int)GameState.FINISHED, own, other);
        return game;
    }
}
