namespace Worbix.Client;

/// <summary>Identifies one chat thread, or all threads, when the server reports a change.</summary>
public sealed class ChatThreadObservablePath : ObservablePath
{
    public ChatThreadObservablePath()
        : base("chats")
    {
    }

    public ChatThreadObservablePath(long chatThreadId)
        : base("chats", "chatThread", chatThreadId)
    {
    }

    public override bool IsRequestSupported() => Path.Count == 3;
}

public sealed class FriendListObservablePath() : ObservablePath("friends", "friendList");

/// <summary>The path under which the server reports whether friends are online. It stands for a single friend or for all friends.</summary>
public sealed class FriendOnlineStatusObservablePath : ObservablePath
{
    public FriendOnlineStatusObservablePath()
        : base("friends", "onlineStatus")
    {
    }

    public FriendOnlineStatusObservablePath(long friendId)
        : base("friends", "onlineStatus", friendId)
    {
    }
}
