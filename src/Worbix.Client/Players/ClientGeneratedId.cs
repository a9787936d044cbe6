/*
 * Holds the outcome of asking for the device's id, which can't change after construction.
 */
namespace Worbix.Client;

/// <summary>An id of this installation that the device has created. Only some platforms have this id.</summary>
public sealed class ClientGeneratedId
{
    /// <summary>
    /// An error wins over an id: if both are given, Value stays null. If both are null or empty,
    /// Status keeps the enum's default, so Unavailable must remain the member with value 0.
    /// </summary>
    public ClientGeneratedId(bool generated, string? id, string? error)
    {
        if (!string.IsNullOrEmpty(error))
        {
            (Status, ErrorMessage) = (State.Error, error);
        }
        else if (!string.IsNullOrEmpty(id))
        {
            (Status, Value) = (generated ? State.Generated : State.ReadFromDevice, id);
        }
    }

    public enum State
    {
        Unavailable,
        Generated,
        ReadFromDevice,
        Error,
    }

    public State Status { get; }

    public string? Value { get; }

    public string? ErrorMessage { get; }

    public static ClientGeneratedId Error(string message) => new(false, null, message);

    public static ClientGeneratedId Unavailable() => new(false, null, null);
}
