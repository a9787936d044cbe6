using System.Security.Cryptography;
using System.Text;

namespace Worbix.Wire;

/// <summary>The data that a server sends to new clients.</summary>
/// <param name="Settings">The settings on which client and server must agree.</param>
/// <param name="PublicKey">Clients recognise the server by this key, even at another address.</param>
/// <param name="Proof">The server's signature of its address, for clients who come through a tunnel.</param>
public sealed record Welcome(DeploymentSettings Settings, string PublicKey, string Proof)
{
    /// <param name="settings">The settings on which client and server must agree.</param>
    /// <param name="key">The server's private key.</param>
    /// <param name="address">The address of the tunnel that leads to the server. Null if there is none.</param>
    /// <param name="challenge">A new random text from the client. It shows that the answer isn't a copy of an older one.</param>
    public static Welcome Create(DeploymentSettings settings, ECDsa key, string? address, string challenge) => new(
        settings, Convert.ToBase64String(key.ExportSubjectPublicKeyInfo()),
        Convert.ToBase64String(key.SignData(Sign(address, challenge), HashAlgorithmName.SHA256)));

    /// <summary>The text by which clients recognise a server: the first half of the SHA-256 of its public key, in hexadecimal digits.</summary>
    public static string GetIdentity(byte[] publicKey) => Convert.ToHexStringLower(SHA256.HashData(publicKey).AsSpan(0, 16));

    /// <summary>How requests recognise a friend's server. Null for the player's own, which has no identity.</summary>
    public static (string Identity, Func<byte[], string> Identify)? Check(string? identity) => identity is null ? null : (identity, GetIdentity);

    /// <summary>
    /// Whether this comes from the server that the invitation means. At an "http" address, the client has spoken TLS with the owner of the key. At an "https"
    /// address, there is a tunnel with a certificate of its own. So the server must have signed that address, or another machine may have passed the answer on.
    /// </summary>
    public bool IsFrom(Invitation invitation, string challenge)
    {
        try
        {
            var publicKey = Convert.FromBase64String(PublicKey);
            return GetIdentity(publicKey) == invitation.Identity
                && (new Uri(invitation.Server).Scheme == Uri.UriSchemeHttp || IsSigned(publicKey, invitation.Server, challenge));
        }
        catch (Exception exception) when (exception is CryptographicException or FormatException)
        {
            return false;
        }
    }

    private bool IsSigned(byte[] publicKey, string address, string challenge)
    {
        using var key = ECDsa.Create();
        key.ImportSubjectPublicKeyInfo(publicKey, out _);
        return key.VerifyData(Sign(address, challenge), Convert.FromBase64String(Proof), HashAlgorithmName.SHA256);
    }

    /// <summary>
    /// The text that the server signs. TLS signs with the same key, and anybody can choose the challenge. So the text begins as no text of TLS does. Otherwise,
    /// a false server could get its own TLS connection signed here, and pass for this one.
    /// </summary>
    private static byte[] Sign(string? address, string challenge) =>
        Encoding.UTF8.GetBytes($"Worbix {challenge} {(address is null ? "" : new Uri(address).AbsoluteUri)}");
}
