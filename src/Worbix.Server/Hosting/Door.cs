using System.Globalization;
using Microsoft.AspNetCore.Http;

namespace Worbix.Server.Hosting;

/// <summary>Sends invited clients the keys for their requests, encrypted so that only clients with the invitation's link can read them.</summary>
internal sealed class Door(WorbixServerOptions options, Identity identity)
{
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
            var welcome = Welcome.Create(options.Deployment, identity.Key, options.PublicAddress, request.Query["challenge"].ToString());
            await response.Body.WriteAsync(Invitation.Create(options.Deployment, "", request.Query["invitedby"].ToString(), end).Seal(welcome));
        }
        catch (Exception exception)
        {
            options.Log($"/api/door: {exception.Message}");
            throw;
        }
    }
}
