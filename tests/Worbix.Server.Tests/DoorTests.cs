namespace Worbix.Server.Tests;

public sealed class DoorTests
{
    private const string AtHome = "http://192.168.1.20:5080/api/";
    private const string Elsewhere = "http://203.0.113.10:21234/api/";
    private const string Stranger = "http://203.0.113.66:21234/api/";
    private const string Reached = "http://127.0.0.1:0/api/";

    /// <param name="asked">The address that the client uses.</param>
    /// <param name="host">The address that its request names. Port 0 stands for the port on which the server listens.</param>
    /// <param name="publicAddress">The address in the server's settings.</param>
    /// <param name="isProven">Whether the client recognises the server.</param>
    [Theory]
    [InlineData(AtHome, AtHome, AtHome, true)]
    [InlineData(Elsewhere, Elsewhere, AtHome, true)]
    // A computer can have more addresses than the server knows.
    [InlineData(Reached, Reached, null, true)]
    // A program in front of the server names the server's own address.
    [InlineData(AtHome, Reached, AtHome, true)]
    // Other machines, and other programs on the same computer, pass the server's answers on.
    [InlineData(Stranger, Stranger, AtHome, false)]
    [InlineData(Stranger, Reached, null, false)]
    [InlineData("http://127.0.0.1:9/api/", "http://127.0.0.1:9/api/", null, false)]
    public async Task The_server_proves_itself_at_all_of_its_addresses_but_not_for_somebody_who_passes_its_answers_on(
        string asked, string host, string? publicAddress, bool isProven)
    {
        var folder = Directory.CreateTempSubdirectory("worbix-door-");
        var deployment = new DeploymentSettings();
        await using (var server = await WorbixServer.StartAsync(new WorbixServerOptions
        {
            DataFolder = folder.FullName, Deployment = deployment, PublicAddress = publicAddress, OutsideAddress = static () => Elsewhere,
        }))
        {
            (asked, host) = (asked.Replace(Reached, server.Address), host.Replace(Reached, server.Address));
            var invitation = Invitation.Create(deployment, asked, "0123456789abcdef", DateTimeOffset.MaxValue.ToUnixTimeSeconds());
            using var client = new HttpClient();
            using var request = new HttpRequestMessage(HttpMethod.Get, invitation.GetDoor("new").Replace(asked, server.Address));
            request.Headers.Host = new Uri(host).Authority;
            using var answer = await client.SendAsync(request);
            Assert.Equal(isProven, invitation.Open(await answer.Content.ReadAsByteArrayAsync())!.IsProven(asked, "new"));
        }
        folder.Delete(recursive: true);
    }
}
