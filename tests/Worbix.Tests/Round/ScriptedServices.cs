/*
 * Sets up the game services on a real request queue whose transport is scripted, so that requests
 * take their usual way and only the answers come from the test. Creating an object initialises the
 * shared GameMethodsExtended.Instance, so it must happen before the code under test sends a
 * request.
 */
using SkylanceApi;
using Worbix.Engine;
using Worbix.GameServer;
using Worbix.Services;
using Worbix.Tests.GameServer;

namespace Worbix.Tests.Round;

/// <summary>The services of games, connected to a server whose answers the test gives.</summary>
internal sealed class ScriptedServices
{
    private readonly HeadlessHost _host;
    private readonly QueueExecutor _executor;

    public ScriptedServices(HeadlessHost host)
    {
        _host = host;
        // The session is given from the start, so no login has to be scripted. User 1 is the
        // player in the scripted games.
        _executor = new QueueExecutor("http://server/", 1, new MemoryPersistence(), Server, ScriptedTransport.Key) { UserId = 1, Session = "session" };
        GameMethodsExtended.Instance.Init(new SkylanceMethodsParams(
            _executor, new MemoryPersistence(), new Utils(SkylanceConfig.Instance), new TessaryCache(new MemoryPersistence()),
            new ClientPushHandler(), UserMethodsExtended.Instance));
    }

    public ScriptedTransport Server { get; } = new();

    public void Advance(float seconds)
    {
        // A part of a frame counts as a whole one: 0.51 seconds are 30.6 frames and run 31 times.
        // Zero runs none.
        for (var frames = seconds * 60; frames > 0; frames--)
        {
            _executor.Update();
            _host.Frame();
        }
    }
}
