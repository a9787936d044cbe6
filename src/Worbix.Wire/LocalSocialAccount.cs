using System.Security.Cryptography;
using System.Text;

namespace Worbix.Wire;

/// <summary>
/// Accounts of the social network that a desktop plays to itself. An account's id is the digest of its token, so that a server
/// can tell without asking anybody whether the two belong together.
/// </summary>
public static class LocalSocialAccount
{
    public static string CreateToken() => RandomNumberGenerator.GetHexString(40, lowercase: true);

    public static string GetUserId(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)).AsSpan(0, 16));
}
