using Newtonsoft.Json;
using Worbix.Words;

namespace Worbix.Client;

/// <summary>The player's last visit to a friend's server.</summary>
/// <param name="Folder">The name of the server's data folder.</param>
/// <param name="IsThere">False if the player has returned to the home server.</param>
/// <param name="EarlierName">See <see cref="ServerChoice.EarlierName"/>.</param>
public sealed record Visit(string Address, string Folder, bool IsThere, string? Inviter, string? InviterName, string? EarlierName)
{
    /// <summary>The friend's name, or else the name of their server.</summary>
    [JsonIgnore]
    public string Friend => InviterName ?? Invitation.NameOf(Address);

    public int? InviterLanguage { get; init; }

    /// <summary>The former <see cref="Inviter"/>, once the player has met them.</summary>
    public string? MetInviter { get; init; }

    /// <summary>True until the game has started on the chosen server.</summary>
    public bool IsNew { get; init; }

    /// <summary>The last visits to all other servers, the latest first. Only the latest visit has this list.</summary>
    public IReadOnlyList<Visit>? Others { get; init; }

    /// <summary>A visit that begins with an invitation.</summary>
    internal static Visit By(Invitation invitation, string folder, string? playerName) =>
        new(invitation.Server, folder, IsThere: true, invitation.Inviter, invitation.InviterName, playerName)
        {
            // Anybody can write any number into a link.
            InviterLanguage = invitation.Language < LanguageInfo.All.Count ? invitation.Language : null,
        };
}
