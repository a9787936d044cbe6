using System.Security.Cryptography;
using System.Text;

namespace Worbix.Wire;

/// <summary>
/// Accounts of the stand-in for a social network. An account's id is the digest of its token, so a server can check by itself that the two
/// belong together.
/// </summary>
public static class LocalSocialAccount
{
    public static string CreateToken() => RandomNumberGenerator.GetHexString(40, lowercase: true);

    public static string GetUserId(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)).AsSpan(0, 16));
}
