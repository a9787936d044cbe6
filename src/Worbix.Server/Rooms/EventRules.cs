using Worbix.Wire.Games;
using Worbix.Wire.Rooms;
using static Worbix.Server.Storage.Clocks;

namespace Worbix.Server.Rooms;

/// <summary>The rules of events. Players collect points until the event ends, and then their rewards.</summary>
internal sealed class EventRules(EventBots bots) : GameRules
{
    /// <summary>The first Monday after 1 January 1970. Events begin with the hour, the day or the week (UTC), and weeks begin on Mondays.</summary>
    private const long FirstMonday = 4 * Day;

    /// <summary>The most devices that may send scores for a player. Nobody plays on so many.</summary>
    private const int MostDevices = 20;

    public override object CreateState(RoomTemplate template, long now)
    {
        var start = now - ((now - FirstMonday) % template.Duration);

        // The event ends one millisecond early, so that its end is still on the same day.
        var end = start + template.Duration - 1;
        return new EventDictionaryState { StartedEventAtUtc = start, WillEndEventAtUtc = end, WillFinishAtUtc = end + template.TimeToClaim };
    }

    public override void Run(Room room, RoomCommand command)
    {
        if (command.Name != CommandName.UpdateParticipantState || room.IsFinished)
        {
            throw Refuse();
        }

        var player = room.ChangePlayer(command.Player);
        player.MutableState.SetByteArray(room.Template.GameType == EventBots.GameType
            ? KeepBest(player.MutableState, command.Bytes)
            : command.Bytes.GetByteArray());
        if (command.Named.GetPayloadOrNull<LeagueScoreUpdate>() is { } update)
        {
            player.MutableGenericState.SetPayload(new LeagueScoreReport { Score = update.TotalScore });
        }
    }

    public override void MoveOn(Room room)
    {
        if (room.State.GenericState.Empty)
        {
            return;
        }

        var times = room.GetState<EventDictionaryState>();
        if (room.IsFinished && room.Now > times.WillFinishAtUtc)
        {
            return;
        }
        if (room.Now < times.StartedEventAtUtc - Hour)
        {
            // The event lies in the future, because the server's clock was fast when the event was created, or because it is slow now.
            room.IsAhead = true;
            return;
        }
        if (room.IsFinished)
        {
            // The event was closed too early, because the clock was fast. It continues, and the players keep what they have reached.
            room.Reopen();
        }
        bots.Play(room, times);
        if (room.Now > times.WillEndEventAtUtc && room.State.CommandInvocationStack.TotalInvocations == 0)
        {
            room.Add(RoomCommand.OfGame(CommandName.EndEvent));
        }
        if (room.Now > times.WillFinishAtUtc)
        {
            room.Finish();
        }
    }

    /// <summary>
    /// Joins the state that a device sends with the stored one. The device's state may not include what the player has reached on another device.
    /// </summary>
    private static byte[] KeepBest(ByteArrayPayload known, IPayload sent)
    {
        // The clients of all participants read this state, so it must be valid.
        var state = BytePayloadUtil.FromJson<EventPlayerState?>(sent) ?? throw Refuse();
        if (known.Empty)
        {
            return sent.GetByteArray();
        }
        var before = BytePayloadUtil.FromJson<EventPlayerState>(known);
        var others = Math.Max(before.Score - SumOf(before.Gained), state.Score - SumOf(state.Gained));
        foreach (var (device, points) in before.Gained ?? [])
        {
            (state.Gained ??= [])[device] = Math.Max(points, state.Gained.GetValueOrDefault(device));
        }
        if (state.Gained?.Count > MostDevices)
        {
            throw Refuse();
        }
        state.Score = (int)Math.Clamp(others + SumOf(state.Gained), 0, int.MaxValue);
        state.HasClaimedReward |= before.HasClaimedReward;
        state.SoloProgresses = Join(before.SoloProgresses, state.SoloProgresses, static (before, now) =>
        {
            now.Claimed |= before.Claimed;
            now.BotProgresses = Join(before.BotProgresses, now.BotProgresses, static (before, now) =>
                // A player who has paid for the next try doesn't lose it.
                (before.IsBeat, before.TryCount, before.Unlocked).CompareTo((now.IsBeat, now.TryCount, now.Unlocked)) > 0 ? before : now)!;
            return now;
        });
        return BytePayloadUtil.ToJson(state);
    }

    private static long SumOf(Dictionary<string, int>? gained) => gained?.Values.Sum(static points => (long)points) ?? 0;

    /// <summary>Merges two lists entry by entry. If one list is longer, its last entries are added unchanged.</summary>
    private static List<T>? Join<T>(List<T>? before, List<T>? now, Func<T, T, T> join) => before is null || now is null
        ? now ?? before
        : [.. before.Zip(now, join), .. before.Skip(now.Count), .. now.Skip(before.Count)];
}
