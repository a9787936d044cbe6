namespace Worbix.Server.Tests;

public sealed class DoorTests
{
    private const string AtHome = "http://192.168.1.20:5080/api/";
    private const string Elsewhere = "http://203.0.113.10:21234/api/";

    [Fact]
    public async Task The_server_proves_itself_at_both_of_its_addresses_but_not_for_a_machine_that_passes_its_answers_on()
    {
        var folder = Directory.CreateTempSubdirectory("worbix-door-");
        var deployment = new DeploymentSettings();
        await using (var server = await WorbixServer.StartAsync(new WorbixServerOptions
        {
            DataFolder = folder.FullName, Deployment = deployment, PublicAddress = AtHome, OutsideAddress = static () => Elsewhere,
        }))
        {
            using var client = new HttpClient();
            foreach (var (address, isProven) in new[] { (AtHome, true), (Elsewhere, true), ("http://203.0.113.66:21234/api/", false) })
            {
                var invitation = Invitation.Create(deployment, address, "0123456789abcdef", DateTimeOffset.MaxValue.ToUnixTimeSeconds());
                using var request = new HttpRequestMessage(HttpMethod.Get, invitation.GetDoor("new").Replace(address, server.Address));
                request.Headers.Host = new Uri(address).Authority;
                using var answer = await client.SendAsync(request);
                Assert.Equal(isProven, invitation.Open(await answer.Content.ReadAsByteArrayAsync())!.IsProven(address, "new"));
            }
        }
        folder.Delete(recursive: true);
    }
}
