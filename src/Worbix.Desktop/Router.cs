using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Threading.Channels;
using Mono.Nat;
using Worbix.Engine;
using Worbix.Wire;

namespace Worbix.Desktop;

/// <summary>
/// Asks the home's router to let friends in who live elsewhere. The router then passes on what arrives at one of its ports to the server in this program.
/// All of this happens in the background, because a router may answer late or never.
/// </summary>
internal sealed class Router : IAsyncDisposable
{
    private const int FirstOutsidePort = 20_000;
    private const int OutsidePorts = 10_000;

    /// <summary>How long the search for a router takes if none is found. Routers wait up to 3 seconds before they answer.</summary>
    private static readonly TimeSpan SearchTime = TimeSpan.FromSeconds(5);

    private static readonly TimeSpan AnswerTime = TimeSpan.FromSeconds(10);

    /// <summary>How long the player waits for a slow router's answer.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(15);

    /// <summary>How long the program waits at its end until the router has taken the port back. The window is closed by then.</summary>
    private static readonly TimeSpan FarewellTime = TimeSpan.FromSeconds(1);

    /// <summary>
    /// The router is asked again and again, because it gets new addresses and forgets the port when it is switched off, and because a laptop gets to other
    /// networks.
    /// </summary>
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(5);

    /// <summary>
    /// After a refusal, the next questions follow sooner: the player may just be allowing the game to use the network, or the computer has got another
    /// address, and the port is soon free again.
    /// </summary>
    private static readonly TimeSpan ShortPause = TimeSpan.FromSeconds(10);

    /// <summary>
    /// The router closes the port after this time, unless it is asked again. It must not be long: if the computer gets another address, many routers refuse
    /// the port until then.
    /// </summary>
    private static readonly TimeSpan Lease = Pause + TimeSpan.FromMinutes(1);

    /// <summary>The most short pauses in a row. Meanwhile, the router forgets the computer's old address.</summary>
    private static readonly int ShortPauses = (int)(Lease / ShortPause);

    private readonly CancellationTokenSource _end = new();
    private readonly int _port;
    private readonly int _outsidePort;
    private readonly Task _work;

    /// <summary>Ends the pause between two questions when a player invites friends, and when the computer wakes up or gets to another network.</summary>
    private readonly SemaphoreSlim _pauseEnd = new(0);

    private TaskCompletionSource _nextAnswer = new();
    private (INatDevice Device, Mapping Port)? _opened;
    private int _refusals;

    /// <param name="port">The server's port on this computer.</param>
    /// <param name="settings">
    /// The router's port follows from a random number in them. So links outlast a restart, and two games in the same home get different ports.
    /// </param>
    public Router(int port, DeploymentSettings settings)
    {
        _port = port;
        _outsidePort = FirstOutsidePort + (Convert.ToInt32(settings.FileVector[..6], 16) % OutsidePorts);
        // Mono.Nat would ask the router through the system's proxy, which can't reach it.
        WebRequest.DefaultWebProxy = null;
        NetworkChange.NetworkAddressChanged += StartAgain;
        _work = Task.Run(AskAgainAndAgain);
    }

    /// <summary>The server's address for people who live elsewhere. Null while the router lets nobody in.</summary>
    public string? Address { get; private set; }

    /// <summary>
    /// Asks the router at once, because it may have been switched off and on, or got other settings. Ends when it is known whether it lets friends in.
    /// </summary>
    public Task Ask()
    {
        _pauseEnd.Release();
        return Task.WhenAny(_nextAnswer.Task, Task.Delay(Patience));
    }

    /// <summary>Gives the port back to the router.</summary>
    public async ValueTask DisposeAsync()
    {
        NetworkChange.NetworkAddressChanged -= StartAgain;
        await _end.CancelAsync();
        await _work;
        if (_opened is var (device, port))
        {
            await ((Task)device.DeletePortMapAsync(port)).WaitAsync(FarewellTime).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// <summary>Forgets the old network, so that an invitation doesn't name its address.</summary>
    private void StartAgain(object? sender, EventArgs change)
    {
        (Address, _refusals) = (null, 0);
        _pauseEnd.Release();
    }

    private async Task AskAgainAndAgain()
    {
        while (!_end.IsCancellationRequested)
        {
            // A change of networks comes as several events, but needs only one search.
            while (_pauseEnd.Wait(0))
            {
            }
            // If the search is lost on the way, the router that is known already is asked directly.
            var address = await Search() ?? (_opened is var (device, _) ? await Open(device) : null);
            if (address != Address)
            {
                Log.Info(address is null ? "The router no longer lets friends in" : $"Friends who live elsewhere can play at {address}");
            }
            Address = address;
            Interlocked.Exchange(ref _nextAnswer, new TaskCompletionSource()).SetResult();
            // Some routers lend another port as long as this one belongs to the computer's old address. Friends only have the link with this one.
            _refusals = address?.Contains($":{_outsidePort}/") == true ? 0 : _refusals + 1;
            var pause = _pauseEnd.WaitAsync(_refusals > 0 && _refusals <= ShortPauses ? ShortPause : Pause, _end.Token);
            await ((Task)pause).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// <summary>Searches the network for a router that lets friends in.</summary>
    private async Task<string?> Search()
    {
        var found = Channel.CreateUnbounded<INatDevice>();
        void Add(object? sender, DeviceEventArgs answer) => found.Writer.TryWrite(answer.Device);

        using var end = CancellationTokenSource.CreateLinkedTokenSource(_end.Token);
        end.CancelAfter(SearchTime);
        NatUtility.DeviceFound += Add;
        try
        {
            NatUtility.StartDiscovery();
            await foreach (var device in found.Reader.ReadAllAsync(end.Token))
            {
                if (await Open(device) is { } address)
                {
                    return address;
                }
            }
        }
        catch (Exception exception) when (exception is OperationCanceledException or SocketException)
        {
            // No other router has answered, or there is no network.
        }
        finally
        {
            NatUtility.DeviceFound -= Add;
            NatUtility.StopDiscovery();
        }
        return null;
    }

    /// <summary>Asks the router for the port. Returns the server's address outside, or null if nobody elsewhere can reach it.</summary>
    private async Task<string?> Open(INatDevice device)
    {
        try
        {
            var address = await device.GetExternalIPAsync().WaitAsync(AnswerTime, _end.Token);
            if (PrivateAddresses.Contain(address))
            {
                Log.Info($"The router has the address {address}, which nobody elsewhere can reach");
                return null;
            }
            Mapping port;
            try
            {
                port = await AskFor(Lease);
            }
            catch (MappingException)
            {
                // Some routers only open ports for good.
                port = await AskFor(TimeSpan.Zero);
            }
            _opened = (device, port);
            return new UriBuilder("http", $"{address}", port.PublicPort, "api/").Uri.AbsoluteUri;
        }
        catch (Exception exception)
        {
            Log.Info($"The router lets nobody in: {exception.Message}");
            return null;
        }

        Task<Mapping> AskFor(TimeSpan lease) => device
            .CreatePortMapAsync(new Mapping(Protocol.Tcp, _port, _outsidePort, (int)lease.TotalSeconds, App.ProductName))
            .WaitAsync(AnswerTime, _end.Token);
    }
}
