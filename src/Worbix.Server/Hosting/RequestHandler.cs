using System.Buffers;
using System.IO.Pipelines;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;
using Worbix.Server.Players;
using Worbix.Server.Storage;
using Worbix.Wire;

namespace Worbix.Server.Hosting;

/// <summary>
/// Reads a request, lets the handler of its path answer it, and sends the answer. Status 200 means done and 500 means refused or failed,
/// with a readable reason. Clients take any other status for a broken server and drop what they wanted to say.
/// </summary>
internal sealed class RequestHandler(DeploymentSettings deployment, Database database, Keys keys, Action<string> log)
{
    private const string Root = "/api/";

    private readonly byte[] _key = Encryption.StringToByteArray(deployment.SharedKey);
    private readonly Dictionary<string, Func<string, byte[], byte[], Response>> _endpoints = [];

    /// <summary>An endpoint for whoever has a client. Its handler takes its transactions itself.</summary>
    public void MapOpen<T>(Func<T, Response> handler)
        where T : Request =>
        _endpoints.Add(GetPath<T>(), (path, vector, body) => handler(Read<T>(path, vector, body)));

    /// <summary>An endpoint for players with a session. Its handler gets the player's id and runs in one transaction.</summary>
    /// <param name="handler">What answers.</param>
    /// <param name="prepare">What takes too long for a transaction, since all others wait for it.</param>
    public void Map<T>(Func<long, T, Response> handler, Action<T>? prepare = null)
        where T : Request =>
        _endpoints.Add(GetPath<T>(), (path, vector, body) =>
        {
            var request = Read<T>(path, vector, body);
            prepare?.Invoke(request);
            return database.Transaction(() =>
                keys.FindPlayer(request.session) is { } player && player == request.userId
                    ? handler(player, request)
                    : throw new RefusedException(ServerError.WRONG_USER));
        });

    public async Task AnswerAsync(HttpContext context)
    {
        var path = context.Request.Path.Value!;
        var vector = new byte[16];
        byte[] answer;
        try
        {
            var hasVector = TryReadVector(context.Request, vector);
            var body = await ReadBodyAsync(context.Request.BodyReader);
            if (!hasVector)
            {
                throw new RefusedException(ServerError.INTERNAL_ERROR, "The request has no vector");
            }
            if (!_endpoints.TryGetValue(path, out var endpoint))
            {
                throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
            }

            var response = endpoint(path, vector, body);
            if (string.IsNullOrEmpty(response.status))
            {
                response.status = "OK";
            }
            answer = Tessary.SerializeBody(_key, vector, response);
        }
        catch (Exception exception)
        {
            var refusal = exception as RefusedException;

            // The message of any other exception may quote the request, and with it a password.
            log($"{context.Request.Path.ToUriComponent()}: {refusal?.Message ?? exception.GetType().Name}");
            context.Response.StatusCode = StatusCodes.Status500InternalServerError;
            answer = Tessary.SerializeBody(_key, vector, new ServerErrorResponse
            {
                message = refusal?.Message ?? ServerError.INTERNAL_ERROR,
                description = refusal?.Description,
            });
        }

        context.Response.ContentLength = answer.Length;
        await context.Response.Body.WriteAsync(answer);
    }

    private static string GetPath<T>() => Root + APIAttribute.GetAttributeFromRequestType(typeof(T)).uri;

    private static bool TryReadVector(HttpRequest request, byte[] vector)
    {
        string? text = request.Headers["payload-session"];
        return text?.Length == 2 * vector.Length && Convert.FromHexString(text, vector, out _, out _) == OperationStatus.Done;
    }

    /// <summary>
    /// Reads too long a body to its end before it is refused: a client that is cut off while it sends takes the server for unreachable,
    /// and tries again.
    /// </summary>
    private static async Task<byte[]> ReadBodyAsync(PipeReader reader)
    {
        for (var tooLong = false; ;)
        {
            var read = await reader.ReadAsync();
            var part = read.Buffer;
            tooLong |= part.Length > Tessary.MaxRequestLength;
            if (!read.IsCompleted)
            {
                reader.AdvanceTo(tooLong ? part.End : part.Start, part.End);
                continue;
            }

            var body = tooLong ? null : part.ToArray();
            reader.AdvanceTo(part.End);
            return body ?? throw new RefusedException(ServerError.INTERNAL_ERROR, "The request is too long");
        }
    }

    private T Read<T>(string path, byte[] vector, byte[] body)
        where T : Request
    {
        var request = Tessary.DeserializeRequest<T>(_key, vector, body);
        if (request?.ticket is null || !CryptographicOperations.FixedTimeEquals(
                MemoryMarshal.AsBytes(request.ticket.AsSpan()),
                MemoryMarshal.AsBytes(deployment.CreateTicket(path, request.version, request.session, request.timestamp).AsSpan())))
        {
            throw new RefusedException(ServerError.INTERNAL_ERROR, "The request has a wrong ticket");
        }
        return request;
    }
}
