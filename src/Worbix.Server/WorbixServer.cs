using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Worbix.Server.Hosting;
using Worbix.Server.Players;
using Worbix.Server.Storage;

namespace Worbix.Server;

/// <summary>The game server, running inside this process.</summary>
public sealed class WorbixServer : IAsyncDisposable
{
    private readonly WebApplication _web;
    private readonly Database _database;

    private WorbixServer(WebApplication web, Database database)
    {
        _web = web;
        _database = database;
    }

    /// <summary>What clients put before the path of a request.</summary>
    public string Address => $"{_web.Urls.Single()}/api/";

    public static async Task<WorbixServer> StartAsync(WorbixServerOptions options)
    {
        var database = new Database(Path.Combine(Directory.CreateDirectory(options.DataFolder).FullName, "worbix.db"));
        var keys = new Keys(database, options.Clock);
        var handler = new RequestHandler(options.Deployment, database, keys, options.Log);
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
        var server = new WorbixServer(web, database);
        try
        {
            await web.StartAsync();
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
    }
}
