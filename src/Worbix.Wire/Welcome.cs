using System.Security.Cryptography;
using System.Text;

namespace Worbix.Wire;

/// <summary>What a server tells new clients.</summary>
/// <param name="Settings">What both must agree on.</param>
/// <param name="Identity">The server's public key. Clients know it again by this when it has got another address.</param>
/// <param name="Address">Where the server says that clients reach it; null when it doesn't know.</param>
/// <param name="Proof">The server's signature under that address. Whoever only passes its answers on has another one.</param>
public sealed record Welcome(DeploymentSettings Settings, string Identity, string? Address, string Proof)
{
    /// <param name="settings">What both must agree on.</param>
    /// <param name="key">The server's own.</param>
    /// <param name="address">Where clients reach it.</param>
    /// <param name="challenge">From the client, so that no older answer will do.</param>
    public static Welcome Create(DeploymentSettings settings, ECDsa key, string? address, string challenge) => new(
        settings, Convert.ToBase64String(key.ExportSubjectPublicKeyInfo()), address,
        Convert.ToBase64String(key.SignData(Sign(address, challenge), HashAlgorithmName.SHA256)));

    /// <summary>Whether the server that owns the key has been asked, at its own address.</summary>
    public bool IsProven(string address, string challenge)
    {
        try
        {
            using var key = ECDsa.Create();
            key.ImportSubjectPublicKeyInfo(Convert.FromBase64String(Identity), out _);
            return Uri.TryCreate(Address, UriKind.Absolute, out var own) && own == new Uri(address) && key.VerifyData(Sign(address, challenge), Convert.FromBase64String(Proof), HashAlgorithmName.SHA256);
        }
        catch (Exception exception) when (exception is CryptographicException or FormatException)
        {
            return false;
        }
    }

    private static byte[] Sign(string? address, string challenge) => Encoding.UTF8.GetBytes($"{challenge} {address}");
}
