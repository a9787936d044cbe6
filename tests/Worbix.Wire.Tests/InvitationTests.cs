/*
 * Checks how invitation links are parsed and how a server's welcome is tied to the link that led
 * to it. The theories pass links through Invitation.Read and compare the server's name, the friend
 * and the language. The last test signs welcomes with fresh P-256 keys and asks IsFrom whether
 * they match a link. Links share the constant Page, and optional parts for identity, name and
 * language are appended to its fragment.
 */
using System.Security.Cryptography;
using System.Text;

namespace Worbix.Wire.Tests;

public sealed class InvitationTests
{
    private const string Page = "promotions/worbix.html?invitedby=0123456789abcdef&until=1798689272#35c5295935629d97d5f75e65277c3c73";

    /// <summary>
    /// The xn-- row has a letter outside ASCII that looks like an o, and the Punycode form makes it
    /// visible. The null rows put a friendly name in the user info or the query, use a scheme
    /// without a host, or lack the page.
    /// </summary>
    [Theory]
    [InlineData($"worbix:http://192.168.1.20:5080/api/{Page}", "192.168.1.20")]
    [InlineData($"Play with me! My name there is Anna.\nhttps://my.tunnel/api/{Page} ", "my.tunnel")]
    [InlineData($"http://wоrbix.example/api/{Page}", "xn--wrbix-jye.example")]
    [InlineData($"http://friend.example@evil.example/api/{Page}", null)]
    [InlineData($"http://evil.example/?friend.example/api/{Page}", null)]
    [InlineData($"file:///api/{Page}", null)]
    [InlineData("worbix:0123456789abcdef", null)]
    public void A_link_names_the_server_that_it_really_leads_to(string text, string? server) =>
        Assert.Equal(server, Invitation.Read(text) is { } invitation ? Invitation.NameOf(invitation.Server) : null);

    /// <summary>
    /// The name is UTF-8 in hexadecimal: 416e6e61 is Anna. A name that ends in a line feed (0a) or
    /// has an odd number of digits (416) falls back to the host.
    /// </summary>
    [Theory]
    [InlineData("-c385736120f09f9088", "Åsa 🐈")]
    [InlineData("", "192.168.1.20")]
    [InlineData("-416e6e610a", "192.168.1.20")]
    [InlineData("-416", "192.168.1.20")]
    [InlineData("-416e6e61-5", "Anna", 5)]
    [InlineData("0123456789abcdef0123456789abcdef-416e6e61-5", "Anna", 5)]
    public void A_link_names_the_player_who_invites_or_else_their_server(string name, string friend, int? language = null)
    {
        var invitation = Invitation.Read($"http://192.168.1.20:5080/api/{Page}{name}")!;
        Assert.Equal((friend, language), (invitation.Friend, invitation.Language));
        Assert.Equal(invitation, Invitation.Read($"{invitation}"));
        // Some mail programs change the link, and social networks add to it.
        Assert.Equal(invitation, Invitation.Read($"{invitation}".Replace("#", "%23")));
        Assert.Equal(invitation, Invitation.Read($"{invitation}".Replace("#", "&from=A-chat_20#")));
    }

    [Fact]
    public void Nobody_passes_for_a_server_by_handing_on_its_answers()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        using var other = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var link = Invitation.Read($"https://my.tunnel/api/{Page}{Welcome.GetIdentity(key.ExportSubjectPublicKeyInfo())}-416e6e61")!;
        // Upper case and the default port 443 must not matter: this is still the link's server.
        var welcome = Welcome.Create(new DeploymentSettings(), key, "https://My.tunnel:443/api/", "first");

        Assert.True(welcome.IsFrom(link, "first"));
        Assert.False(welcome.IsFrom(link, "second"));
        Assert.False(welcome.IsFrom(link with { Server = "https://other.tunnel/api/" }, "first"));
        Assert.False(Welcome.Create(new DeploymentSettings(), other, link.Server, "first").IsFrom(link, "first"));
        // The right public key is not enough here, because the proof was made with the other
        // private key.
        Assert.False((Welcome.Create(new DeploymentSettings(), other, link.Server, "first") with { PublicKey = welcome.PublicKey }).IsFrom(link, "first"));

        // The text that a server signs in TLS 1.3 begins like this. The rest is a hash, for which a false server can find one that ends in a space.
        var handshake = $"{new string(' ', 64)}TLS 1.3, server CertificateVerify\0{new string('h', 31)}";
        var signed = Convert.FromBase64String(Welcome.Create(new DeploymentSettings(), key, null, handshake).Proof);
        Assert.False(key.VerifyData(Encoding.ASCII.GetBytes($"{handshake} "), signed, HashAlgorithmName.SHA256));
    }
}
