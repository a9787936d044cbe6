using System.Buffers;
using System.IO.Pipelines;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Newtonsoft.Json;
using SQLitePCL;
using Worbix.Server.Players;

namespace Worbix.Server.Hosting;

/// <summary>
/// Reads a request, calls the handler for its path, and sends the answer. Status 200 means that the request was done. Status 500 means that it was
/// refused or has failed, and the answer contains a readable reason. After any other status, clients try again.
/// </summary>
internal sealed class RequestHandler(WorbixServerOptions options, Database database, Keys keys)
{
    private const string Root = "/api/";

    /// <summary>The most disk space that one player's requests can take in a day, in pages of the database. Normal play needs far less.</summary>
    private const long MostPagesOfPlayer = 4096;
    private const long MostPagesOfAddress = 8 * MostPagesOfPlayer;

    /// <summary>The limit for all players on other machines together, because a single machine can have many addresses.</summary>
    private const long MostPagesOfGuests = 64 * MostPagesOfPlayer;

    /// <summary>
    /// How many milliseconds the server works for an address in ten minutes, while all other requests wait. A class that plays behind one address needs
    /// up to 43 seconds on a slow computer.
    /// </summary>
    private const long MostWork = 120_000;

    /// <summary>
    /// How many long requests of an address may arrive at the same time. Each can take 1 MB, and a program could begin many without ending them.
    /// </summary>
    private const long MostArriving = 20;

    private const int LongestLoggedPath = 100;

    private readonly RateLimit<long> _pagesOfPlayers = new(options.Clock, MostPagesOfPlayer, TimeSpan.FromDays(1));
    private readonly RateLimit<IPAddress> _pagesOfAddresses = new(options.Clock, MostPagesOfAddress, TimeSpan.FromDays(1));

    /// <summary>All guests share a single count, whose key is true.</summary>
    private readonly RateLimit<bool> _pagesOfGuests = new(options.Clock, MostPagesOfGuests, TimeSpan.FromDays(1));

    private readonly RateLimit<IPAddress> _work = new(options.Clock, MostWork, TimeSpan.FromMinutes(10));

    /// <summary>Limits requests without a session. The limit is high: starting the game sends several, and friends may share an address.</summary>
    private readonly RateLimit<IPAddress> _strangers = new(options.Clock, 600, TimeSpan.FromHours(1));

    private readonly RateLimit<IPAddress> _arriving = new(options.Clock, MostArriving, TimeSpan.FromDays(1));

    private readonly byte[] _key = Encryption.StringToByteArray(options.Deployment.SharedKey);
    private readonly Dictionary<string, Func<Incoming, byte[]>> _endpoints = [];
    private readonly List<Chore> _chores = [];
    private readonly Lock _longWork = new();
    private long _day;
    private long _lastRequest = options.Clock.EpochTimestamp;

    /// <summary>
    /// Called in a transaction before the first request after more than an hour without requests. Gets the time of the last request before that.
    /// </summary>
    public Action<long>? AfterSilence { get; set; }

    /// <summary>An endpoint that needs no session. Its handler opens its transactions itself.</summary>
    public void MapOpen<T>(Func<T, Response> handler)
        where T : Request =>
        MapOpen<T>((request, _) => handler(request));

    /// <summary>An endpoint that needs no session. Its handler also gets the address from which the request came.</summary>
    public void MapOpen<T>(Func<T, IPAddress, Response> handler)
        where T : Request =>
        _endpoints.Add(GetPath<T>(), incoming =>
        {
            var request = Read<T>(incoming);
            _strangers.Take(incoming.Sender);
            return Encode(incoming, handler(request, incoming.Sender));
        });

    /// <summary>An endpoint for players with a session. Its handler gets the player's id and runs in one transaction.</summary>
    /// <param name="handler">Answers the request.</param>
    /// <param name="prepare">Runs before the transaction. Slow work belongs here, because all other requests wait for the transaction.</param>
    public void Map<T>(Func<long, T, Response> handler, Action<long, T>? prepare = null)
        where T : Request =>
        _endpoints.Add(GetPath<T>(), incoming =>
        {
            var (player, request) = Admit<T>(incoming);
            prepare?.Invoke(player, request);
            return Encode(incoming, database.Transaction(() => Charge(player, incoming.Sender, () => handler(player, request))));
        });

    /// <summary>
    /// An endpoint for players with a session, whose handler does slow work. The handler opens its transactions itself, so that other requests don't
    /// wait for all of it. Only one such handler runs at a time, because each can need much memory. Others are asked to come later.
    /// </summary>
    public void MapLong<T>(Func<long, T, Response> handler)
        where T : Request =>
        _endpoints.Add(GetPath<T>(), incoming =>
        {
            var (player, request) = Admit<T>(incoming);
            if (!_longWork.TryEnter())
            {
                throw new LaterException(StatusCodes.Status429TooManyRequests, "The server does the same for somebody else");
            }
            try
            {
                return Encode(incoming, handler(player, request));
            }
            finally
            {
                _longWork.Exit();
            }
        });

    /// <summary>Adds work that starts with the first request of each day.</summary>
    /// <param name="work">Runs in a transaction.</param>
    /// <param name="delay">How long the work waits. Meanwhile, devices can send the requests that they stored while the server was off.</param>
    public void EachDay(Action work, TimeSpan delay = default) => _chores.Add(new Chore(work, (long)delay.TotalMilliseconds));

    public async Task AnswerAsync(HttpContext context)
    {
        var path = context.Request.Path.Value!;
        var sender = FindSender(context);
        var vector = new byte[16];
        byte[] answer;
        try
        {
            var hasVector = TryReadVector(context.Request, vector);
            var body = await ReadBodyAsync(context.Request.BodyReader, sender);
            if (!hasVector)
            {
                throw Refuse("The request has no vector");
            }
            if (!_endpoints.TryGetValue(path, out var endpoint))
            {
                throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
            }

            EndSilence();
            BeginDay();
            answer = endpoint(new Incoming(path, vector, body, sender));
        }
        catch (Exception exception) when (exception is LaterException or SqliteException
        {
            SqliteErrorCode: raw.SQLITE_FULL or raw.SQLITE_IOERR or raw.SQLITE_READONLY or raw.SQLITE_CANTOPEN,
        })
        {
            Log(context, exception.Message);
            // After such a status, clients keep the request and send it again later.
            context.Response.StatusCode = (exception as LaterException)?.Status ?? StatusCodes.Status507InsufficientStorage;
            return;
        }
        catch (Exception exception)
        {
            // Triggers refuse rows beyond a limit.
            var refusal = exception is SqliteException { SqliteExtendedErrorCode: raw.SQLITE_CONSTRAINT_TRIGGER }
                ? new RefusedException(ServerError.TOO_MANY_ATTEMPTS, exception.Message)
                : exception as RefusedException;

            // For an unexpected exception, only the type is logged, because the message could contain a part of the request, such as a password. The
            // messages of SQLite name tables and columns, but never values.
            Log(context, refusal?.Message ?? (exception as SqliteException)?.Message ?? exception.GetType().Name);
            context.Response.StatusCode = StatusCodes.Status500InternalServerError;
            answer = Tessary.SerializeBody(_key, vector, new ServerErrorResponse
            {
                message = refusal?.Message ?? ServerError.INTERNAL_ERROR,
                description = refusal?.Description,
                key = refusal?.Key,
            });
        }

        context.Response.ContentLength = answer.Length;
        await context.Response.Body.WriteAsync(answer);
    }

    private void Log(HttpContext context, string message) =>
        options.Log($"{InputLimits.Cut(context.Request.Path.ToUriComponent(), LongestLoggedPath)}: {message}");

    /// <summary>Does the work, and counts how long it takes and how much it adds to the file.</summary>
    private Response Charge(long player, IPAddress address, Func<Response> work)
    {
        if (!_work.TryTake(address))
        {
            throw new LaterException(StatusCodes.Status429TooManyRequests, "The server has worked too long for the sender");
        }
        var start = options.Clock.GetTimestamp();
        try
        {
            var response = work();
            var growth = database.Growth;
            return _pagesOfPlayers.TryTake(player, growth) && _pagesOfAddresses.TryTake(address, growth)
                && (IPAddress.IsLoopback(address) || _pagesOfGuests.TryTake(true, growth))
                    ? response
                    : throw new LaterException(StatusCodes.Status507InsufficientStorage, "The sender has used up a day's disk space");
        }
        finally
        {
            _work.Add(address, (long)options.Clock.GetElapsedTime(start).TotalMilliseconds);
        }
    }

    /// <summary>A machine can have all IPv6 addresses that begin with the same 8 bytes. So only these bytes count.</summary>
    internal static IPAddress FindSender(HttpContext context)
    {
        var address = context.Connection.RemoteIpAddress ?? IPAddress.None;
        return address.IsIPv4MappedToIPv6 ? address.MapToIPv4()
            : address.AddressFamily != AddressFamily.InterNetworkV6 || IPAddress.IsLoopback(address) ? address
            : new IPAddress([.. address.GetAddressBytes()[..8], .. new byte[8]]);
    }

    private static string GetPath<T>() => Root + APIAttribute.GetAttributeFromRequestType(typeof(T)).uri;

    private static bool TryReadVector(HttpRequest request, byte[] vector)
    {
        string? text = request.Headers["payload-session"];
        return text?.Length == 2 * vector.Length && Convert.FromHexString(text, vector, out _, out _) == OperationStatus.Done;
    }

    /// <summary>
    /// Reads every request's body to its end, even if the request is too long and will be refused. Without that, the connection would break while the
    /// client still sends, and the client would send the same request again.
    /// </summary>
    private async Task<byte[]> ReadBodyAsync(PipeReader reader, IPAddress sender)
    {
        var isLong = false;
        try
        {
            for (var tooLong = false; ;)
            {
                var read = await reader.ReadAsync();
                var part = read.Buffer;
                if (!isLong && part.Length > Tessary.MaxShortRequestLength && !(isLong = _arriving.TryTake(sender)))
                {
                    throw new LaterException(StatusCodes.Status429TooManyRequests, "Too many long requests of the sender arrive at the same time");
                }
                tooLong |= part.Length > Tessary.MaxRequestLength;
                if (!read.IsCompleted)
                {
                    reader.AdvanceTo(tooLong ? part.End : part.Start, part.End);
                    continue;
                }

                var body = tooLong ? null : part.ToArray();
                reader.AdvanceTo(part.End);
                return body ?? throw Refuse("The request is too long");
            }
        }
        finally
        {
            if (isLong)
            {
                _arriving.TryTake(sender, -1);
            }
        }
    }

    /// <summary>Reads the request and finds its player. Without a valid session, the request is refused.</summary>
    private (long Player, T Request) Admit<T>(Incoming incoming)
        where T : Request
    {
        var request = Read<T>(incoming);
        return (database.Transaction(() => FindPlayer(request)), request);
    }

    private long FindPlayer(Request request) => keys.FindPlayer(request.session) is { } player && player == request.userId
        ? player
        : throw new RefusedException(
            database.First<long?>($"SELECT id FROM accounts WHERE id = {request.userId}") is null ? ServerError.USER_NOT_FOUND : ServerError.WRONG_USER,
            key: ServerError.SESSION_ENDED);

    private void EndSilence() => database.Transaction(() =>
    {
        var now = options.Clock.EpochTimestamp;
        if (now > _lastRequest + Clocks.Hour)
        {
            AfterSilence?.Invoke(_lastRequest);
        }
        _lastRequest = now;
    });

    private void BeginDay()
    {
        var now = options.Clock.EpochTimestamp;
        List<Chore> due;
        lock (_chores)
        {
            if (_day != now / Clocks.Day)
            {
                _day = now / Clocks.Day;
                _chores.ForEach(chore => chore.Time = now + chore.Delay);
            }
            due = _chores.FindAll(chore => chore.Time <= now);
            due.ForEach(static chore => chore.Time = long.MaxValue);
        }
        foreach (var chore in due)
        {
            try
            {
                database.Transaction(chore.Work);
            }
            catch (Exception exception)
            {
                options.Log($"The work of the day: {exception.Message}");
            }
        }
    }

    private T Read<T>(Incoming incoming)
        where T : Request
    {
        var request = Decode<T>(incoming);
        if (request?.ticket is null || !CryptographicOperations.FixedTimeEquals(
                MemoryMarshal.AsBytes(request.ticket.AsSpan()),
                MemoryMarshal.AsBytes(
                    options.Deployment.CreateTicket(incoming.Path, request.version, request.session, request.timestamp).AsSpan())))
        {
            throw Refuse("The request has a wrong ticket");
        }

        // Older requests are refused, because DoneRequests has forgotten them. Otherwise, somebody could record a request and repeat it later.
        return long.TryParse(request.timestamp, out var signed) && signed >= options.Clock.EpochTimestamp - DoneRequests.Memory
            ? request
            : throw new RefusedException(
                ServerError.INTERNAL_ERROR, "The request was signed too long ago, or by a clock that is wrong", ServerError.WRONG_CLOCK);
    }

    private T? Decode<T>(Incoming incoming)
    {
        try
        {
            return Tessary.DeserializeRequest<T>(
                _key, incoming.Vector, incoming.Body, APIAttribute.GetAttributeFromRequestType(typeof(T)).isLong);
        }
        catch (JsonException exception)
        {
            throw Refuse($"The request can't be read: {exception.Message}");
        }
        catch (Exception)
        {
            // The answer doesn't name the cause. The cause would help an attacker to forge requests without the key.
            throw Refuse("The request can't be decoded");
        }
    }

    private byte[] Encode(Incoming incoming, Response response)
    {
        if (string.IsNullOrEmpty(response.status))
        {
            response.status = "OK";
        }
        return Tessary.SerializeBody(_key, incoming.Vector, response);
    }

    private static RefusedException Refuse(string description) => new(ServerError.INTERNAL_ERROR, description);

    private sealed record Chore(Action Work, long Delay)
    {
        /// <summary>The time at which the work is due. After the work is done, this is the largest possible number.</summary>
        public long Time { get; set; } = long.MaxValue;
    }

    private sealed record Incoming(string Path, byte[] Vector, byte[] Body, IPAddress Sender);

    /// <summary>The request can be done later. Until then, the client keeps it.</summary>
    private sealed class LaterException(int status, string message) : Exception(message)
    {
        public int Status { get; } = status;
    }
}
