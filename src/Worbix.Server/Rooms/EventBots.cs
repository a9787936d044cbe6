using System.Globalization;
using Worbix.Server.Matches;
using Worbix.Wire.Games;
using Worbix.Wire.Rooms;
using Worbix.Words;

namespace Worbix.Server.Rooms;

/// <summary>Lets bots take some of the places in an event, so that nobody competes alone.</summary>
internal sealed class EventBots(Database database, GameSettings settings, Boards boards, Ratings ratings)
{
    /// <summary>The game type of rooms that have bots.</summary>
    public const string GameType = "event_multiplayer";

    private const int FewestRounds = 1;
    private const int MostRounds = 3;

    /// <summary>Fills half of the places with bots that are about as good as the first player.</summary>
    public void Enter(Room room, long player, int seats)
    {
        foreach (var bot in database.All<long>(
            $"""
            SELECT id FROM accounts WHERE bot_rating IS NOT NULL
            ORDER BY abs(bot_rating - {ratings.GetLatest(player)}) + abs(random() % 300) LIMIT {seats / 2}
            """))
        {
            database.Execute($"INSERT INTO room_players (room, account) VALUES ({room.Id}, {bot})");
            room.ChangePlayer(bot).MutableState.SetByteArray(BytePayloadUtil.ToJson(new EventPlayerState()));
        }
    }

    /// <summary>Plays the rounds that the bots should have played by now. Each bot spreads its rounds over the event.</summary>
    public void Play(Room room, EventDictionaryState times)
    {
        var passed = Math.Min(1, (room.Now - times.StartedEventAtUtc) / (double)(times.WillEndEventAtUtc - times.StartedEventAtUtc));
        var late = database.All<(long Id, int Rating, int Played)>(
            $"""
            SELECT account, bot_rating, rounds FROM room_players JOIN accounts ON id = account
            WHERE room = {room.Id} AND bot_rating IS NOT NULL AND rounds < {MostRounds}
            """)
            .FindAll(bot => bot.Played < GetRounds(bot.Id, passed));
        if (late.Count == 0)
        {
            return;
        }

        var (isTotaliser, length) = GetRules(room);

        // Boards give more points in some languages than in others. So bots play in the language of the people in the room.
        var language = ratings.GetLatestLanguage(database.All<long>($"SELECT account FROM room_players WHERE room = {room.Id}"));
        foreach (var (bot, rating, played) in late)
        {
            var due = GetRounds(bot, passed);
            var state = room.ChangePlayer(bot).MutableState;
            var score = BytePayloadUtil.FromJson<EventPlayerState>(state).Score;
            for (var round = played; round < due; round++)
            {
                var gained = PlayRound(rating, length, language);
                score = isTotaliser ? score + gained : Math.Max(score, gained);
            }

            state.SetByteArray(BytePayloadUtil.ToJson(new EventPlayerState { Score = score }));
            database.Execute($"UPDATE room_players SET rounds = {due} WHERE room = {room.Id} AND account = {bot}");
        }
    }

    /// <summary>How many rounds the bot has played so far. <paramref name="passed"/> is 0 at the start of the event, and 1 at its end.</summary>
    private static int GetRounds(long bot, double passed) =>
        (int)((passed * (FewestRounds + (bot % (MostRounds - FewestRounds + 1)))) + (bot % 10 / 10.0));

    private int PlayRound(int rating, int length, int language)
    {
        var board = boards.Get(language, Rounds.Count - 1, boards.PickSeed(language));
        return board.Judge(Matches.Bots.Play(board, rating, length)).Sum(move => move.TotalScore);
    }

    /// <summary>Whether all rounds count together or only the best round, and how long rounds last.</summary>
    private (bool IsTotaliser, int Length) GetRules(Room room)
    {
        var events = settings.Get<RepeatingEvents>("ScheduledRepeatingEvents");
        var isTotaliser = events.m_Totaliser?.m_Id.ToString(CultureInfo.InvariantCulture) == room.GetParameter("eventId");
        return (isTotaliser, 1000 * ((isTotaliser ? events.m_Totaliser : events.m_HighScore)?.m_RoundDuration ?? RoundSeconds.Long));
    }

    private sealed record RepeatingEvents(RepeatingEvent? m_HighScore, RepeatingEvent? m_Totaliser);

    private sealed record RepeatingEvent(ulong m_Id, int m_RoundDuration);
}
