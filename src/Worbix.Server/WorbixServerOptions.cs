namespace Worbix.Server;

public sealed class WorbixServerOptions
{
    /// <summary>The folder with the server's database. It is created when missing.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The keys that the server shares with its clients.</summary>
    public required DeploymentSettings Deployment { get; init; }

    /// <summary>The address at which the server accepts requests. Port 0 means any free port.</summary>
    public string Url { get; init; } = "http://127.0.0.1:0";

    /// <summary>The server's address for other machines. Only needed if its address in the local network isn't the right one.</summary>
    public string? PublicAddress { get; init; }

    /// <summary>Tells the server's address for people who live elsewhere. Null while the home's router lets nobody in.</summary>
    public Func<string?> OutsideAddress { get; init; } = static () => null;

    /// <summary>Whether the server sends sample data, such as adverts for other games, to show the screens that normally stay empty.</summary>
    public bool IsShowcase { get; init; }

    /// <summary>
    /// Whether the server runs inside a game. The game sends it requests every minute, so after an hour without requests, the computer has slept.
    /// </summary>
    public bool IsInGame { get; init; }

    public TimeProvider Clock { get; init; } = Utils.ComputerClock;

    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}
