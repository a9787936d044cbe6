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

    /// <summary>
    /// The last copy from the server. The player has changed or deleted whatever is different in the device's copy. Null if the device's copy is
    /// lost, because it would look as if the player had deleted everything.
    /// </summary>
    internal string? Known => IsSet() ? _known : null;

    /// <summary>True if the device's copy contains changes that the server may not have received.</summary>
    internal bool IsUnsent => Get() is { } data && Json.Write(data) != Json.Write(GetKnown() ?? new T());

    protected override long Player => UserStateMethodsExtended.Instance.Player;

    public override T? GetFromFile()
    {
        if (Files.Get<CopyFile>(Name) is { State: { } state } file)
        {
            _known = file.Known;
            return state;
        }
        _known = null;
        return null;
    }

    public override void ClearMemory()
    {
        base.ClearMemory();
        _known = null;
    }

    internal T? GetKnown() => Read(Known);

    /// <summary>Stores the device's copy together with the server's copy, because the difference between them shows the player's changes.</summary>
    internal void Set(T data, string known)
    {
        _known = known;
        Set(data);
    }

    private protected override object ToFile(T data) => new CopyFile { State = data, Known = _known };

    private static T? Read(string? known) => known is null ? null : new UserStateResponse { userStateData = known }.GetUserState<T>();

    private sealed class CopyFile
    {
        [JsonProperty("state")]
        public T? State { get; init; }

        [JsonProperty("known")]
        public string? Known { get; init; }
    }
}
