using Newtonsoft.Json;

namespace Worbix;

/// <summary>Says what kind of build this is. Shipped as "Environment" among the resources.</summary>
public sealed class Environment
{
    private static Environment? _instance;

    public bool IsDevelopment { get; set; }

    public bool UseDebugSegment { get; set; }

    public static Environment? Instance => _instance ??= Load();

    private static Environment? Load() =>
        Assets.Text("Resources/Environment") is { } json ? JsonConvert.DeserializeObject<Environment>(json) : null;
}
