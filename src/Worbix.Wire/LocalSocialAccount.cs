using System.Security.Cryptography;
using System.Text;

namespace Worbix.Wire;

/// <summary>
/// Accounts that the game creates itself, because it has no connection to a social network. An account's id is the digest of its token. So the server
/// can check whether the id and the token belong together.
/// </summary>
public static class LocalSocialAccount
{
    public static string CreateToken() => RandomNumberGenerator.GetHexString(40, lowercase: true);

    public static string GetUserId(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)).AsSpan(0, 16));
}
