using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>
/// The device's copy of a player's state. The name of the file contains the player's id, so each player on the device has their own copy. Changes
/// that weren't sent stay in the file until the player's next login. The file also contains the last copy from the server. The difference between the
/// two copies shows the player's changes since then.
/// </summary>
public abstract class UserStatePersistedData<T>(UserStateType kind) : SkylancePersistedData<T>($"{UserStateMethodsExtended.CopyPrefix}{kind}")
    where T : class, new()
{
    private string? _known;

    /// <summary>With these hashes, the device recognises a copy that it has sent, even if the server's answer was lost.</summary>
    private HashSet<string> _sent = [];

    /// <summary>
    /// The last copy from the server. The player has changed or deleted whatever is different in the device's copy. Null if the device's copy is
    /// lost, because it would look as if the player had deleted everything.
    /// </summary>
    internal string? Known => IsSet() ? _known : null;

    /// <summary>True if the device's copy contains changes that the server may not have received.</summary>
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

    /// <summary>Remembers a copy before it is sent. If the answer is lost, the device can still recognise the copy on the server.</summary>
    internal void NoteSent(string copy)
    {
        if (_sent.Add(RequestWriteUserState2.GetFingerprint(copy)!))
        {
            Save();
        }
    }

    /// <summary>
    /// If this device has sent the copy that is now on the server (<paramref name="held"/>), stores it as the last known copy. Must be called before
    /// a merge, which then only adds what the player has changed since.
    /// </summary>
    internal void ConfirmSent(string held)
    {
        if (IsSet() && WasSent(held))
        {
            _known = held;
        }
    }

    /// <summary>Stores the device's copy together with the server's copy, because the difference between them shows the player's changes.</summary>
    internal void Set(T data, string known)
    {
        if (known != _known || WasSent(known))
        {
            // Sent copies say which copy they replace. The server's copy has changed, so the server refuses all that were sent before.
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
