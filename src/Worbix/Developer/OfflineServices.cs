namespace Worbix.Developer;

/// <summary>Services that hold what they are given and whose requests wait for ever, for looking at screens without a server.</summary>
internal static class OfflineServices
{
    /// <returns>What the services take for their last answers.</returns>
    public static TessaryCache Start()
    {
        // Made later by whoever needs it, it would take the services over.
        Skylance.Instance!.Object.EnsureCreated();
        var memory = new MemoryPersistence();
        var cache = new TessaryCache(memory);
        var parameters = new SkylanceMethodsParams(
            new QueueExecutor(null, 0, memory, new MockHttpExecutor(new MockHttpResponse()), Skylance.SharedKey), memory, new Utils(SkylanceConfig.Instance),
            cache, new ClientPushHandler(), Backend.Player);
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
        // Left over from a screen before, it would cover this one.
        Backend.Achievements.NewlyCompletedAchievements.Clear();
        return cache;
    }
}
