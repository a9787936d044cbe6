using Worbix.Wire.Games;
using Worbix.Wire.Rooms;
using static Worbix.Server.Storage.Clocks;

namespace Worbix.Server.Rooms;

/// <summary>The rules of events. Players collect points until the event ends. After its end, they can claim their rewards.</summary>
internal sealed class EventRules(EventBots bots) : GameRules
{
    /// <summary>The first Monday since 1970. The starts of events are counted from it, so that events of a week begin on Mondays.</summary>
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
        if (room.IsFinished)
        {
            return;
        }

        var times = room.GetState<EventDictionaryState>();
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

    /// <summary>Merges a device's state with the stored state. A device doesn't know what the player has reached on other devices.</summary>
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
                // Of the two states, the one with more progress is kept. Otherwise, players could lose a try for which they have paid.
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
