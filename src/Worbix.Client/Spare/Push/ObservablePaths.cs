namespace Worbix.Client;

/// <summary>One chat thread, or all of them, which can only be asked for one by one.</summary>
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

/// <summary>Whether one friend, or any, is online.</summary>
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
