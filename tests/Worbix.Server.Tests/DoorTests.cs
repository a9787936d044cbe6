/*
 * Checks how a game makes sure that it talks to the server of its invitation. The test first
 * fetches the welcome as a tunnel would, and takes the server's identity from its public key. Then
 * it checks the welcome's signature and, in direct requests, the key.
 */
using Worbix.Engine;

namespace Worbix.Server.Tests;

public sealed class DoorTests
{
    private const string Tunnel = "https://my.tunnel/api/";

    [Fact]
    public async Task Games_recognise_the_server_by_its_key_and_behind_a_tunnel_by_its_signature()
    {
        var folder = Directory.CreateTempSubdirectory("worbix-door-");
        var deployment = new DeploymentSettings();
        await using (var server = await WorbixServer.StartAsync(new WorbixServerOptions
        {
            DataFolder = folder.FullName, Deployment = deployment, PublicAddress = Tunnel,
        }))
        {
            var link = Invitation.Create(deployment, server.Address, "0123456789abcdef", DateTimeOffset.MaxValue.ToUnixTimeSeconds());
            // The tunnel's program asks from this computer, without TLS, and names the player's.
            using var tunnel = new HttpClient { DefaultRequestHeaders = { { "X-Forwarded-For", "203.0.113.7" } } };
            var welcome = link.Open(await tunnel.GetByteArrayAsync(link.GetDoor("new")))!;
            link = link with { Identity = Welcome.GetIdentity(Convert.FromBase64String(welcome.PublicKey)) };
            // The welcome is valid for the server's public address only. The same bytes, presented
            // under another address, must be rejected.
            Assert.True(welcome.IsFrom(link with { Server = Tunnel }, "new"));
            Assert.False(welcome.IsFrom(link with { Server = "https://other.tunnel/api/" }, "new"));

            Assert.Equal(200, (await Web.Get(link.GetDoor("new"), key: Welcome.Check(link.Identity))).Status);
            // A status of 0 means that no answer was accepted: the server is there, but its key
            // doesn't match.
            Assert.Equal(0, (await Web.Get(link.GetDoor("new"), key: Welcome.Check(new string('0', 32)))).Status);
            // At an "https" address, a tunnel shows a usual certificate, so the server's own isn't enough.
            Assert.Equal(0, (await Web.Get(link.GetDoor("new").Replace("http:", "https:"), key: Welcome.Check(link.Identity))).Status);
        }
        folder.Delete(recursive: true);
    }
}
