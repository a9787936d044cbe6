-- Rules that the database follows while the server has the file open. They are not stored in the file, so changing them needs no new version of the file.

-- Every change to a game, its rounds or its messages raises the game's version. So clients notice that their copies are out of date. The first rule finds
-- the new version, also for statements that set the version to itself. It is at least the present time in seconds. Otherwise, after a backup was restored,
-- clients would know the next versions already.
CREATE TEMP TRIGGER game_changed AFTER UPDATE ON games WHEN new.version = old.version BEGIN
    UPDATE games SET version = max(version + 1, unixepoch()) WHERE id = new.id;
END;
CREATE TEMP TRIGGER round_played AFTER INSERT ON turns BEGIN
    UPDATE games SET version = version WHERE id = new.game;
END;
CREATE TEMP TRIGGER message_sent AFTER INSERT ON messages BEGIN
    UPDATE games SET version = version WHERE id = new.game;
END;
CREATE TEMP TRIGGER message_changed AFTER UPDATE ON messages BEGIN
    UPDATE games SET version = version WHERE id IN (old.game, new.game);
END;

-- Players see the last 200 messages. The older ones are deleted, because each look at a game would read them, too.
CREATE TEMP TRIGGER message_outdated AFTER INSERT ON messages BEGIN
    DELETE FROM messages WHERE game = new.game AND id <= (SELECT id FROM messages WHERE game = new.game ORDER BY id DESC LIMIT 1 OFFSET 200);
END;

-- The messages between two players, from all their games. Each message has two rows, one for each player who reads it.
CREATE TEMP VIEW conversations AS
SELECT player1 AS reader, player2 AS opponent, messages.* FROM games JOIN messages ON game = games.id
UNION ALL
SELECT player2, player1, messages.* FROM games JOIN messages ON game = games.id;

-- When a game begins, the unread messages from its players' earlier games move there. Players would overlook them in a finished game.
CREATE TEMP TRIGGER game_begun AFTER UPDATE OF player2, state ON games WHEN new.state = 1 BEGIN
    UPDATE messages SET game = new.id
    WHERE id IN (SELECT id FROM conversations WHERE reader = new.player1 AND opponent = new.player2 AND seen = 0);
END;

-- All games, with whether their rounds are short. This is so in team games (type 1) and in games against the rivals of campaigns.
CREATE TEMP VIEW stored_games AS
SELECT *, type = 1 OR EXISTS (SELECT 1 FROM accounts WHERE id = player2 AND rival_rating IS NOT NULL) AS is_short FROM games;

-- ---- Limits. The server, or the games of other players, read these rows again and again, so nobody may add many. Normal play needs far fewer.

CREATE TEMP TRIGGER too_many_games BEFORE INSERT ON games
WHEN (SELECT count(*) FROM games WHERE player1 = new.player1 AND state < 2) >= 200 BEGIN
    SELECT RAISE(ABORT, 'too many games');
END;

-- Invitations to a game (type 0) or a team (type 3) by the same player.
CREATE TEMP TRIGGER too_many_invitations BEFORE INSERT ON games
WHEN (SELECT count(*) FROM games WHERE player1 = new.player1 AND player2 = new.player2 AND state = 0 AND type <> 1) >= 3 BEGIN
    SELECT RAISE(ABORT, 'too many invitations');
END;
CREATE TEMP TRIGGER too_many_invitations_by_strangers BEFORE INSERT ON games
WHEN NOT EXISTS (SELECT 1 FROM friends WHERE account = new.player2 AND friend = new.player1) AND (
    SELECT count(*) FROM games
    WHERE player2 = new.player2 AND state = 0 AND type <> 1
        AND player1 NOT IN (SELECT friend FROM friends WHERE account = new.player2 UNION ALL SELECT blocked FROM blocked_users WHERE account = new.player2)
) >= 20 BEGIN
    SELECT RAISE(ABORT, 'too many invitations');
END;

-- A player could play so many one-minute rounds in a week only by never sleeping.
CREATE TEMP TRIGGER too_many_tournament_rounds BEFORE INSERT ON tournament_rounds
WHEN (SELECT count(*) FROM tournament_rounds WHERE tournament = new.tournament AND account = new.account) >= 5000 BEGIN
    SELECT RAISE(ABORT, 'too many rounds');
END;

CREATE TEMP TRIGGER too_many_rooms BEFORE INSERT ON room_players
WHEN (SELECT bot_rating IS NULL FROM accounts WHERE id = new.account)
    AND (SELECT count(*) FROM room_players JOIN rooms ON id = room WHERE account = new.account AND NOT has_left AND NOT finished) >= 200 BEGIN
    SELECT RAISE(ABORT, 'too many rooms');
END;
CREATE TEMP TRIGGER too_many_room_invitations BEFORE INSERT ON room_invitations
WHEN (SELECT count(*) FROM room_invitations WHERE invitee = new.invitee) >= 20 BEGIN
    SELECT RAISE(ABORT, 'too many invitations');
END;
