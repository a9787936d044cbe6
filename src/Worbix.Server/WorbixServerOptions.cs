namespace Worbix.Server;

public sealed class WorbixServerOptions
{
    /// <summary>Holds the server's database; made when missing.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The keys that the server shares with its clients.</summary>
    public required DeploymentSettings Deployment { get; init; }

    /// <summary>Where to listen. Port 0 takes any free port.</summary>
    public string Url { get; init; } = "http://127.0.0.1:0";

    /// <summary>Where other machines reach the server, if its address in the local network isn't the right one.</summary>
    public string? PublicAddress { get; init; }

    /// <summary>Serves the adverts and the other games that a publisher could have, so that their screens can be seen.</summary>
    public bool IsShowcase { get; init; }

    public TimeProvider Clock { get; init; } = Utils.ComputerClock;

    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}
