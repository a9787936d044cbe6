using Utils = Worbix.Client.Utils;

namespace Worbix.Tests;

/// <summary>The services of games and players. They are connected to a server whose answers are written in the test.</summary>
internal sealed class ScriptedServices
{
    public ScriptedServices(HeadlessHost host)
    {
        // Creates this instance now. If the first screen created it later, it would replace the test's services.
        _ = Skylance.Instance;
        var executor = new QueueExecutor("http://server/", 1, new MemoryPersistence(), Server, ScriptedTransport.Key) { UserId = 1, Session = "session" };
        var parameters = new SkylanceMethodsParams(
            executor, new MemoryPersistence(), new Utils(SkylanceConfig.Instance), Cache, new ClientPushHandler(), Backend.Player);
        SkylanceMethods[] services =
        [
            Backend.Player, Backend.Games, Backend.Statistics, Backend.Friends, Backend.Tournaments,
            Backend.Teams, Backend.Commerce, Backend.States,
        ];
        foreach (var service in services)
        {
            service.Init(parameters);
        }
        host.Scenes.Active.Add(new Messenger(executor));
    }

    public ScriptedTransport Server { get; } = new() { Background = ["refreshCache", "writeUserState2", "getMultipleBalances"] };

    /// <summary>The server's answers that the game has stored. A test can add answers here, as if the server had sent them earlier.</summary>
    public TessaryCache Cache { get; } = new(new MemoryPersistence());

    private sealed class Messenger(QueueExecutor executor) : Component
    {
        protected override void OnUpdate() => executor.Update();
    }
}
