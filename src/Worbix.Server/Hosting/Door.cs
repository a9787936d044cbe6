using System.Globalization;
using Microsoft.AspNetCore.Http;

namespace Worbix.Server.Hosting;

/// <summary>Tells new clients what they must know to talk to the server. Only who has an invitation's link can read it.</summary>
internal sealed class Door(DeploymentSettings deployment, TimeProvider clock)
{
    /// <summary>Null when something else is asked.</summary>
    public Task? TryAnswerAsync(HttpContext context)
    {
        var (request, response) = (context.Request, context.Response);
        if (request.Path != "/api/door")
        {
            return null;
        }
        if (!long.TryParse(request.Query["until"], NumberStyles.None, CultureInfo.InvariantCulture, out var end) || end < clock.GetUtcNow().ToUnixTimeSeconds())
        {
            response.StatusCode = StatusCodes.Status410Gone;
            return Task.CompletedTask;
        }
        return response.Body.WriteAsync(Invitation.Create(deployment, "", request.Query["invitedby"].ToString(), end).Seal(deployment)).AsTask();
    }
}
