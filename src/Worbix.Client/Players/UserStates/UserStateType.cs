/*
 * Names the kinds of player state by the text that stands for them in server requests and file
 * names.
 */
namespace Worbix.Client;

public sealed record UserStateType(string Type)
{
    public static readonly UserStateType PrivateClientReadWriteType = new("private_client_read_write_type");
    public static readonly UserStateType PrivateClientOnlyReadWriteType = new("private_client_only_read_write_type");

    /// <summary>A state that only the server can change.</summary>
    public static readonly UserStateType PublicClientReadType = new("public_client_read_type");

    public static readonly UserStateType PublicClientReadWriteType = new("public_client_read_write_type");

    /// <summary>
    /// Copies on the device are found by this text, so a changed value would miss the existing
    /// files.
    /// </summary>
    public override string ToString() => Type;
}

public enum BeforeRequestWriteUserStateResult
{
    Continue,
    /// <summary>
    /// Makes the write throw OperationCanceledException before its request.
    /// </summary>
    Abort,
}
