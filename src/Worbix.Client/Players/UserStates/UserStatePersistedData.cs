namespace Worbix.Client;

/// <summary>
/// The device's copy of what the server keeps for the player. It lies under his number, so that nothing which a full disk or a sudden end has left of him
/// becomes another player's, and what the server has yet to hear waits for his next login.
/// </summary>
public abstract class UserStatePersistedData<T>(UserStateType kind) : SkylancePersistedData<T>($"{UserStateMethodsExtended.CopyPrefix}{kind}")
    where T : class, new()
{
    protected override long Player => UserStateMethodsExtended.Instance.Player;

    /// <summary>A copy that got lost or damaged is no wish to delete anything: the player goes on with what the server held.</summary>
    public override T? GetFromFile() => base.GetFromFile() ?? (Player == 0 ? null : UserStateMethodsExtended.Instance.GetKnown<T>(kind));
}
