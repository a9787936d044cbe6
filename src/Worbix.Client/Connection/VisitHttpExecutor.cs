namespace Worbix.Client;

/// <summary>
/// Sends requests to a friend's server, wherever the computer is: people who live elsewhere need another address than those in the friend's home.
/// </summary>
internal sealed class VisitHttpExecutor : HttpExecutor
{
    /// <summary>In seconds. After such a silence, the computer may be in another network, so the server is searched again. Rounds are shorter.</summary>
    private const double LongestSilence = 180;

    /// <summary>The last search for the server. Its result tells whether the server was found. The first one begins before there is a request.</summary>
    private Task<bool> _search = Search();
    private double _lastRequest;

    public HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers)
    {
        var now = Host.Current.Clock.Now;
        if (_search.IsCompleted && (!_search.Result || Backend.IsCutOff || now > _lastRequest + LongestSilence))
        {
            _search = Search();
        }
        _lastRequest = now;
        return new EngineRequestHttpResponse(SendAfterSearch(DeploymentSettings.Current.Address!, url, body, headers));
    }

    /// <param name="before">The server's address in the request's address. The search may find the server at another one.</param>
    private async Task<WebAnswer> SendAfterSearch(string before, string url, byte[] body, Dictionary<string, string> headers) => await _search
        ? await EngineRequestHttpExecutor.Send(url.Replace(before, DeploymentSettings.Current.Address), body, headers)
        : new WebAnswer(0, [], "The friend's server isn't at any of its addresses.");

    /// <summary>Asks all of the server's addresses at once. The one that answers first becomes the present one.</summary>
    private static async Task<bool> Search()
    {
        Web.ForgetConnections();
        await foreach (var visit in Task.WhenEach(ServerChoice.Folder.Addresses.Prepend(DeploymentSettings.Current.Address!).Distinct().Select(FindServer)))
        {
            if (await visit is { } address)
            {
                DeploymentSettings.Current.Address = address;
                return true;
            }
        }
        return false;
    }

    /// <returns>The address. Null if the server isn't there.</returns>
    private static async Task<string?> FindServer(string address)
    {
        var server = DeploymentSettings.Current;
        var invitation = Invitation.Create(server, address, "", DateTimeOffset.MaxValue.ToUnixTimeSeconds(), server.Identity!);
        return (await ServerChoice.Knock(invitation)).Welcome is null ? null : address;
    }
}
