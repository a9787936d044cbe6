using System.Net;
using Worbix.Wire;

namespace Worbix.Trial;

/// <summary>Signs, encrypts and sends requests like the game, but without the rest of the game.</summary>
/// <param name="deployment">The keys that the client shares with its server.</param>
/// <param name="findServer">Returns the server's address, which may change with each start of the server.</param>
/// <param name="deviceId">The id of this installation. Each installation has a different id.</param>
public class BareClient(DeploymentSettings deployment, Func<string> findServer, string deviceId)
{
    private static readonly HttpClient Http = new();

    public byte[] Key { get; } = Encryption.StringToByteArray(deployment.SharedKey);

    /// <summary>The player who sends the requests.</summary>
    public SessionUser? User { get; set; }

    /// <summary>The address of another machine, from which a tunnel program seems to pass on the requests. Null for this machine.</summary>
    public string? Sender { get; init; }

    /// <param name="request">The request to send.</param>
    /// <param name="time">The time of the request on the device's clock. Null for now.</param>
    public async Task<T> SendAsync<T>(Request<T> request, long? time = null)
        where T : Response =>
        await TrySendAsync(request, time) is { Answer: { } answer } ? answer : throw new InvalidOperationException($"{request.GetType().Name} was refused");

    /// <summary>Sends a request that the server must refuse.</summary>
    public async Task<ServerError> SendRefusedAsync<T>(Request<T> request, long? time = null)
        where T : Response =>
        (await TrySendAsync(request, time)).Error ?? throw new InvalidOperationException($"{request.GetType().Name} wasn't refused");

    public virtual async Task<(T? Answer, ServerError? Error)> TrySendAsync<T>(Request<T> request, long? time = null)
        where T : Response
    {
        var vector = Encryption.SecuredRandom(16);
        var (status, body) = await PostAsync(request.GetAttribute().uri, vector, Encode(request, vector, time));
        return status == HttpStatusCode.OK
            ? (Tessary.DeserializeResponse<T>(Key, vector, body), null)
            : (null, Tessary.DeserializeErrorResponse(Key, vector, body));
    }

    /// <summary>Signs a request in the name of the user, and encrypts it.</summary>
    public byte[] Encode(Request request, byte[] vector, long? time = null)
    {
        (request.userId, request.session, request.deviceId) = (User?.userId ?? 0, User?.session, deviceId);
        request.timestamp = $"{time ?? Utils.GetEpochTimestamp()}";
        request.ticket = deployment.CreateTicket(request.GetAttribute().uri, request.version, request.session, request.timestamp);
        return Tessary.SerializeBody(Key, vector, request);
    }

    public virtual async Task<(HttpStatusCode Status, byte[] Body)> PostAsync(string path, byte[] vector, byte[] body)
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, findServer() + path) { Content = new ByteArrayContent(body) };
        message.Headers.Add("payload-session", Encryption.ByteArrayToHexString(vector));
        if (Sender != null)
        {
            message.Headers.Add("X-Forwarded-For", Sender);
        }
        using var response = await Http.SendAsync(message);
        return (response.StatusCode, await response.Content.ReadAsByteArrayAsync());
    }
}
