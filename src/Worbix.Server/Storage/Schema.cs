using System.Text.RegularExpressions;

namespace Worbix.Server.Storage;

/// <summary>
/// The tables, as the steps that made them. Files of earlier versions exist: add a step, never change one. A step that makes nothing
/// new must do no harm when it is done again.
/// </summary>
internal static partial class Schema
{
    private static readonly string[] Steps =
    [
        """
        CREATE TABLE accounts (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            username TEXT UNIQUE COLLATE NOCASE,
            name_for_tag TEXT,
            email TEXT UNIQUE COLLATE NOCASE,
            password TEXT,
            avatar_id INTEGER NOT NULL DEFAULT 1,
            facebook_id TEXT,
            use_facebook_image INTEGER NOT NULL DEFAULT 0,
            accepted_terms INTEGER NOT NULL DEFAULT 0,
            removal_requested INTEGER
        ) STRICT;

        -- Ids become four-digit name tags.
        INSERT INTO sqlite_sequence (name, seq) VALUES ('accounts', 1000);

        CREATE TABLE devices (
            device_id TEXT NOT NULL,
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            PRIMARY KEY (device_id, account)
        ) STRICT, WITHOUT ROWID;

        -- Only the digest of a key is kept, so that nobody can log in with what stands in this file.
        CREATE TABLE keys (
            digest BLOB PRIMARY KEY,
            purpose TEXT NOT NULL,
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE
        ) STRICT, WITHOUT ROWID;

        CREATE TABLE blocked_users (
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            blocked INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            PRIMARY KEY (account, blocked)
        ) STRICT, WITHOUT ROWID;

        CREATE TABLE friends (
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            friend INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            PRIMARY KEY (account, friend)
        ) STRICT, WITHOUT ROWID;

        CREATE TABLE user_states (
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            type TEXT NOT NULL,
            namespace TEXT NOT NULL,
            data TEXT,
            PRIMARY KEY (account, type, namespace)
        ) STRICT;

        CREATE TABLE wallets (
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            currency INTEGER NOT NULL,
            amount INTEGER NOT NULL CHECK (amount >= 0),
            PRIMARY KEY (account, currency)
        ) STRICT, WITHOUT ROWID;

        CREATE TABLE inventory (
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            product TEXT NOT NULL,
            count INTEGER NOT NULL,
            PRIMARY KEY (account, product)
        ) STRICT, WITHOUT ROWID;

        -- Purchases that must count once, however often their requests arrive.
        CREATE TABLE purchases (
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            request TEXT NOT NULL,
            PRIMARY KEY (account, request)
        ) STRICT, WITHOUT ROWID;

        CREATE TABLE events (
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            batch TEXT NOT NULL,
            position INTEGER NOT NULL,
            name TEXT,
            time INTEGER NOT NULL,
            variables TEXT,
            PRIMARY KEY (account, batch, position)
        ) STRICT;
        """,
        """
        ALTER TABLE accounts ADD experience INTEGER NOT NULL DEFAULT 0;

        -- How well a bot plays; people have none.
        ALTER TABLE accounts ADD bot_rating INTEGER;

        CREATE TABLE games (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            language INTEGER NOT NULL,
            seed1 INTEGER NOT NULL,
            seed2 INTEGER NOT NULL,
            seed3 INTEGER NOT NULL,
            player1 INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            player2 INTEGER REFERENCES accounts ON DELETE CASCADE,
            random_opponent INTEGER NOT NULL,
            state INTEGER NOT NULL,
            round INTEGER NOT NULL DEFAULT 0,
            round_opened INTEGER NOT NULL,
            player1_score INTEGER NOT NULL DEFAULT 0,
            player2_score INTEGER NOT NULL DEFAULT 0,
            updated INTEGER NOT NULL,

            -- Grows with every change, so that clients can tell whether their copy is still good.
            version INTEGER NOT NULL DEFAULT 0
        ) STRICT;
        CREATE INDEX games_by_player1 ON games (player1, state);
        CREATE INDEX games_by_player2 ON games (player2, state);

        CREATE TABLE turns (
            game INTEGER NOT NULL REFERENCES games ON DELETE CASCADE,
            round INTEGER NOT NULL,
            player INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            score INTEGER NOT NULL,
            moves TEXT NOT NULL,
            move_times TEXT NOT NULL,
            words INTEGER NOT NULL,
            longest_word TEXT,
            best_word TEXT,
            best_word_score INTEGER NOT NULL,
            swipe_distance INTEGER NOT NULL,
            PRIMARY KEY (game, round, player)
        ) STRICT, WITHOUT ROWID;
        CREATE INDEX turns_by_player ON turns (player);

        CREATE TABLE messages (
            id INTEGER PRIMARY KEY,
            game INTEGER NOT NULL REFERENCES games ON DELETE CASCADE,
            sender INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            time INTEGER NOT NULL,
            message TEXT NOT NULL,
            seen INTEGER NOT NULL DEFAULT 0
        ) STRICT;
        CREATE INDEX messages_by_game ON messages (game);

        CREATE TABLE ratings (
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            language INTEGER NOT NULL,
            game INTEGER NOT NULL REFERENCES games ON DELETE CASCADE,
            time INTEGER NOT NULL,
            rating INTEGER NOT NULL,
            PRIMARY KEY (account, language, game)
        ) STRICT, WITHOUT ROWID;
        """,
        """
        -- What the game is: see GameType.
        ALTER TABLE games ADD type INTEGER NOT NULL DEFAULT 0;

        CREATE TABLE teams (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            name TEXT NOT NULL UNIQUE COLLATE NOCASE,
            description TEXT NOT NULL,
            icon INTEGER NOT NULL,
            language INTEGER NOT NULL,
            is_open INTEGER NOT NULL,
            division INTEGER NOT NULL DEFAULT 1,
            of_bots INTEGER NOT NULL DEFAULT 0
        ) STRICT;

        -- The first in order is the captain.
        CREATE TABLE team_members (
            account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
            team INTEGER NOT NULL REFERENCES teams ON DELETE CASCADE,
            position INTEGER NOT NULL
        ) STRICT;
        CREATE INDEX team_members_by_team ON team_members (team, position);

        CREATE TABLE team_messages (
            id INTEGER PRIMARY KEY,
            team INTEGER NOT NULL REFERENCES teams ON DELETE CASCADE,
            sender INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            time INTEGER NOT NULL,
            message TEXT NOT NULL
        ) STRICT;
        CREATE INDEX team_messages_by_team ON team_messages (team);

        -- Games played for a team. One without a bet is only on offer.
        CREATE TABLE team_games (
            game INTEGER PRIMARY KEY REFERENCES games ON DELETE CASCADE,
            team INTEGER NOT NULL REFERENCES teams ON DELETE CASCADE,
            odds REAL NOT NULL,
            bet INTEGER NOT NULL DEFAULT 0
        ) STRICT;

        CREATE TABLE leagues (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            division INTEGER NOT NULL,
            started INTEGER NOT NULL
        ) STRICT;

        -- A team of people plays in the last of its leagues, teams of bots in all of theirs.
        CREATE TABLE league_teams (
            league INTEGER NOT NULL REFERENCES leagues ON DELETE CASCADE,
            team INTEGER NOT NULL REFERENCES teams ON DELETE CASCADE,
            PRIMARY KEY (team, league)
        ) STRICT, WITHOUT ROWID;
        CREATE INDEX league_teams_by_league ON league_teams (league);

        CREATE TABLE league_results (
            id INTEGER PRIMARY KEY,
            league INTEGER NOT NULL REFERENCES leagues ON DELETE CASCADE,
            team INTEGER NOT NULL REFERENCES teams ON DELETE CASCADE,
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            result INTEGER NOT NULL,
            points INTEGER NOT NULL
        ) STRICT;
        CREATE INDEX league_results_by_team ON league_results (league, team);

        -- What the player's last finished league gave, with what was not claimed before.
        CREATE TABLE league_rewards (
            account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
            league INTEGER NOT NULL REFERENCES leagues ON DELETE CASCADE,
            team INTEGER NOT NULL REFERENCES teams ON DELETE CASCADE,
            amount INTEGER NOT NULL,
            claimed INTEGER NOT NULL DEFAULT 0
        ) STRICT;
        """,
        """
        CREATE TABLE achievements (
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            achievement INTEGER NOT NULL,
            steps INTEGER NOT NULL,
            PRIMARY KEY (account, achievement)
        ) STRICT, WITHOUT ROWID;
        """,
        """
        -- Whatever must count once, with what it gave.
        ALTER TABLE purchases RENAME TO done_requests;
        ALTER TABLE done_requests ADD result TEXT;

        -- When players made the changes that stand, by the clocks of their devices.
        CREATE TABLE changes (
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            subject TEXT NOT NULL,
            time INTEGER NOT NULL,
            PRIMARY KEY (account, subject)
        ) STRICT, WITHOUT ROWID;

        ALTER TABLE keys ADD expires INTEGER;

        CREATE TABLE friendships (
            inviter INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            invitee INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            accepted INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (inviter, invitee)
        ) STRICT, WITHOUT ROWID;

        CREATE TABLE purchase_counts (
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            product TEXT NOT NULL,
            count INTEGER NOT NULL,
            PRIMARY KEY (account, product)
        ) STRICT, WITHOUT ROWID;

        ALTER TABLE accounts ADD link_reference TEXT;
        ALTER TABLE accounts ADD invited_by INTEGER REFERENCES accounts ON DELETE SET NULL;
        CREATE UNIQUE INDEX accounts_by_link_reference ON accounts (link_reference);
        CREATE INDEX accounts_by_inviter ON accounts (invited_by);

        CREATE TABLE statistic_updates (
            id INTEGER PRIMARY KEY,
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            name TEXT NOT NULL,

            -- Empty for what is not counted against anybody.
            rival TEXT NOT NULL,
            time INTEGER NOT NULL,
            value INTEGER NOT NULL,
            metadata TEXT
        ) STRICT;
        CREATE INDEX statistic_updates_by_name ON statistic_updates (name, account, time);
        """,
        """
        CREATE TABLE tournaments (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            division INTEGER NOT NULL,
            started INTEGER NOT NULL
        ) STRICT;

        CREATE TABLE tournament_players (
            tournament INTEGER NOT NULL REFERENCES tournaments ON DELETE CASCADE,
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,

            -- From 0; null until the tournament is over.
            place INTEGER,
            claimed INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (tournament, account)
        ) STRICT;
        CREATE INDEX tournament_players_by_account ON tournament_players (account, tournament);

        CREATE TABLE tournament_rounds (
            id INTEGER PRIMARY KEY,
            tournament INTEGER NOT NULL REFERENCES tournaments ON DELETE CASCADE,
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,

            -- Null for a round that came too late to count.
            day INTEGER,
            score INTEGER NOT NULL,
            words INTEGER NOT NULL,
            longest_word TEXT,
            best_word TEXT,
            best_word_score INTEGER NOT NULL
        ) STRICT;
        CREATE INDEX tournament_rounds_by_player ON tournament_rounds (tournament, account);
        """,
        """
        CREATE TABLE clans (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            template INTEGER NOT NULL,
            name TEXT NOT NULL,
            public_dictionary TEXT NOT NULL DEFAULT '{}',
            clan_dictionary TEXT NOT NULL DEFAULT '{}',
            created INTEGER NOT NULL,
            updated INTEGER NOT NULL
        ) STRICT;

        -- Ranks: 1 for moderators, 2 for the leader. When there is none any more, the next in rank leads.
        CREATE TABLE clan_members (
            clan INTEGER NOT NULL REFERENCES clans ON DELETE CASCADE,
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            rank INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (clan, account)
        ) STRICT;

        CREATE TABLE clan_requests (
            clan INTEGER NOT NULL REFERENCES clans ON DELETE CASCADE,
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            argument TEXT NOT NULL,
            PRIMARY KEY (clan, account)
        ) STRICT;

        CREATE TABLE clan_messages (
            id INTEGER PRIMARY KEY,
            clan INTEGER NOT NULL REFERENCES clans ON DELETE CASCADE,
            sender INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            time INTEGER NOT NULL,
            message TEXT NOT NULL
        ) STRICT;
        CREATE INDEX clan_messages_by_clan ON clan_messages (clan, time);

        CREATE TABLE clan_reactions (
            message INTEGER NOT NULL REFERENCES clan_messages ON DELETE CASCADE,
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            emoji TEXT NOT NULL,
            PRIMARY KEY (message, account, emoji)
        ) STRICT, WITHOUT ROWID;
        """,
        """
        CREATE TABLE rooms (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            template TEXT NOT NULL,

            -- Players who look for the same get the same room. Null for rooms to which only invitations lead.
            pool TEXT,
            seats INTEGER NOT NULL,
            state TEXT NOT NULL,
            created INTEGER NOT NULL,

            -- When the state last changed, apart from the commands in it.
            changed INTEGER NOT NULL,
            latest_command INTEGER NOT NULL DEFAULT 0,
            finished INTEGER NOT NULL DEFAULT 0,

            -- For a second player, before whom there is nothing to see.
            waiting INTEGER NOT NULL DEFAULT 0
        ) STRICT;
        CREATE INDEX rooms_by_pool ON rooms (pool);

        CREATE TABLE room_players (
            room INTEGER NOT NULL REFERENCES rooms ON DELETE CASCADE,
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            has_left INTEGER NOT NULL DEFAULT 0,

            -- So many rounds a bot has played there.
            rounds INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (room, account)
        ) STRICT;
        CREATE INDEX room_players_by_account ON room_players (account, room);

        CREATE TABLE room_invitations (
            room INTEGER NOT NULL REFERENCES rooms ON DELETE CASCADE,
            inviter INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            invitee INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            PRIMARY KEY (room, inviter, invitee)
        ) STRICT, WITHOUT ROWID;
        CREATE INDEX room_invitations_by_inviter ON room_invitations (inviter);
        CREATE INDEX room_invitations_by_invitee ON room_invitations (invitee);
        """,
        """
        -- The player has the rewards of all levels up to this one.
        ALTER TABLE accounts ADD rewarded_level INTEGER NOT NULL DEFAULT 0;
        """,
        """
        -- How well a campaign's rival plays. Rivals are no other kind of bot: they play only those who challenge them.
        ALTER TABLE accounts ADD rival_rating INTEGER;

        CREATE TABLE campaign_wins (
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            campaign INTEGER NOT NULL,
            rival INTEGER NOT NULL,
            PRIMARY KEY (account, campaign, rival)
        ) STRICT, WITHOUT ROWID;
        """,
        """
        CREATE TABLE chat_threads (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            updated INTEGER NOT NULL
        ) STRICT;

        CREATE TABLE chat_messages (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            thread INTEGER NOT NULL REFERENCES chat_threads ON DELETE CASCADE,

            -- Null for what the game itself says.
            sender INTEGER REFERENCES accounts ON DELETE CASCADE,
            time INTEGER NOT NULL,
            message TEXT NOT NULL
        ) STRICT;
        CREATE INDEX chat_messages_by_thread ON chat_messages (thread);

        CREATE TABLE chat_members (
            thread INTEGER NOT NULL REFERENCES chat_threads ON DELETE CASCADE,
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,

            -- The player has seen the messages up to this one.
            seen INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (thread, account)
        ) STRICT, WITHOUT ROWID;
        CREATE INDEX chat_members_by_account ON chat_members (account);

        -- How often each answer of a quiz question was chosen.
        CREATE TABLE question_answers (
            revision INTEGER PRIMARY KEY,
            correct INTEGER NOT NULL,
            wrong1 INTEGER NOT NULL,
            wrong2 INTEGER NOT NULL,
            wrong3 INTEGER NOT NULL
        ) STRICT;
        """,
        """
        -- How much of each product the player got for nothing on the last such day.
        CREATE TABLE gifts (
            account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
            product TEXT NOT NULL,
            day INTEGER NOT NULL,
            count INTEGER NOT NULL,
            PRIMARY KEY (account, product)
        ) STRICT, WITHOUT ROWID;

        -- Everyday requests must not take longer the more players there are.
        CREATE INDEX accounts_by_bot_rating ON accounts (bot_rating) WHERE bot_rating IS NOT NULL;
        CREATE INDEX accounts_by_facebook_id ON accounts (facebook_id) WHERE facebook_id IS NOT NULL;
        CREATE INDEX friendships_by_invitee ON friendships (invitee);
        CREATE INDEX ratings_by_game ON ratings (game);
        CREATE INDEX ratings_by_time ON ratings (account, time);
        CREATE INDEX teams_of_bots ON teams (of_bots) WHERE of_bots;
        CREATE INDEX leagues_by_start ON leagues (division, started);
        CREATE INDEX league_rewards_by_league ON league_rewards (league);
        CREATE INDEX tournaments_by_start ON tournaments (division, started);
        CREATE INDEX tournament_rounds_by_account ON tournament_rounds (account);
        DROP INDEX league_results_by_team;
        CREATE INDEX league_results_by_team ON league_results (team, league);
        """,
        """
        -- Said in the game's name, but by its sender: who blocks a player hears nothing from them in this way either.
        ALTER TABLE chat_messages ADD from_system INTEGER NOT NULL DEFAULT 0;
        UPDATE chat_messages SET from_system = 1 WHERE sender IS NULL;
        """,
        """
        -- From now on, what is old goes.
        ALTER TABLE done_requests ADD time INTEGER NOT NULL DEFAULT 0;
        UPDATE done_requests SET time = unixepoch() * 1000;
        UPDATE keys SET expires = (unixepoch() + 365 * 86400) * 1000 WHERE purpose = 'session';
        CREATE INDEX keys_by_account ON keys (account);
        """,
        """
        -- Bots play as their own rating says, whatever came of their games.
        DELETE FROM ratings WHERE account IN (SELECT id FROM accounts WHERE bot_rating IS NOT NULL OR rival_rating IS NOT NULL);
        """,
        """
        -- Nobody waits for random opponents any more.
        DELETE FROM games WHERE player2 IS NULL;

        -- A campaign needs all its rivals.
        DELETE FROM blocked_users WHERE blocked IN (SELECT id FROM accounts WHERE rival_rating IS NOT NULL);
        """,
        """
        -- The marks of the board, where the player's boosters have placed some.
        ALTER TABLE turns ADD bonus TEXT;
        """,
        """
        -- By this key clients know the server again.
        CREATE TABLE identity (
            id INTEGER PRIMARY KEY CHECK (id = 1),
            key TEXT NOT NULL
        ) STRICT;
        """,
        """
        CREATE INDEX games_by_opening ON games (state, round_opened);
        """,
        """
        -- Nobody gave up: one of the two kept the other waiting for too long.
        ALTER TABLE games ADD ran_out INTEGER NOT NULL DEFAULT 0;
        """,
        """
        -- Nobody must wait the longer for a new account the more there are.
        CREATE INDEX accounts_by_name ON accounts (lower(username));
        """,
        """
        -- When, in milliseconds since 1970; 0 for those who were there from the start.
        ALTER TABLE team_members ADD joined INTEGER NOT NULL DEFAULT 0;
        """,
        """
        -- Greek names, too, are known without their capitals, which have no accents.
        DROP INDEX accounts_by_name;
        CREATE INDEX accounts_by_small_name ON accounts (lower(username));
        """,
    ];

    /// <returns>False when a newer version has written the file, which then stays as it is.</returns>
    /// <param name="database">The open file, which may be new.</param>
    /// <param name="isSuccessor">Devices still know players of a file that was lost. Nobody gets their numbers again.</param>
    public static bool TryUpgrade(Database database, bool isSuccessor)
    {
        var version = database.First<int>($"PRAGMA user_version");
        if (version > Steps.Length)
        {
            return false;
        }

        // The first versions set the number of a newer file back to their own. What was made since is still there.
        var done = Math.Max(version, Array.FindLastIndex(Steps, step => HasMade(database, step)) + 1);
        foreach (var step in Steps.Skip(done))
        {
            database.Run(step);
        }
        if (done == 0 && isSuccessor)
        {
            database.Execute($"UPDATE sqlite_sequence SET seq = {Random.Shared.Next(10_000, 100_000)} WHERE name = 'accounts'");
        }
        if (version < Steps.Length)
        {
            database.Run($"PRAGMA user_version = {Steps.Length}");
        }
        return true;
    }

    private static bool HasMade(Database database, string step)
    {
        var (made, column) = (Made().Match(step), AddedColumn().Match(step));
        return made.Success ? database.Any($"SELECT 1 FROM sqlite_schema WHERE name = {made.Groups[1].Value}")
            : column.Success && database.Any($"SELECT 1 FROM pragma_table_info({column.Groups[1].Value}) WHERE name = {column.Groups[2].Value}");
    }

    [GeneratedRegex(@"CREATE (?:TABLE|INDEX) (\w+)")]
    private static partial Regex Made();

    [GeneratedRegex(@"ALTER TABLE (\w+) ADD (\w+)")]
    private static partial Regex AddedColumn();
}
