using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;

namespace Worbix.Server.Hosting;

/// <summary>Sends invited clients the keys for their requests, encrypted so that only clients with the invitation's link can read them.</summary>
internal sealed class Door(WorbixServerOptions options, Database database, Func<string?> networkAddress)
{
    /// <summary>In this mode, an exception isn't kept: if the disk is full, the next request tries again.</summary>
    private readonly Lazy<ECDsa> _key = new(() => database.Transaction(() => ReadKey(database)), LazyThreadSafetyMode.PublicationOnly);

    /// <summary>Answers requests to "/api/door". Returns null for requests to all other paths.</summary>
    public Task? TryAnswerAsync(HttpContext context) => context.Request.Path == "/api/door" ? AnswerAsync(context.Request, context.Response) : null;

    private async Task AnswerAsync(HttpRequest request, HttpResponse response)
    {
        if (!long.TryParse(request.Query["until"], NumberStyles.None, CultureInfo.InvariantCulture, out var end)
            || end < options.Clock.GetUtcNow().ToUnixTimeSeconds())
        {
            response.StatusCode = StatusCodes.Status410Gone;
            return;
        }
        try
        {
            var welcome = Welcome.Create(options.Deployment, _key.Value, FindAddress(request), request.Query["challenge"].ToString());
            await response.Body.WriteAsync(Invitation.Create(options.Deployment, "", request.Query["invitedby"].ToString(), end).Seal(welcome));
        }
        catch (Exception exception)
        {
            options.Log($"/api/door: {exception.Message}");
            throw;
        }
    }

    /// <summary>
    /// The address that the server signs: the one by which the client says it has come, if that is really one of the server's own. A computer with a cable
    /// beside the Wi-Fi, or with a VPN, has several. A false host name helps nobody: who opens an invitation accepts the signature only at that address.
    /// </summary>
    private string? FindAddress(HttpRequest request)
    {
        var (asked, connection) = (request.Host.Value, request.HttpContext.Connection);
        return options.OutsideAddress() is { } outside && new Uri(outside).Authority == asked ? outside
            // A program in front of the server, such as nginx, may pass on requests under another host name than that of the public address.
            : options.PublicAddress is null && IPEndPoint.TryParse(asked ?? "", out var own) && own.Port == connection.LocalPort
                && own.Address.MapToIPv6().Equals(connection.LocalIpAddress?.MapToIPv6()) ? $"http://{own}/api/"
            : networkAddress();
    }

    /// <summary>The server's private key, made when it is first needed. It never leaves the server.</summary>
    private static ECDsa ReadKey(Database database)
    {
        var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        database.Execute($"INSERT OR IGNORE INTO identity (id, key) VALUES (1, {Convert.ToBase64String(key.ExportPkcs8PrivateKey())})");
        key.ImportPkcs8PrivateKey(Convert.FromBase64String(database.First<string>($"SELECT key FROM identity")!), out _);
        return key;
    }
}
