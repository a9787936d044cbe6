/*
 * Holds one chat message, of which only Seen can change later; ChatThread counts its unread
 * messages with it.
 */
namespace Worbix.Client;

public sealed class ChatMessage(string message, long senderUserId, long timestamp, bool seen = true)
{
    /// <summary>The sender id of messages from the game.</summary>
    public const long SystemSender = -1;

    /// <summary>
    /// The server's text can be null, but Message can't, so a missing text becomes "".
    /// </summary>
    public ChatMessage(ChatThreadMessage message)
        : this(message.Message ?? "", message.SenderUserId, message.Timestamp, message.SeenByRequestingUser)
    {
    }

    public string Message { get; } = message;

    public long SenderUserId { get; } = senderUserId;

    /// <summary>In milliseconds since 1970 (UTC).</summary>
    public long Timestamp { get; } = timestamp;

    public bool Seen { get; set; } = seen;

    public void MarkSeen() => Seen = true;
}
