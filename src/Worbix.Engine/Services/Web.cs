using System.Collections.Concurrent;
using System.Collections.ObjectModel;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using KeyCheck = (string Identity, System.Func<byte[], string> Identify);

namespace Worbix.Engine;

/// <summary>Requests to other machines, each with a time limit. Their results arrive on the main thread.</summary>
public static class Web
{
    /// <summary>64 MB, after the answer is unzipped. Without this limit, a small answer could fill the memory.</summary>
    private const int UsualMostBytes = 1 << 26;

    private static readonly TimeSpan UsualLimit = TimeSpan.FromSeconds(30);

    /// <summary>A machine that can be reached accepts a connection long before this. Others may never answer, for example behind a router.</summary>
    private static readonly TimeSpan ConnectLimit = TimeSpan.FromSeconds(8);

    private static readonly HttpClient OpenClient = NewClient(new SocketsHttpHandler());

    /// <summary>
    /// A client for each machine that is recognised by its key. So no machine gets a request through another one's connection. The client without a check is
    /// for machines with usual certificates.
    /// </summary>
    private static readonly ConcurrentDictionary<KeyCheck, HttpClient> GuardedClients = [];

    /// <param name="mostBytes">A longer answer counts as an error.</param>
    /// <param name="key">
    /// For addresses from other people: the text that stands for the other machine's public key, and the function that makes such texts. At an "http" address,
    /// the game then speaks TLS, and only the machine with this key gets the request. Redirects aren't followed: they could lead to any machine in the player's
    /// home.
    /// </param>
    public static Task<WebAnswer> Get(string address, TimeSpan? limit = null, int mostBytes = UsualMostBytes, KeyCheck? key = null) =>
        Send(HttpMethod.Get, address, null, [], limit, mostBytes, key);

    /// <inheritdoc cref="Get"/>
    public static Task<WebAnswer> Post(
        string address, byte[] body, IEnumerable<KeyValuePair<string, string>> headers, TimeSpan? limit = null, KeyCheck? key = null) =>
        Send(HttpMethod.Post, address, new ByteArrayContent(body), headers, limit, UsualMostBytes, key);

    /// <summary>
    /// Later requests to machines with a key open new connections. Called when the computer may be in another network, where the old connections lead nowhere.
    /// </summary>
    public static void ForgetConnections() => GuardedClients.Clear();

    private static HttpClient NewClient(SocketsHttpHandler handler)
    {
        (handler.AutomaticDecompression, handler.Proxy, handler.ConnectTimeout) = (DecompressionMethods.All, new Proxies(), ConnectLimit);
        return new HttpClient(handler) { Timeout = Timeout.InfiniteTimeSpan };
    }

    private static HttpClient NewClient(KeyCheck key)
    {
        var handler = new SocketsHttpHandler { AllowAutoRedirect = false };
        var hasOwnKey = key != default;
        // A certificate can name a web address, and .NET would ask there for its issuer. Like a redirect, this could lead to any machine in the player's home.
        // But Windows also gets the roots of usual certificates by such downloads.
        handler.SslOptions.CertificateChainPolicy = new X509ChainPolicy
        {
            DisableCertificateDownloads = hasOwnKey || !OperatingSystem.IsWindows(), RevocationMode = X509RevocationMode.NoCheck,
        };
        if (hasOwnKey)
        {
            handler.SslOptions.RemoteCertificateValidationCallback = (_, certificate, _, _) => certificate is X509Certificate2 { PublicKey: var own }
                && key.Identify(own.ExportSubjectPublicKeyInfo()) == key.Identity;
        }
        return NewClient(handler);
    }

    private static async Task<WebAnswer> Send(
        HttpMethod method, string address, HttpContent? content, IEnumerable<KeyValuePair<string, string>> headers, TimeSpan? limit,
        int mostBytes, KeyCheck? key)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps))
        {
            return new WebAnswer(0, [], "This is no complete web address.");
        }

        var client = OpenClient;
        if (key is { } check)
        {
            client = GuardedClients.GetOrAdd(uri.Scheme == Uri.UriSchemeHttp ? check : default, NewClient);
            uri = new UriBuilder(uri) { Scheme = Uri.UriSchemeHttps, Port = uri.Port }.Uri;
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
            using var response = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, timer.Token);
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
        catch (Exception exception)
        {
            // An answer that can't be read, such as one that can't be unzipped, counts as none.
            var cause = exception.GetBaseException();
            return new WebAnswer(0, [], cause.Message) { HasNoRoute = cause is SocketException { SocketErrorCode: SocketError.HostUnreachable } };
        }
    }

    /// <summary>The system's proxies, but none for this computer and for others in the same home: a proxy couldn't reach them.</summary>
    private sealed class Proxies : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => HttpClient.DefaultProxy.Credentials;
            set => HttpClient.DefaultProxy.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || IsAtHome(host) || HttpClient.DefaultProxy.IsBypassed(host);

        private static bool IsAtHome(Uri host) => IPAddress.TryParse(host.Host, out var address)
            && address.GetAddressBytes() is [10, _, _, _] or [172, >= 16 and < 32, _, _] or [192, 168, _, _];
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
