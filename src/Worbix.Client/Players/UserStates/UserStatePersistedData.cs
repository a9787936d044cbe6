using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>
/// The device's copy of what the server keeps for the player. It lies under his number, so that nothing which a full disk or a sudden end has left of him
/// becomes another player's, and what the server has yet to hear waits for his next login. The same file says what the server held when it was last heard
/// of: the difference is what the player has done since.
/// </summary>
public abstract class UserStatePersistedData<T>(UserStateType kind) : SkylancePersistedData<T>($"{UserStateMethodsExtended.CopyPrefix}{kind}")
    where T : class, new()
{
    private string? _known;

    /// <summary>Fingerprints of the copies that were sent since, without an answer: the server may hold one of them.</summary>
    private HashSet<string> _sent = [];

    /// <summary>
    /// What the server held when it was last heard of; null when it never was. A copy that got lost or damaged is no wish to delete anything: then nothing
    /// is known.
    /// </summary>
    internal string? Known => IsSet() ? _known : null;

    /// <summary>Whether the device has changed something that the server doesn't know yet.</summary>
    internal bool IsUnsent => Get() is { } data && (_sent.Count > 0 || Json.Write(data) != Json.Write(GetKnown() ?? new T()));

    protected override long Player => UserStateMethodsExtended.Instance.Player;

    public override T? GetFromFile()
    {
        if (Files.Get<CopyFile>(Name) is { State: { } state } file)
        {
            (_known, _sent) = (file.Known, file.Sent);
            return state;
        }
        (_known, _sent) = (null, []);
        return null;
    }

    public override void ClearMemory()
    {
        base.ClearMemory();
        (_known, _sent) = (null, []);
    }

    internal T? GetKnown() => Read(Known);

    /// <summary>The copy is about to leave.</summary>
    internal void NoteSent(string copy)
    {
        if (_sent.Add(RequestWriteUserState2.GetFingerprint(copy)!))
        {
            Save();
        }
    }

    /// <summary>
    /// Call it before merging. Where the server has taken a copy of this device without its answer arriving, what differs from that copy is the player's
    /// wish, even if it is as it was before.
    /// </summary>
    internal void Hear(string held)
    {
        if (IsSet() && WasSent(held))
        {
            _known = held;
        }
    }

    /// <summary>Keeps what the device's copy and the server's have become, with what the server holds: each means something only beside the other.</summary>
    internal void Set(T data, string known)
    {
        if (known != _known || WasSent(known))
        {
            // The server takes none of the others after this.
            _sent = [];
        }
        _known = known;
        Set(data);
    }

    private protected override object ToFile(T data) => new CopyFile { State = data, Known = _known, Sent = _sent };

    private bool WasSent(string copy) => _sent.Contains(RequestWriteUserState2.GetFingerprint(copy)!);

    private static T? Read(string? known) => known is null ? null : new UserStateResponse { userStateData = known }.GetUserState<T>();

    private sealed class CopyFile
    {
        [JsonProperty("state")]
        public T? State { get; init; }

        [JsonProperty("known")]
        public string? Known { get; init; }

        [JsonProperty("sent")]
        public HashSet<string> Sent { get; init; } = [];
    }
}
