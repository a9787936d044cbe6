using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>
/// The device's copy of one of the player's states. The file's name contains the player's id. So the copy never becomes another
/// player's, and changes that were not sent wait for the player's next login. The file also contains the server's last known copy: the
/// difference between the two is what the player has done since.
/// </summary>
public abstract class UserStatePersistedData<T>(UserStateType kind) : SkylancePersistedData<T>($"{UserStateMethodsExtended.CopyPrefix}{kind}")
    where T : class, new()
{
    private string? _known;

    /// <summary>Fingerprints of the copies that were sent without an answer. The server may hold one of them.</summary>
    private HashSet<string> _sent = [];

    /// <summary>
    /// The server's last known copy; null when there is none. Also null when the device's own copy is lost or damaged: otherwise it would
    /// look as if the player had deleted everything.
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

    /// <summary>Call it before sending a copy.</summary>
    internal void NoteSent(string copy)
    {
        if (_sent.Add(RequestWriteUserState2.GetFingerprint(copy)!))
        {
            Save();
        }
    }

    /// <summary>
    /// Call it before merging, with the copy that the server holds. If this device has sent that copy and the answer was lost, it becomes
    /// the known copy. Then everything that differs from it was changed by the player since.
    /// </summary>
    internal void ConfirmSent(string held)
    {
        if (IsSet() && WasSent(held))
        {
            _known = held;
        }
    }

    /// <summary>Stores the device's copy together with the server's, because only the difference says what the player has changed.</summary>
    internal void Set(T data, string known)
    {
        if (known != _known || WasSent(known))
        {
            // The server no longer accepts the other copies that were sent.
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
