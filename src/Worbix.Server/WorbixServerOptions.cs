using Worbix.Wire;

namespace Worbix.Server;

public sealed class WorbixServerOptions
{
    /// <summary>Holds the server's database; made when missing.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The keys that the server shares with its clients.</summary>
    public required DeploymentSettings Deployment { get; init; }

    /// <summary>Where to listen. Port 0 takes any free port.</summary>
    public string Url { get; init; } = "http://127.0.0.1:0";

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}
