namespace Worbix.Client;

/// <summary>A service that must be ready before the first scene starts.</summary>
public interface IService
{
    Task InitService();
}

/// <summary>Stores services by their type, and initialises them one after another, in the order of their registration.</summary>
public static class Services
{
    private static readonly OrderedDictionary<Type, IService> ServicesMap = [];

    static Services() => Host.Resetting += ServicesMap.Clear;

    public static void Register<T>(T service) where T : IService => ServicesMap[service.GetType()] = service;

    public static T GetService<T>() =>
        ServicesMap.TryGetValue(typeof(T), out var service) ? (T)service : throw new Exception($"Service not found: {typeof(T).FullName}");

    /// <summary>Initialises all services. If a service fails, the services after it are not initialised.</summary>
    public static async Task Init()
    {
        foreach (var service in ServicesMap.Values.ToArray())
        {
            await service.InitService();
        }
    }
}
