/*
 * Checks what the engine asks of the world around it: opening links, reading assets, web requests,
 * sounds and the window's place on a display. The link tests swap in a desktop that only records.
 * The web tests run small servers on the loopback address, which answer on background tasks while
 * the test's thread waits in the host. Failures are expected as plain values, such as false, null,
 * status 0 or clip 0, and not as exceptions.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Worbix.Engine.Tests;

public sealed class ServicesTests : EngineTest
{
    /// <summary>
    /// A null in the second place means that the link is refused and the desktop is never asked.
    /// Accepted links arrive in the normal form of Uri: a space becomes %20, the scheme is in lower
    /// case, and a bare host gets a slash.
    /// </summary>
    [Theory]
    [InlineData("https://example.com/a b?x=1", "https://example.com/a%20b?x=1")]
    [InlineData("HTTP://example.com", "http://example.com/")]
    [InlineData("mailto:help@example.com", "mailto:help@example.com")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("/etc/passwd", null)]
    [InlineData("example.com", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("", null)]
    public void Only_complete_web_and_mail_addresses_reach_the_desktop(string address, string? opened)
    {
        var desktop = new RecordingDesktop();
        App.RunOn(desktop);

        Assert.Equal(opened is not null, App.OpenLink(address));
        Assert.Equal(opened, desktop.Opened);
    }

    /// <summary>
    /// The extension may be left out. The fourth path would lead back to an asset that exists, so
    /// its refusal shows that dots are turned down as such, wherever they lead.
    /// </summary>
    [Theory]
    [InlineData("Server/settings", true)]
    [InlineData("Server/settings.json", true)]
    [InlineData("Server/missing", false)]
    [InlineData("Server/../Server/settings", false)]
    [InlineData("../Worbix.Engine.Tests.runtimeconfig", false)]
    public void Assets_are_found_by_path_and_only_inside_their_folder(string path, bool isFound) =>
        Assert.Equal(isFound, Assets.Text(path) is not null);

    [Fact]
    public void A_web_answer_comes_back_on_the_main_thread_and_faults_are_told()
    {
        // Port 0 lets the system choose a free port. The endpoint holds the real number only after
        // Start, so the address is built after it.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var address = $"http://{server.LocalEndpoint}/";

        // Simulates an office whose proxy can't reach servers on this computer. The request must not use that proxy.
        var usual = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1");
        var (answer, thread) = Host.WaitFor(Ask("HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\ngone"));
        // The default proxy belongs to the whole process, so it is put back before anything else
        // runs.
        HttpClient.DefaultProxy = usual;
        // A 404 is an answer and no fault: status and body come through, and the error stays null.
        Assert.Equal((404, "gone", null), (answer.Status, Encoding.ASCII.GetString(answer.Body), answer.Error));
        Assert.Equal(Environment.CurrentManagedThreadId, thread);

        // The server still listens, so the connection opens, but nobody accepts it or replies.
        // Only the time limit can end this request.
        var silent = Host.WaitFor(Web.Get(address, TimeSpan.FromMilliseconds(50)));
        Assert.Equal((0, "No answer came in time."), (silent.Status, silent.Error));

        // With the listener closed, the port refuses connections. That is a fault of its own,
        // again with status 0 but with an error text.
        server.Stop();
        var refused = Host.WaitFor(Web.Post(address, [1], []));
        Assert.Equal(0, refused.Status);
        Assert.NotNull(refused.Error);

        async Task<(WebAnswer, int)> Ask(string reply)
        {
            var answering = Task.Run(async () =>
            {
                using var client = await server.AcceptTcpClientAsync();
                var stream = client.GetStream();
                // The request is read before the reply goes out. One read is enough, as its
                // content doesn't matter here.
                _ = await stream.ReadAsync(new byte[4096]);
                await stream.WriteAsync(Encoding.ASCII.GetBytes(reply));
            });
            var got = await Web.Get(address);
            await answering;
            // This is the thread on which the code after the awaits goes on. It must be the one
            // that waits in the host, not a pool thread.
            return (got, Environment.CurrentManagedThreadId);
        }
    }

    [Fact]
    public void A_machine_with_a_key_cannot_make_the_game_ask_another_one()
    {
        // The lamp listens but never accepts, so a connection to it would stay pending and be seen
        // at the end.
        using var lamp = new TcpListener(IPAddress.Loopback, 0);
        using var server = new TcpListener(IPAddress.Loopback, 0);
        lamp.Start();
        server.Start();
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        // The certificate says that the lamp knows its issuer.
        var request = new CertificateRequest("CN=Server", key, HashAlgorithmName.SHA256);
        request.CertificateExtensions.Add(new X509AuthorityInformationAccessExtension(null, [$"http://{lamp.LocalEndpoint}/"]));
        // The issuer's name differs from the subject's, so the certificate doesn't pass for
        // self-signed, and whoever builds its chain has a reason to fetch the issuer from the
        // lamp.
        using var issued = request.Create(
            new X500DistinguishedName("CN=Issuer"), X509SignatureGenerator.CreateForECDsa(key), DateTimeOffset.UnixEpoch, DateTimeOffset.MaxValue, [1]);
        // A certificate created from an issuer's name and a signature generator has no private
        // key, and the server needs one for the handshake.
        using var certificate = issued.CopyWithPrivateKey(key);
        // Offline keeps the server side from fetching the issuer itself, which would reach the
        // lamp and spoil the check.
        var context = SslStreamCertificateContext.Create(certificate, null, offline: true);

        var answering = Task.Run(async () =>
        {
            using var client = await server.AcceptTcpClientAsync();
            await using var stream = new SslStream(client.GetStream());
            await stream.AuthenticateAsServerAsync(new SslServerAuthenticationOptions { ServerCertificateContext = context });
            _ = await stream.ReadAsync(new byte[4096]);
            // The second lure is a redirect to the lamp. The client has to return the 302 as it is
            // instead of following it.
            await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 302 Found\r\nLocation: https://{lamp.LocalEndpoint}/\r\nContent-Length: 0\r\n\r\n"));
        });
        Assert.Equal(302, Host.WaitFor(Web.Get($"http://{server.LocalEndpoint}/", key: ("Server", _ => "Server"))).Status);
        Host.WaitFor(answering);
        Assert.False(lamp.Pending());
    }

    [Fact]
    public void A_clip_loads_once_and_one_that_cannot_be_read_is_none()
    {
        var clip = Sounds.Load("Sounds/tickSound1");

        Assert.NotEqual(0, clip);
        Assert.Equal(clip, Sounds.Load("Sounds/tickSound1"));
        Assert.Equal(0, Sounds.Load("Sounds/missing"));
        // This asset exists but holds no sound, so it must give 0 just like a missing one.
        Assert.Equal(0, Sounds.Load("Server/settings"));
        // Nothing is asserted after these calls. They only must not throw, whether the number is a
        // loaded clip, none, or 99.
        Sounds.Play(clip);
        Sounds.Play(0);
        Sounds.Play(99);
    }

    [Theory]
    [InlineData(700, 80, 500, 900, "700,45 500x675")]
    [InlineData(2700, -900, 500, 600, "780,45 500x600")]
    [InlineData(-2000, 900, 1600, 400, "0,320 1280x400")]
    public void A_window_left_on_another_display_comes_back_whole(int x, int y, int width, int height, string expected)
    {
        // The display is 1280 by 720, and the top edge stays at 45 or lower. In the first case, a
        // height of 900 shrinks to 720 - 45 = 675. In the second, x becomes 1280 - 500 = 780. In
        // the third, the width shrinks to 1280 and y becomes 720 - 400 = 320.
        var place = new WindowPlace.Place(x, y, width, height, IsMaximised: false).Within(new SDL.SDL_Rect { w = 1280, h = 720 });

        Assert.Equal(expected, $"{place.X},{place.Y} {place.Width}x{place.Height}");
    }

    /// <summary>
    /// Opens nothing. It keeps the link and reports success, so a null afterwards proves that the
    /// desktop wasn't asked.
    /// </summary>
    private sealed class RecordingDesktop : Desktop
    {
        public string? Opened { get; private set; }

        public override bool Open(Uri link)
        {
            Opened = link.AbsoluteUri;
            return true;
        }
    }
}
