-- The tables of a new file, by subject. The steps in Schema.cs then add all that is newer. Times are in milliseconds since 1970.
-- Rows that refer to an account with ON DELETE CASCADE are handed out with the player's data, and deleted with the account. Only "devices" and "keys"
-- aren't handed out, because they let a device log in.

-- ---- Players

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

    -- When the player asked to be forgotten. Null for all other players.
    removal_requested INTEGER,
    experience INTEGER NOT NULL DEFAULT 0,

    -- How well one of the server's own players plays. Null for people.
    bot_rating INTEGER,

    -- The end of the link by which the player invites others.
    link_reference TEXT,
    invited_by INTEGER REFERENCES accounts ON DELETE SET NULL,

    -- The player has the rewards of all levels up to this one.
    rewarded_level INTEGER NOT NULL DEFAULT 0,

    -- How well a campaign's rival plays. Rivals have no bot_rating: they play only those who challenge them.
    rival_rating INTEGER
) STRICT;
CREATE UNIQUE INDEX accounts_by_link_reference ON accounts (link_reference);
CREATE INDEX accounts_by_inviter ON accounts (invited_by);
CREATE INDEX accounts_by_bot_rating ON accounts (bot_rating) WHERE bot_rating IS NOT NULL;
CREATE INDEX accounts_by_facebook_id ON accounts (facebook_id) WHERE facebook_id IS NOT NULL;
CREATE INDEX accounts_by_small_name ON accounts (lower(username));

-- Ids become four-digit name tags, so the first one is 1001.
INSERT INTO sqlite_sequence (name, seq) VALUES ('accounts', 1000);

CREATE TABLE devices (
    device_id TEXT NOT NULL,
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    PRIMARY KEY (device_id, account)
) STRICT, WITHOUT ROWID;

-- The keys with which players and devices log in. Only digests are stored, so that nobody can log in with the content of this file.
CREATE TABLE keys (
    digest BLOB PRIMARY KEY,
    purpose TEXT NOT NULL,
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    expires INTEGER
) STRICT, WITHOUT ROWID;
CREATE INDEX keys_by_account ON keys (account);

-- Texts that only the game itself reads and writes, such as a player's progress in campaigns.
CREATE TABLE user_states (
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    type TEXT NOT NULL,
    namespace TEXT NOT NULL,
    data TEXT,
    PRIMARY KEY (account, type, namespace)
) STRICT;

CREATE TABLE achievements (
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    achievement INTEGER NOT NULL,
    steps INTEGER NOT NULL,
    PRIMARY KEY (account, achievement)
) STRICT, WITHOUT ROWID;

-- What players did, as the game has reported it.
CREATE TABLE events (
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    batch TEXT NOT NULL,
    position INTEGER NOT NULL,
    name TEXT,
    time INTEGER NOT NULL,
    variables TEXT,
    PRIMARY KEY (account, batch, position)
) STRICT;

-- ---- Players among each other

-- The friends whom a player has chosen. They need not agree.
CREATE TABLE friends (
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    friend INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    PRIMARY KEY (account, friend)
) STRICT, WITHOUT ROWID;

-- Friendships to which both players have agreed.
CREATE TABLE friendships (
    inviter INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    invitee INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    accepted INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (inviter, invitee)
) STRICT, WITHOUT ROWID;
CREATE INDEX friendships_by_invitee ON friendships (invitee);

CREATE TABLE blocked_users (
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    blocked INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    PRIMARY KEY (account, blocked)
) STRICT, WITHOUT ROWID;

-- ---- Requests

-- Requests that must count only once, however often they arrive, with their answers.
CREATE TABLE done_requests (
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    request TEXT NOT NULL,
    result TEXT,
    time INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (account, request)
) STRICT, WITHOUT ROWID;

-- When players made the stored changes, by the clocks of their devices. An older change that arrives later is ignored.
CREATE TABLE changes (
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    subject TEXT NOT NULL,
    time INTEGER NOT NULL,
    PRIMARY KEY (account, subject)
) STRICT, WITHOUT ROWID;

-- ---- Shop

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

CREATE TABLE purchase_counts (
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    product TEXT NOT NULL,
    count INTEGER NOT NULL,
    PRIMARY KEY (account, product)
) STRICT, WITHOUT ROWID;

-- How much of each product the player got for nothing, on the last day on which they got any.
CREATE TABLE gifts (
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    product TEXT NOT NULL,
    day INTEGER NOT NULL,
    count INTEGER NOT NULL,
    PRIMARY KEY (account, product)
) STRICT, WITHOUT ROWID;

-- ---- Games of two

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
    version INTEGER NOT NULL DEFAULT 0,

    -- A GameType.
    type INTEGER NOT NULL DEFAULT 0,

    -- Whether the game ended because a player kept the other one waiting for too long.
    ran_out INTEGER NOT NULL DEFAULT 0
) STRICT;
CREATE INDEX games_by_player1 ON games (player1, state);
CREATE INDEX games_by_player2 ON games (player2, state);
CREATE INDEX games_by_opening ON games (state, round_opened);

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

    -- The bonus marks of the player's board. Null if no booster has changed them.
    bonus TEXT,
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

-- The player's rating in a language after each game. The server's own players have none: they play as well as their accounts say.
CREATE TABLE ratings (
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    language INTEGER NOT NULL,
    game INTEGER NOT NULL REFERENCES games ON DELETE CASCADE,
    time INTEGER NOT NULL,
    rating INTEGER NOT NULL,
    PRIMARY KEY (account, language, game)
) STRICT, WITHOUT ROWID;
CREATE INDEX ratings_by_game ON ratings (game);
CREATE INDEX ratings_by_time ON ratings (account, time);

-- The rivals whom a player has beaten in each campaign.
CREATE TABLE campaign_wins (
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    campaign INTEGER NOT NULL,
    rival INTEGER NOT NULL,
    PRIMARY KEY (account, campaign, rival)
) STRICT, WITHOUT ROWID;

-- ---- Teams and their leagues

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
CREATE INDEX teams_of_bots ON teams (of_bots) WHERE of_bots;

-- The person with the lowest position is the captain, unless they are away for long.
CREATE TABLE team_members (
    account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
    team INTEGER NOT NULL REFERENCES teams ON DELETE CASCADE,
    position INTEGER NOT NULL,

    -- When the member joined. 0 for bots that were in the team from the start.
    joined INTEGER NOT NULL DEFAULT 0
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

-- Games played for a team. A game without a bet is only on offer.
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
CREATE INDEX leagues_by_start ON leagues (division, started);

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
CREATE INDEX league_results_by_team ON league_results (team, league);

-- The reward of the player's last finished league, together with earlier rewards that they haven't claimed.
CREATE TABLE league_rewards (
    account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
    league INTEGER NOT NULL REFERENCES leagues ON DELETE CASCADE,
    team INTEGER NOT NULL REFERENCES teams ON DELETE CASCADE,
    amount INTEGER NOT NULL,
    claimed INTEGER NOT NULL DEFAULT 0
) STRICT;
CREATE INDEX league_rewards_by_league ON league_rewards (league);

-- ---- Tournaments

CREATE TABLE tournaments (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    division INTEGER NOT NULL,
    started INTEGER NOT NULL
) STRICT;
CREATE INDEX tournaments_by_start ON tournaments (division, started);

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

    -- Older files have rounds without a day, which don't count.
    day INTEGER,
    score INTEGER NOT NULL,
    words INTEGER NOT NULL,
    longest_word TEXT,
    best_word TEXT,
    best_word_score INTEGER NOT NULL
) STRICT;
CREATE INDEX tournament_rounds_by_player ON tournament_rounds (tournament, account);
CREATE INDEX tournament_rounds_by_account ON tournament_rounds (account);

-- ---- Events, and whatever else several players share in a room

CREATE TABLE rooms (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    template TEXT NOT NULL,

    -- Players who search with equal texts get the same room. Null for rooms to which only invitations lead.
    pool TEXT,
    seats INTEGER NOT NULL,
    state TEXT NOT NULL,
    created INTEGER NOT NULL,

    -- When the state last changed, apart from the commands in it.
    changed INTEGER NOT NULL,
    latest_command INTEGER NOT NULL DEFAULT 0,
    finished INTEGER NOT NULL DEFAULT 0,

    -- Whether the room waits for a second player. Until then, nobody sees the room.
    waiting INTEGER NOT NULL DEFAULT 0
) STRICT;
CREATE INDEX rooms_by_pool ON rooms (pool);

CREATE TABLE room_players (
    room INTEGER NOT NULL REFERENCES rooms ON DELETE CASCADE,
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    has_left INTEGER NOT NULL DEFAULT 0,

    -- How many rounds a bot has played in the room.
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

-- ---- The server itself

-- The key by which clients recognise the server.
CREATE TABLE identity (
    id INTEGER PRIMARY KEY CHECK (id = 1),
    key TEXT NOT NULL
) STRICT;

-- ---- Spare: what no screen uses today

CREATE TABLE clans (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    template INTEGER NOT NULL,
    name TEXT NOT NULL,
    public_dictionary TEXT NOT NULL DEFAULT '{}',
    clan_dictionary TEXT NOT NULL DEFAULT '{}',
    created INTEGER NOT NULL,
    updated INTEGER NOT NULL
) STRICT;

-- Ranks: 1 for moderators, 2 for the leader. When the leader has gone, the next in rank leads.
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

CREATE TABLE chat_threads (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    updated INTEGER NOT NULL
) STRICT;

CREATE TABLE chat_messages (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    thread INTEGER NOT NULL REFERENCES chat_threads ON DELETE CASCADE,
    sender INTEGER REFERENCES accounts ON DELETE CASCADE,
    time INTEGER NOT NULL,
    message TEXT NOT NULL,

    -- Whether the message speaks in the game's name. Its sender is still the player, so that those who have blocked them don't see it.
    from_system INTEGER NOT NULL DEFAULT 0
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

-- Statistics under names that the client chooses.
CREATE TABLE statistic_updates (
    id INTEGER PRIMARY KEY,
    account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
    name TEXT NOT NULL,

    -- The opponent against whom the value counts. Empty for all other values.
    rival TEXT NOT NULL,
    time INTEGER NOT NULL,
    value INTEGER NOT NULL,
    metadata TEXT
) STRICT;
CREATE INDEX statistic_updates_by_name ON statistic_updates (name, account, time);
