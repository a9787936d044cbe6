namespace Worbix.Gallery;

/// <summary>Services for looking at screens without a server. They keep the data that they are given, and their requests get no answer.</summary>
internal static class OfflineServices
{
    /// <returns>The cache from which the services read the server's last answers.</returns>
    public static TessaryCache Start()
    {
        // The Skylance object must exist before the services are set up. If it were made later, it would set them up again.
        Skylance.Instance!.Object.EnsureCreated();
        var memory = new MemoryPersistence();
        var cache = new TessaryCache(memory);
        var parameters = new SkylanceMethodsParams(
            new QueueExecutor(null, 0, memory, new MockHttpExecutor(new MockHttpResponse()), Skylance.SharedKey), memory,
            new Client.Utils(SkylanceConfig.Instance), cache, new ClientPushHandler(), Backend.Player);
        SkylanceMethods[] services =
        [
            Backend.Player, Backend.Settings, Backend.Statistics, Backend.Games,
            Backend.Features, Backend.Achievements, Backend.Friends,
            Backend.Tournaments, Backend.Teams, Backend.States,
        ];
        foreach (var service in services)
        {
            service.Init(parameters);
        }
        // An earlier screen may have completed an achievement, whose popup would then cover the present screen.
        Backend.Achievements.NewlyCompletedAchievements.Clear();
        return cache;
    }
}
