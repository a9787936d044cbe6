using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>
/// A link with which a player invites others to their server. The server's first answer to a new client is encrypted. The link contains the key after
/// its "#", and the server's identity. Browsers never send this part, so nobody in the network can read the key.
/// </summary>
/// <param name="Server">The server's address, ending in "/api/".</param>
/// <param name="Inviter">The text that stands for the inviting player in links.</param>
/// <param name="End">The time until which new clients can use the link, in seconds since 1970.</param>
/// <param name="Key">32 hexadecimal digits.</param>
/// <param name="Identity">See <see cref="Welcome.GetIdentity"/>. Empty in links from versions of the game that spoke to friends without TLS.</param>
public sealed partial record Invitation(string Server, string Inviter, long End, string Key, string Identity)
{
    /// <summary>The most characters in a link, and the most bytes in the answer from <see cref="GetDoor"/>.</summary>
    public const int MaxLength = 2048;

    private const int NonceLength = 12;
    private const int TagLength = 16;

    /// <summary>How long new clients can use a link. A class that meets once a week can still use last week's.</summary>
    public static TimeSpan Validity { get; } = TimeSpan.FromDays(8);

    /// <summary>
    /// The inviting player's name, which follows the key in the link. Players see it before their game sends anything to the server. Null if the link
    /// has no name.
    /// </summary>
    public string? InviterName { get; init; }

    /// <summary>The number of the language in which the inviting player plays. It follows the name. Null if the link has none.</summary>
    public int? Language { get; init; }

    /// <summary>The same invitation with the address for people in the inviting player's home. Null if the text had only one link.</summary>
    public Invitation? AtHome { get; init; }

    /// <summary>The inviting player's name. If the link has none, the name of their server.</summary>
    public string Friend => InviterName ?? NameOf(Server);

    /// <summary>The address at which the server tells whether another person waits for the inviting player.</summary>
    public string TurnQuestion => $"{Server}turn?of={Inviter}";

    /// <summary>The address to which an invited client sends its first request.</summary>
    /// <param name="challenge">Any text that was not used before.</param>
    public string GetDoor(string challenge) => $"{Server}door?invitedby={Inviter}&until={End}&challenge={challenge}";

    /// <summary>Creates the link. Its key is computed from the server's settings, so the server needn't store any links.</summary>
    public static Invitation Create(DeploymentSettings settings, string server, string inviter, long end, string identity = "")
    {
        var key = HMACSHA256.HashData(Encoding.UTF8.GetBytes(settings.SharedKey), Encoding.UTF8.GetBytes($"{inviter} {end}"));
        return new Invitation(server, inviter, end, Convert.ToHexStringLower(key.AsSpan(0, 16)), identity);
    }

    /// <summary>Finds an invitation in a text, which the player has pasted or the invitation's web page has passed to the game.</summary>
    public static Invitation? Read(string text)
    {
        var link = Form().Match(text.Length <= MaxLength ? text : "");
        var (invitation, other) = (Read(link.Groups), Read(link.NextMatch().Groups));
        return invitation is not null && other?.Key == invitation.Key ? invitation with { AtHome = other } : invitation;
    }

    /// <summary>Players see a server under this name: its host in plain letters, because letters of other scripts can look the same.</summary>
    public static string NameOf(string server) => new Uri(server).IdnHost;

    /// <summary>
    /// Whether the link leads to the server with these settings, even if the server's address has changed. A friend's server is recognised by its identity, and
    /// the player's own by the link's key.
    /// </summary>
    public bool LeadsTo(DeploymentSettings settings) =>
        settings.Identity is null ? Key == Create(settings, Server, Inviter, End).Key : Identity == settings.Identity;

    public override string ToString() => $"{Server}promotions/worbix.html?invitedby={Inviter}&until={End}#{Key}{Identity}"
        + (InviterName is null ? "" : $"-{Convert.ToHexStringLower(Encoding.UTF8.GetBytes(InviterName))}" + (Language is null ? "" : $"-{Language}"));

    /// <summary>Encrypts the server's answer, so that only clients with the link can read it.</summary>
    public byte[] Seal(Welcome welcome)
    {
        var plain = Encoding.UTF8.GetBytes(Json.Write(welcome));
        var (nonce, tag, text) = (RandomNumberGenerator.GetBytes(NonceLength), new byte[TagLength], new byte[plain.Length]);
        using var cipher = new AesGcm(Convert.FromHexString(Key), TagLength);
        cipher.Encrypt(nonce, plain, text, tag);
        return [.. nonce, .. tag, .. text];
    }

    /// <summary>Decrypts the server's answer. Null if the answer isn't from the server that has created the link.</summary>
    public Welcome? Open(byte[] answer)
    {
        if (answer.Length is <= NonceLength + TagLength or > MaxLength)
        {
            return null;
        }
        var plain = new byte[answer.Length - NonceLength - TagLength];
        try
        {
            using var cipher = new AesGcm(Convert.FromHexString(Key), TagLength);
            cipher.Decrypt(answer[..NonceLength], answer[(NonceLength + TagLength)..], answer[NonceLength..(NonceLength + TagLength)], plain);
            return Json.Read<Welcome>(Encoding.UTF8.GetString(plain)) is { Settings.IsComplete: true } welcome ? welcome : null;
        }
        catch (Exception exception) when (exception is CryptographicException or JsonException)
        {
            return null;
        }
    }

    private static Invitation? Read(GroupCollection parts) =>
        Uri.TryCreate(parts["server"].Value, UriKind.Absolute, out var server) && server.UserInfo.Length == 0
            ? new Invitation(server.AbsoluteUri, parts["inviter"].Value, long.Parse(parts["end"].ValueSpan), parts["key"].Value, parts["identity"].Value)
            {
                InviterName = ReadName(parts["name"].Value), Language = int.TryParse(parts["language"].ValueSpan, out var language) ? language : null,
            }
            : null;

    private static string? ReadName(string digits) =>
        Encoding.UTF8.GetString(Convert.FromHexString(digits)) is { Length: > 0 } name && !name.Any(char.IsControl) ? name : null;

    [GeneratedRegex(
        @"(?<server>https?://[^\s?#]+/api/)promotions/worbix\.html\?invitedby=(?<inviter>[0-9a-f]{16})&until=(?<end>[0-9]{1,12})[^\s#]*?"
        + @"(#|%23)(?<key>[0-9a-f]{32})(?<identity>[0-9a-f]{32})?(-(?<name>([0-9a-f]{2}){1,150})(-(?<language>[0-9]{1,2}))?)?\b")]
    private static partial Regex Form();
}
