using System.Security.Cryptography;

namespace Worbix.Client;

/// <summary>
/// Sends requests to a friend's server, wherever the computer is: people who live elsewhere need another address than those in the friend's home. Before a
/// machine gets the player's requests, it must prove that it is this server, because in another home, the same address belongs to another machine.
/// </summary>
internal sealed class VisitHttpExecutor : HttpExecutor
{
    /// <summary>In seconds. After such a silence, the computer may be in another network, so the server is searched again. Rounds are shorter.</summary>
    private const double LongestSilence = 180;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private readonly EngineRequestHttpExecutor _network = new();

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
        return _search.IsCompleted
            ? _network.Request(url, body, headers)
            : new EngineRequestHttpResponse(SendAfterSearch(DeploymentSettings.Current.Address!, url, body, headers));
    }

    /// <param name="before">The server's address in the request's address. The search may find the server at another one.</param>
    private async Task<WebAnswer> SendAfterSearch(string before, string url, byte[] body, Dictionary<string, string> headers) => await _search
        ? await EngineRequestHttpExecutor.Send(url.Replace(before, DeploymentSettings.Current.Address), body, headers)
        : new WebAnswer(0, [], "The friend's server isn't at any of its addresses.");

    /// <summary>Asks all of the server's addresses at once. The one that answers first becomes the present one.</summary>
    private static async Task<bool> Search()
    {
        if (!ServerChoice.Folder.IsRecognised)
        {
            return true;
        }
        Web.ForgetConnections();
        string[] addresses = [DeploymentSettings.Current.Address!, .. ServerChoice.Folder.Addresses];
        await foreach (var question in Task.WhenEach(addresses.Distinct().Select(FindServer)))
        {
            if (await question is { } address)
            {
                DeploymentSettings.Current.Address = address;
                return true;
            }
        }
        return false;
    }

    /// <summary>
    /// Asks the server at one of its addresses to prove its identity. It may sign another of them: a machine that can answer in its place, and pass
    /// everything on, could do that just as well on the way to the right address.
    /// </summary>
    /// <returns>The address. Null if the server isn't there.</returns>
    private static async Task<string?> FindServer(string address)
    {
        var challenge = RandomNumberGenerator.GetHexString(32);
        var invitation = Invitation.Create(DeploymentSettings.Current, address, "", DateTimeOffset.MaxValue.ToUnixTimeSeconds());
        var answer = await Web.Get(invitation.GetDoor(challenge), Patience, Invitation.MaxLength, isStraight: true);
        return invitation.Open(answer.Body) is { } welcome && welcome.IsSigned(challenge)
            && ServerFolder.NameFor(welcome.Identity) == ServerChoice.Folder.Name ? address : null;
    }
}
