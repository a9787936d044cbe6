/*
 * Feeds raw pushes to ClientPushHandler.ProcessMessage and checks, through the list of heard
 * paths, which of them reach a listener and how often.
 */
using Worbix.Engine;
using Worbix.GameServer;

namespace Worbix.Tests.GameServer;

public sealed class ClientPushTests
{
    [Fact]
    public void Each_message_reaches_every_listener_once_and_a_bad_one_harms_nobody()
    {
        using var host = new HeadlessHost();
        var handler = new ClientPushHandler();
        var heard = new List<string?>();
        Action<NotifyObservableMessage> listener = message => heard.Add(message.ObservablePath);
        handler.RegisterListener<NotifyObservableMessage>(static _ => throw new InvalidOperationException("a faulty listener"));
        handler.RegisterListener(listener);
        handler.RegisterListener(listener);

        // Four pushes may leave only two entries: an equal push that follows is dropped, with an
        // id as well as without one.
        Push("1", "chats/1");
        Push("1", "chats/1");
        Push(null, "friends");
        Push(null, "friends");
        // Broken JSON, a null body and an unknown type must neither throw out of ProcessMessage
        // nor add a path.
        handler.ProcessMessage("NOTIFY_OBSERVABLE", "2", "{ broken");
        handler.ProcessMessage("NOTIFY_OBSERVABLE", "3", "null");
        handler.ProcessMessage("UNKNOWN", "4", "{}");
        // One removal has to undo both registrations, since chats/2 may not be heard.
        handler.DeregisterListener(listener);
        Push("5", "chats/2");

        Assert.Equal(["chats/1", "friends"], heard);

        void Push(string? id, string path) => handler.ProcessMessage("NOTIFY_OBSERVABLE", id, $$"""{"observablePath":"{{path}}"}""");
    }
}
