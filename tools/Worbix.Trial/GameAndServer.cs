using Worbix.Client;
using Worbix.Engine;
using Worbix.Server;
using Worbix.Wire;

namespace Worbix.Trial;

/// <summary>
/// One machine with a game and its own server, connected over HTTP. Both can be stopped and started again, and keep their stored data.
/// </summary>
public abstract class GameAndServer() : GameTest(host: null)
{
    private readonly string _folder = Directory.CreateTempSubdirectory("worbix-road-").FullName;
    private WorbixServer? _server;
    private double _serverStartsAt;

    public WorbixServer Server => _server!;

    public bool IsServerUp => _server != null;

    /// <summary>The connection between the game and its server. A worse one must be set before the game starts.</summary>
    public Weather Weather { get; set; } = new();

    /// <summary>The server's clock.</summary>
    protected MovedClock Clock { get; init; } = new();

    /// <summary>Whether the game imitates services that only a publisher can offer, such as adverts and a social network.</summary>
    protected bool IsShowcase { get; set; }

    /// <summary>Where the server says that others reach it: those in the player's home, and those who live elsewhere.</summary>
    protected (string? AtHome, string? Elsewhere) Addresses { get; set; }

    /// <summary>The name of the machine that the player uses. Each machine has its own files.</summary>
    protected string Device { get; set; } = "game";

    protected string ServerFolder => Path.Combine(_folder, "server");

    private string GameFolder => Path.Combine(_folder, Device);

    public override void Dispose()
    {
        base.Dispose();
        StopServer();
        Directory.Delete(_folder, recursive: true);
        DeploymentSettings.Current.Address = null;
    }

    public void StartServer(string? url = null)
    {
        _server = Task.Run(() => WorbixServer.StartAsync(new WorbixServerOptions
        {
            DataFolder = ServerFolder, Deployment = DeploymentSettings.Current, Url = url ?? Ports.FindAddress(), Clock = Clock,
            IsShowcase = IsShowcase, PublicAddress = Addresses.AtHome, OutsideAddress = () => Addresses.Elsewhere,
        })).GetAwaiter().GetResult();
        DeploymentSettings.Current.Address = _server.Address;
    }

    /// <summary>Starts the server at the same address as before, so that a running game finds it again.</summary>
    public void StartServerAgain() => StartServer(new Uri(DeploymentSettings.Current.Address!).GetLeftPart(UriPartial.Authority));

    public void StopServer()
    {
        if (_server is { } server)
        {
            Task.Run(async () => await server.DisposeAsync()).GetAwaiter().GetResult();
        }
        _server = null;
    }

    /// <summary>Ends the running program, if any, and starts it again on the same device, without opening a screen.</summary>
    public virtual void StartProgram()
    {
        if (Host is not null)
        {
            // The new program's clock begins at 0 again, so the old clock's time is subtracted from the time of the server's next start.
            _serverStartsAt -= Host.Clock.Now;
            Weather.LetArrive();
            Host.Dispose();
        }
        Host = new HeadlessHost();
        Outside.IsShowcase = IsShowcase;
        (App.DataPath, App.CachePath) = (GameFolder, GameFolder + "-cache");
        HttpExecutorFactory.Substitute = Weather;
    }

    /// <summary>Lets time pass. Meanwhile, the simulated faults of <see cref="Weather"/> may stop the server or end the game.</summary>
    /// <returns>Whether the game still runs. If not, it can be started again.</returns>
    public bool TryAdvance(double seconds)
    {
        for (var end = Host.Clock.Now + seconds; Host.Clock.Now < end;)
        {
            Host.Frame(0.05f);
            if (!IsServerUp && Host.Clock.Now >= _serverStartsAt)
            {
                StartServerAgain();
            }
            if (Weather is not { IsFair: false, Next: (not Strike.None and var kind, var time) } || Host.Clock.Now < time)
            {
                continue;
            }
            Weather.Next = default;
            switch (kind)
            {
                case Strike.ServerStops:
                    StopServer();
                    _serverStartsAt = Host.Clock.Now + Weather.LongestDelay * 2;
                    break;
                case Strike.GameIsClosed:
                    Host.Dispose();
                    return false;
                case Strike.GameIsKilled:
                    KillProgram();
                    return false;
            }
        }
        return true;
    }

    /// <summary>
    /// Ends the program like a crash, as soon as the disk has taken the last word that was found. Changes to files that the program makes while closing
    /// are undone.
    /// </summary>
    /// <param name="disk">The program's files when it ended, if that was earlier.</param>
    public void KillProgram(Dictionary<string, byte[]>? disk = null)
    {
        FileOnlyPersistence.SaveAll();
        disk ??= ReadDisk();
        Host.Dispose();
        if (Directory.Exists(GameFolder))
        {
            Directory.Delete(GameFolder, recursive: true);
        }
        foreach (var (file, content) in disk)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, content);
        }
    }

    /// <summary>All files of the program, with their paths.</summary>
    protected Dictionary<string, byte[]> ReadDisk() => Directory.Exists(GameFolder)
        ? Directory.GetFiles(GameFolder, "*", SearchOption.AllDirectories).ToDictionary(file => file, File.ReadAllBytes)
        : [];
}
