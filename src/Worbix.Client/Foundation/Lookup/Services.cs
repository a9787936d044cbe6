namespace Worbix.Client;

/// <summary>Something that must be ready before the first scene.</summary>
public interface IService
{
    Task InitService();
}

/// <summary>Services by their own type, initialised one after another in the order of their registration.</summary>
public static class Services
{
    private static readonly OrderedDictionary<Type, IService> ServicesMap = [];

    static Services() => Worbix.Engine.Host.Resetting += ServicesMap.Clear;

    public static void Register<T>(T service) where T : IService => ServicesMap[service.GetType()] = service;

    public static T GetService<T>() =>
        ServicesMap.TryGetValue(typeof(T), out var service) ? (T)service : throw new Exception($"Service not found: {typeof(T).FullName}");

    /// <summary>When a service fails, those after it stay uninitialised.</summary>
    public static async Task Init()
    {
        foreach (var service in ServicesMap.Values.ToArray())
        {
            await service.InitService();
        }
    }
}
