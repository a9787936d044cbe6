using System.Security.Cryptography;
using System.Text;

namespace Worbix.Wire;

/// <summary>The data that a server sends to new clients.</summary>
/// <param name="Settings">The settings on which client and server must agree.</param>
/// <param name="Identity">The server's public key. Clients recognise the server by it, even at another address.</param>
/// <param name="Address">The address at which clients can reach the server. Null when the server doesn't know its address.</param>
/// <param name="Proof">
/// The server's signature of its address. If another machine forwards the server's answers, the client notices that the signed address isn't the
/// address of that machine.
/// </param>
public sealed record Welcome(DeploymentSettings Settings, string Identity, string? Address, string Proof)
{
    /// <param name="settings">The settings on which client and server must agree.</param>
    /// <param name="key">The server's private key.</param>
    /// <param name="address">The address at which clients can reach the server.</param>
    /// <param name="challenge">A new random text from the client. It shows that the answer isn't a copy of an older one.</param>
    public static Welcome Create(DeploymentSettings settings, ECDsa key, string? address, string challenge) => new(
        settings, Convert.ToBase64String(key.ExportSubjectPublicKeyInfo()), address,
        Convert.ToBase64String(key.SignData(Sign(address, challenge), HashAlgorithmName.SHA256)));

    /// <summary>Whether the server at this address has signed the challenge itself. If not, another machine may have passed the answer on.</summary>
    public bool IsProven(string address, string challenge) =>
        Uri.TryCreate(Address, UriKind.Absolute, out var own) && own == new Uri(address) && IsSigned(challenge);

    /// <summary>Whether the server with this <see cref="Identity"/> has signed the challenge.</summary>
    public bool IsSigned(string challenge)
    {
        try
        {
            using var key = ECDsa.Create();
            key.ImportSubjectPublicKeyInfo(Convert.FromBase64String(Identity), out _);
            return key.VerifyData(Sign(Address, challenge), Convert.FromBase64String(Proof), HashAlgorithmName.SHA256);
        }
        catch (Exception exception) when (exception is CryptographicException or FormatException)
        {
            return false;
        }
    }

    private static byte[] Sign(string? address, string challenge) => Encoding.UTF8.GetBytes($"{challenge} {address}");
}
