using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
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

    private WorbixServer(WebApplication web, Database database, string addressFile) =>
        (_web, _database, _addressFile) = (web, database, addressFile);

    /// <summary>What clients put before the path of a request.</summary>
    public string Address => $"{_web.Urls.Single()}/api/";

    /// <exception cref="ServerRunningException">Another server uses the same folder.</exception>
    public static async Task<WorbixServer> StartAsync(WorbixServerOptions options)
    {
        var folder = Directory.CreateDirectory(options.DataFolder).FullName;
        var addressFile = Path.Combine(folder, "address");
        var database = Open(folder, addressFile);
        var keys = new Keys(database, options.Clock);
        var handler = new RequestHandler(options, database, keys);
        Endpoints.Map(handler, database, options, keys);

        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.WebHost.UseUrls(options.Url).UseKestrelCore().ConfigureKestrel(kestrel => kestrel.AddServerHeader = false);

        var web = builder.Build();
        var assets = Path.Combine(AppContext.BaseDirectory, "assets", "Server");
        var help = new HelpPages(Path.Combine(assets, "Help"));
        var promotions = new PublicFiles("/api/promotions/", Path.Combine(assets, "Promotions"));
        web.Run(context => HttpMethods.IsGet(context.Request.Method)
            ? promotions.TryAnswerAsync(context) ?? help.AnswerAsync(context)
            : handler.AnswerAsync(context));
        var server = new WorbixServer(web, database, addressFile);
        try
        {
            await web.StartAsync();

            // On this machine it also answers at the usual address, which every system knows.
            File.WriteAllText(addressFile, server.Address.Replace("0.0.0.0", "127.0.0.1").Replace("[::]", "127.0.0.1"));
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
        File.Delete(_addressFile);
        await _web.DisposeAsync();
        _database.Dispose();
    }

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
