using System.Security.Cryptography;

namespace Worbix.Server.Players;

/// <summary>Hashes passwords, so nobody can read them in the server's file. The hash is slow on purpose: guessing passwords takes long.</summary>
internal static class Passwords
{
    private const int Rounds = 210_000;
    private const int Length = 32;

    public static string Hash(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        return $"{Convert.ToHexString(salt)}.{Convert.ToHexString(Derive(password, salt))}";
    }

    public static bool Match(string password, string hash)
    {
        var parts = hash.Split('.');
        return CryptographicOperations.FixedTimeEquals(Convert.FromHexString(parts[1]), Derive(password, Convert.FromHexString(parts[0])));
    }

    private static byte[] Derive(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA512, Length);
}
