using System.Collections.ObjectModel;
using System.Net;
using System.Net.Sockets;

namespace Worbix.Engine;

/// <summary>Requests to other machines, each with a time limit. Their results arrive on the main thread.</summary>
public static class Web
{
    /// <summary>64 MB, after the answer is unzipped. Without this limit, a small answer could fill the memory.</summary>
    private const int UsualMostBytes = 1 << 26;

    private static readonly TimeSpan UsualLimit = TimeSpan.FromSeconds(30);

    /// <summary>A machine that can be reached accepts a connection long before this. Others may never answer, for example behind a router.</summary>
    private static readonly TimeSpan ConnectLimit = TimeSpan.FromSeconds(8);

    private static readonly HttpClient StraightClient = NewClient(followsRedirects: false);
    private static HttpClient _client = NewClient(followsRedirects: true);

    /// <param name="mostBytes">A longer answer counts as an error.</param>
    /// <param name="isStraight">True follows no redirects. This is for addresses from strangers.</param>
    public static Task<WebAnswer> Get(string address, TimeSpan? limit = null, int mostBytes = UsualMostBytes, bool isStraight = false) =>
        Send(HttpMethod.Get, address, null, [], limit, mostBytes, isStraight ? StraightClient : _client);

    /// <inheritdoc cref="Get"/>
    public static Task<WebAnswer> Post(string address, byte[] body, IEnumerable<KeyValuePair<string, string>> headers, TimeSpan? limit = null) =>
        Send(HttpMethod.Post, address, new ByteArrayContent(body), headers, limit);

    /// <summary>
    /// Later requests open new connections. Called when the computer may be in another network, where the old connections lead nowhere, or to another
    /// machine with the same address.
    /// </summary>
    public static void ForgetConnections() => _client = NewClient(followsRedirects: true);

    /// <param name="followsRedirects">False for addresses from strangers. Such requests are rare, so each opens a connection of its own.</param>
    private static HttpClient NewClient(bool followsRedirects) =>
        new(new SocketsHttpHandler
        {
            AutomaticDecompression = DecompressionMethods.All, AllowAutoRedirect = followsRedirects, Proxy = new Proxies(), ConnectTimeout = ConnectLimit,
            PooledConnectionLifetime = followsRedirects ? Timeout.InfiniteTimeSpan : TimeSpan.Zero,
        })
        {
            Timeout = Timeout.InfiniteTimeSpan,
        };

    private static async Task<WebAnswer> Send(
        HttpMethod method, string address, HttpContent? content, IEnumerable<KeyValuePair<string, string>> headers, TimeSpan? limit,
        int mostBytes = UsualMostBytes, HttpClient? client = null)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps))
        {
            return new WebAnswer(0, [], "This is no complete web address.");
        }

        using var request = new HttpRequestMessage(method, uri) { Content = content };
        foreach (var (name, value) in headers)
        {
            if (!request.Headers.TryAddWithoutValidation(name, value))
            {
                content?.Headers.TryAddWithoutValidation(name, value);
            }
        }

        using var timer = new CancellationTokenSource(limit ?? UsualLimit);
        try
        {
            using var response = await (client ?? _client).SendAsync(request, HttpCompletionOption.ResponseHeadersRead, timer.Token);
            await response.Content.LoadIntoBufferAsync(mostBytes, timer.Token);
            return new WebAnswer((int)response.StatusCode, await response.Content.ReadAsByteArrayAsync(timer.Token), null)
            {
                Date = response.Headers.Date,
                Headers = response.Headers.Concat(response.Content.Headers)
                    .ToDictionary(static header => header.Key, static header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase),
            };
        }
        catch (OperationCanceledException)
        {
            return new WebAnswer(0, [], "No answer came in time.");
        }
        catch (HttpRequestException exception)
        {
            var cause = exception.GetBaseException();
            return new WebAnswer(0, [], cause.Message) { HasNoRoute = cause is SocketException { SocketErrorCode: SocketError.HostUnreachable } };
        }
    }

    /// <summary>The system's proxies, but none for this computer's own addresses: a proxy couldn't reach them.</summary>
    private sealed class Proxies : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => HttpClient.DefaultProxy.Credentials;
            set => HttpClient.DefaultProxy.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}

/// <param name="Status">The HTTP status; 0 when no answer came.</param>
/// <param name="Error">The reason why no answer came. Null if an answer came.</param>
public sealed record WebAnswer(int Status, byte[] Body, string? Error)
{
    /// <summary>True if the system knows no way to the other machine.</summary>
    public bool HasNoRoute { get; init; }

    /// <summary>The time of the other machine's clock. Null when the answer doesn't contain it.</summary>
    public DateTimeOffset? Date { get; init; }

    public IReadOnlyDictionary<string, string> Headers { get; init; } = ReadOnlyDictionary<string, string>.Empty;
}
