using System.Net.Security;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Https;

namespace Worbix.Server.Hosting;

/// <summary>Lets the server's port take both TLS, which the games of friends speak, and plain HTTP, which browsers and this computer speak.</summary>
internal static class OnePort
{
    /// <summary>The first byte of each TLS connection. No HTTP request begins with it.</summary>
    private const byte Handshake = 0x16;

    public static void TakeBoth(ListenOptions port, Func<SslStreamCertificateContext> certificate)
    {
        ConnectionDelegate plain = null!;
        port.Use(tls => async connection =>
        {
            using var patience = new CancellationTokenSource(port.KestrelServerOptions.Limits.KeepAliveTimeout);
            var input = connection.Transport.Input;
            var beginning = (await input.ReadAsync(patience.Token)).Buffer;
            var isTls = beginning.FirstSpan is [Handshake, ..];
            input.AdvanceTo(beginning.Start);
            await (isTls ? tls : plain)(connection);
        });
        port.UseHttps(new TlsHandshakeCallbackOptions
        {
            OnConnection = _ => new(new SslServerAuthenticationOptions { ServerCertificateContext = certificate() }),
        });
        // Plain connections go on here, past TLS.
        port.Use(http => plain = http);
    }
}
