using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Worbix.Server.Hosting;
using Worbix.Server.Players;

namespace Worbix.Server;

/// <summary>The game server, running inside this process.</summary>
public sealed class WorbixServer : IAsyncDisposable
{
    private readonly WebApplication _web;
    private readonly Database _database;
    private readonly string _addressFile;
    private readonly string? _publicAddress;

    private WorbixServer(WebApplication web, Database database, string addressFile, string? publicAddress) =>
        (_web, _database, _addressFile, _publicAddress) = (web, database, addressFile, publicAddress);

    /// <summary>The server's address for clients on this machine.</summary>
    public string Address => AddressAt(ListensToAll ? "127.0.0.1" : Url.Host);

    /// <summary>The server's address for clients on other machines. Null when they can't reach the server.</summary>
    public string? NetworkAddress =>
        _publicAddress ?? (!ListensToAll ? Url.IsLoopback ? null : Address : LocalNetwork.FindAddress() is { } own ? AddressAt($"{own}") : null);

    private Uri Url => new(_web.Urls.Single());

    private bool ListensToAll => Url.Host is "0.0.0.0" or "[::]";

    /// <exception cref="ServerRunningException">Another server uses the same folder.</exception>
    public static async Task<WorbixServer> StartAsync(WorbixServerOptions options)
    {
        var folder = Directory.CreateDirectory(options.DataFolder).FullName;
        var addressFile = Path.Combine(folder, "address");
        var database = Open(folder, addressFile);
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.WebHost.UseUrls(options.Url).UseKestrelCore().ConfigureKestrel(kestrel => kestrel.AddServerHeader = false);
        var server = new WorbixServer(builder.Build(), database, addressFile, options.PublicAddress);
        try
        {
            server.AnswerAll(options);
            await server._web.StartAsync();
            File.WriteAllText(addressFile, server.Address);
            return server;
        }
        catch
        {
            await server.DisposeAsync();
            throw;
        }
    }

    public async ValueTask DisposeAsync()
    {
        await _web.DisposeAsync();
        _database.Dispose();
        File.Delete(_addressFile);
    }

    private void AnswerAll(WorbixServerOptions options)
    {
        var keys = new Keys(_database, options.Clock);
        var handler = new RequestHandler(options, _database, keys);
        Endpoints.Map(handler, _database, options, keys, () => NetworkAddress);

        var assets = Path.Combine(AppContext.BaseDirectory, "assets", "Server");
        var help = new HelpPages(Path.Combine(assets, "Help"));
        var promotions = new PublicFiles("/api/promotions/", Path.Combine(assets, "Promotions"));
        var door = new Door(options, _database, () => NetworkAddress);
        var turns = new TurnQuestions(_database, options.Clock);

        // If players reach the server through a tunnel program, all requests come from this machine. The tunnel adds the original address to each
        // request.
        _web.UseForwardedHeaders(new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor });
        _web.Run(context => HttpMethods.IsGet(context.Request.Method)
            ? promotions.TryAnswerAsync(context) ?? door.TryAnswerAsync(context) ?? turns.TryAnswerAsync(context) ?? help.AnswerAsync(context)
            : handler.AnswerAsync(context));
    }

    private string AddressAt(string host) => $"{Url.Scheme}://{host}:{Url.Port}/api/";

    private static Database Open(string folder, string addressFile)
    {
        try
        {
            return new Database(Path.Combine(folder, "worbix.db"));
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode == SQLitePCL.raw.SQLITE_BUSY && File.Exists(addressFile))
        {
            throw new ServerRunningException(folder, File.ReadAllText(addressFile));
        }
    }
}
