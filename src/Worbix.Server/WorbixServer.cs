using System.Net;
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
    private readonly Identity _identity;
    private readonly string _addressFile;
    private readonly string? _publicAddress;

    private WorbixServer(WebApplication web, Database database, Identity identity, string addressFile, string? publicAddress) =>
        (_web, _database, _identity, _addressFile, _publicAddress) = (web, database, identity, addressFile, publicAddress);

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
        var identity = new Identity(database);
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.WebHost.UseUrls(options.Url).UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.ConfigureEndpointDefaults(port => OnePort.TakeBoth(port, () => identity.Certificate));
        });
        var server = new WorbixServer(builder.Build(), database, identity, addressFile, options.PublicAddress);
        try
        {
            server.AnswerAll(options);
            await server._web.StartAsync();
            if (!server.Url.IsLoopback)
            {
                // If this computer can't make the certificate, the player hears now that friends can't join.
                _ = identity.Certificate;
            }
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
        _identity.Dispose();
        _database.Dispose();
        File.Delete(_addressFile);
    }

    private void AnswerAll(WorbixServerOptions options)
    {
        var keys = new Keys(_database, options.Clock);
        var handler = new RequestHandler(options, _database, keys);
        Endpoints.Map(handler, _database, options, keys, _identity, () => NetworkAddress);

        var assets = Path.Combine(AppContext.BaseDirectory, "assets", "Server");
        var help = new HelpPages(Path.Combine(assets, "Help"));
        var promotions = new PublicFiles("/api/promotions/", Path.Combine(assets, "Promotions"));
        var door = new Door(options, _identity);
        var turns = new TurnQuestions(_database, options.Clock);

        // The check for TLS comes first: after the next step, requests through nginx or a tunnel no longer seem to come from this computer.
        _web.Use(next => context => IsSafe(context) ? next(context) : RefusePlain(context, options));
        // Behind an "https" address, all requests come from this machine, and nginx or the tunnel adds the original address to each. Other tunnels pass on what
        // they get, so senders could name any address there, and try passwords without end. A server outside the game may stand behind nginx without an address
        // in its settings.
        if (options.PublicAddress?.StartsWith("https:", StringComparison.Ordinal) ?? !options.IsInGame)
        {
            _web.UseForwardedHeaders(new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor });
        }
        _web.Run(context => HttpMethods.IsGet(context.Request.Method)
            ? promotions.TryAnswerAsync(context) ?? door.TryAnswerAsync(context) ?? turns.TryAnswerAsync(context) ?? help.AnswerAsync(context)
            : handler.AnswerAsync(context));
    }

    /// <summary>
    /// Other computers only get answers by TLS, so that nobody on the way can read or change them. The invitation's page and the terms are for browsers, which
    /// would warn of the server's certificate.
    /// </summary>
    private static bool IsSafe(HttpContext context) =>
        context.Request.IsHttps || context.Connection.RemoteIpAddress is { } sender && IPAddress.IsLoopback(sender)
        || HttpMethods.IsGet(context.Request.Method)
            && (context.Request.Path.StartsWithSegments("/api/promotions") || context.Request.Path == "/api/terms");

    private static Task RefusePlain(HttpContext context, WorbixServerOptions options)
    {
        options.Log($"{context.Connection.RemoteIpAddress} was refused because it didn't speak TLS. Is a program for HTTPS, such as nginx, in front of the server?");
        context.Response.StatusCode = StatusCodes.Status426UpgradeRequired;
        context.Response.Headers.Upgrade = "TLS/1.2";
        return Task.CompletedTask;
    }

    private string AddressAt(string host) => $"http://{host}:{Url.Port}/api/";

    private static Database Open(string folder, string addressFile)
    {
        try
        {
            return new Database(Path.Combine(folder, Database.FileName));
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode == SQLitePCL.raw.SQLITE_BUSY && File.Exists(addressFile))
        {
            throw new ServerRunningException(folder, File.ReadAllText(addressFile));
        }
    }
}
