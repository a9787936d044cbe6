/*
 * Answers a player's requests about games: refreshing lists, playing, resigning, chatting,
 * practising and gaining experience. Where a request names a game, GameRecords.Find refuses it if
 * it is a team game or the player isn't in it. Changes go to the database, not to the StoredGame
 * in hand, which stays a snapshot from before them, so the answer is read again by id at the end.
 */
using Worbix.Server.Players;
using Worbix.Server.Shop;
using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Server.Matches;

/// <summary>Carries out what players do in their games.</summary>
internal sealed class Games(
    Database database, TimeProvider clock, GameRecords games, Rounds rounds, Boards boards, Progress progress,
    PlayerRecords players, Presence presence, Wallets wallets, CampaignPrizes prizes, DoneRequests doneRequests)
{
    /// <summary>
    /// The lists have a fixed order: invitations sent, invitations received, running games,
    /// finished games. The loop runs before the last two are read, so a game that ends here is
    /// already listed as finished.
    /// </summary>
    public CacheableGameLists Refresh(long player, RequestRefreshCache request)
    {
        presence.Note(player);
        foreach (var game in games.FindAll(player, GameState.RUNNING))
        {
            if (!rounds.EndAbandoned(game))
            {
                rounds.LetBotPlay(game.Id);
            }
        }

        var open = games.FindAll(player, GameState.REQUEST);
        if (!progress.HasReached(player, "TeamPlay"))
        {
            // Games of this type are invitations to teams. They are hidden while the player's level is too low for teams.
            open.RemoveAll(game => game.Type == GameType.Invitation && game.Player2 == player);
        }
        // Blocked players can send invitations, but the other player never sees them.
        open.RemoveAll(game => game.Player2 == player && players.HasBlocked(player, game.Player1));
        // A lookup accepts an id that occurs twice and yields nothing for an unknown one, where a
        // dictionary would throw. Missing lists count as no copies, so the games are sent in full.
        var known = (request.requests ?? []).SelectMany(list => list.cacheEntries ?? []).ToLookup(copy => copy.id, copy => copy.cacheTimestamp);
        return new CacheableGameLists
        {
            cacheableGameList =
            [
                new GameList { games = games.Read(open.FindAll(game => game.Player1 == player), player) },
                new GameList { games = games.Read(open.FindAll(game => game.Player2 == player), player) },
                new GameList { games = ReadChanged(games.FindAll(player, GameState.RUNNING), player, known) },
                new GameList { games = ReadChanged(games.FindAll(player, GameState.FINISHED), player, known) },
            ],
        };
    }

    public Game Read(long player, RequestReadGame request)
    {
        var game = games.Find(player, request.game?.id);
        rounds.LetBotPlay(game.Id);
        return games.Read(game.Id, player);
    }

    public GameResponse PlayRound(long player, RequestPlayRound request)
    {
        var round = request.round ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        var game = games.Find(player, round.gameId);
        // Just the player's own half of the round is read. What the client sends for the opponent
        // is ignored.
        var (moves, bonus) = game.Player1 == player
            ? (GameHelper.DecodeMoves(round.player1Moves, round.player1MoveTimes), round.player1Bonus)
            : (GameHelper.DecodeMoves(round.player2Moves, round.player2MoveTimes), round.player2Bonus);
        // Play returns false for a round that is already stored, so sending it again brings
        // neither experience nor prizes, but still gets an answer.
        if (rounds.Play(game, player, round.round, moves, round.swipeDistance, bonus))
        {
            var time = clock.GetTimeOf(request);
            progress.Add(player, Math.Max(0, request.xpGained));
            // Resume needs the snapshot from before Play, because it acts only if the game had
            // already ended by then. If an abandoned game ended at 5000, a round played at 4000
            // reopens it, and one played at 6000 doesn't.
            rounds.Resume(game, time);
            // Play or Resume may just have finished the game, which the snapshot wouldn't show, so
            // it is looked up again.
            prizes.Pay(games.Find(game.Id), time);
        }

        rounds.LetBotPlay(game.Id);
        return new GameResponse { game = games.Read(game.Id, player), userProgress = progress.Read(player) };
    }

    public Game Resign(long player, RequestResignGame request)
    {
        var game = games.Find(player, request.game?.id);
        // This changes nothing unless the game is running, so resigning twice leaves the scores
        // alone.
        rounds.Resign(game, player);
        return games.Read(game.Id, player);
    }

    public Game SendMessage(long player, RequestSendChatMessage request)
    {
        var game = games.Find(player, request.game?.id);
        var opponent = game.GetOpponent(player);
        if (InputLimits.LimitMessage(request.game!.chatMessage) is { Length: > 0 } message)
        {
            doneRequests.Once(player, request, () =>
            {
                // If the two players already play the next game, the message is marked as unread there.
                var current = game.State == GameState.RUNNING
                    ? game
                    : games.FindAll(player, GameState.RUNNING).Find(running => running.GetOpponent(player) == opponent) ?? game;
                database.Execute(
                    $"INSERT INTO messages (game, sender, time, message) VALUES ({current.Id}, {player}, {clock.EpochTimestamp}, {message})");

                // In a running game, a message doesn't count as an update, because the time for the next move is counted from the last update. If the
                // opponent has blocked the player, a message never counts, because the opponent doesn't see it.
                if (current.State != GameState.RUNNING && !players.HasBlocked(opponent, player))
                {
                    database.Execute($"UPDATE games SET updated = {clock.EpochTimestamp} WHERE id = {current.Id}");
                }
            });
        }
        return games.Read(game.Id, player);
    }

    public Game MarkMessagesRead(long player, RequestMarkChatRead request)
    {
        var game = games.Find(player, request.game?.id);
        // The limit keeps messages unread that came after the time the client names. Without one,
        // the whole conversation with this opponent is marked, in whichever game a message was
        // stored.
        database.Execute(
            $"""
            UPDATE messages SET seen = 1
            WHERE time <= {request.until ?? long.MaxValue}
                AND id IN (SELECT id FROM conversations WHERE reader = {player} AND opponent = {game.GetOpponent(player)} AND sender <> {player} AND seen = 0)
            """);
        return games.Read(game.Id, player);
    }

    public GameBoard DrawPracticeBoard(long player, RequestPracticeBoard request)
    {
        var language = request.game?.language ?? 0;
        // Rounds count from 0, so this is a board of the last round, number 2. The new seed
        // belongs to no stored game.
        return boards.Get(language, Rounds.Count - 1, boards.PickSeed(language)).Record;
    }

    public UpdatedExperienceResponse AddExperience(long player, RequestUpdateExperience request)
    {
        doneRequests.Once(player, request, () => progress.Add(player, request.xpGained));
        return new UpdatedExperienceResponse
        {
            userWithWallets = new SessionUserAndWallet
            {
                user = players.ReadOwn(player), wallets = wallets.Read(player, [(int)Currency.Coin, (int)Currency.Chips]),
            },
        };
    }

    /// <summary>Reads only the games that have changed. The client's copies of the other games are up to date.</summary>
    private List<Game> ReadChanged(List<StoredGame> stored, long player, ILookup<long, string?> known)
    {
        var changed = games.Read(stored.FindAll(game => !IsKnown(game)), player).ToDictionary(game => game.id);
        // The order of the stored games is kept. Both lines ask IsKnown, so a game that isn't
        // known is sure to be in the dictionary.
        return stored.ConvertAll(game => IsKnown(game) ? new Game { id = game.Id, status = "CACHE_OK" } : changed[game.Id]);

        // The edition must match exactly: a copy from version 6 is sent anew once the game is at
        // version 7.
        bool IsKnown(StoredGame game) => known[game.Id].Contains(games.GetEdition(game));
    }
}
