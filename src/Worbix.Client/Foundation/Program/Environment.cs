using Newtonsoft.Json;

namespace Worbix;

/// <summary>The type of this build. It is stored in the resource "Environment".</summary>
public sealed class Environment
{
    public bool IsDevelopment { get; set; }

    public bool UseDebugSegment { get; set; }

    public static Environment? Instance => field ??= Load();

    private static Environment? Load() =>
        Assets.Text("Resources/Environment") is { } json ? JsonConvert.DeserializeObject<Environment>(json) : null;
}
