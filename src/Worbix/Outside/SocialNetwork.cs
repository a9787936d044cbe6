using Worbix.Wire;

namespace Worbix;

/// <summary>
/// A social network that exists only on this device: nothing is sent to anybody. The player gets an account there, with friends whom the game
/// server knows. One of them has already invited the player to a game.
/// </summary>
public class SocialNetwork
{
    private const string FileName = "account";
    private const string PlayerName = "Robin Vale";
    private const string Invitation = "invitation";

    /// <summary>Invented friends. Some have a team, some can join the player's team, and the last friend in the list doesn't play.</summary>
    private static readonly (string Id, string Name)[] Friends =
    [
        ("wren", "Wren Ashby"), ("nell", "Nell Lund"), ("ines", "Ines Duarte"), ("enzo", "Enzo Frey"), ("hazel", "Hazel Quinn"),
        ("tamsin", "Tamsin Oakes"),
    ];

    private FileOnlyPersistence? _files;
    private StoredAccount _stored = new();

    /// <summary>Whether players can use the network. If not, no screen offers it.</summary>
    public virtual bool IsOffered => Outside.IsShowcase;

    public virtual bool IsInitialized => _files is not null;

    /// <summary>Whether this program is registered in the network as a test version.</summary>
    public virtual bool IsStaging => false;

    /// <summary>The account that is logged in to the network, or null.</summary>
    public virtual SocialAccount? Account => IsOffered && _stored is { IsLoggedIn: true, Token: { } token }
        ? new SocialAccount(LocalSocialAccount.GetUserId(token), token)
        : null;

    /// <summary>Prepares the network for use. An account that was logged in before is logged in again.</summary>
    public virtual Task Initialize()
    {
        // A folder of its own, so that the account survives a logout from the game.
        _files = new FileOnlyPersistence(Path.Combine(App.DataPath, "social"), Skylance.SharedKey);
        _stored = _files.Get<StoredAccount>(FileName) ?? _stored;
        return Task.CompletedTask;
    }

    /// <summary>Lets the player log in to the network, and give the game more permissions. Null when they refuse.</summary>
    public virtual Task<SocialAccount?> LogIn(params IReadOnlyList<string> permissions)
    {
        if (Account is { } account)
        {
            return Task.FromResult<SocialAccount?>(account);
        }
        var answer = new TaskCompletionSource<SocialAccount?>();
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            titleText = Localize("SOCIAL_PLAYED_TITLE"),
            bodyText = Localize("SOCIAL_PLAYED_NOTE", PlayerName),
            confirmButtonText = Localize("LOGIN_BUTTON"),
            OnConfirm = () => Store(_stored with { Token = _stored.Token ?? LocalSocialAccount.CreateToken(), IsLoggedIn = true }),
            OnHidden = () => answer.SetResult(Account),
        });
        return answer.Task;
    }

    public virtual void LogOut() => Store(_stored with { IsLoggedIn = false });

    public virtual Task<SocialPicture> GetProfilePicture(string userId) => Task.FromResult(new SocialPicture(null));

    /// <summary>Reads, posts or deletes the network's data under a path.</summary>
    /// <returns>JSON. If the request has failed, the JSON contains the reason under "error".</returns>
    public virtual Task<string> Send(HttpMethod method, string path, IReadOnlyDictionary<string, object>? form = null)
    {
        if (method == HttpMethod.Get)
        {
            return Task.FromResult(Json.Write(DescribePlayer()));
        }
        if (method == HttpMethod.Delete)
        {
            Store(_stored with { HasAnsweredInvitation = true });
        }
        return Task.FromResult(Json.Write(new { success = true }));
    }

    /// <summary>Invites people to the game.</summary>
    /// <param name="data">A text that the game receives on the devices of the invited people.</param>
    /// <returns>JSON with either "request" or "cancelled".</returns>
    public virtual Task<string> SendAppRequest(IReadOnlyList<string> recipients, string message, string data, string title) =>
        Task.FromResult(Json.Write(new { request = Guid.NewGuid(), to = recipients }));

    public virtual void ShareLink(string address) => Outside.Sharing.Share(address);

    private object DescribePlayer() => new
    {
        id = Account?.UserId,
        name = PlayerName,
        locale = "en_US",
        friends = new { data = Friends.Select(static friend => new { id = friend.Id, name = friend.Name }) },
        apprequests = new
        {
            data = _stored.HasAnsweredInvitation
                ? []
                : new[] { new { id = Invitation, from = new { id = Friends[0].Id }, data = Json.Write(new { teamplay = false, teamId = 0L }) } },
        },
    };

    private void Store(StoredAccount account)
    {
        _stored = account;
        _files!.Put(FileName, account);
    }

    private sealed record StoredAccount(string? Token = null, bool IsLoggedIn = false, bool HasAnsweredInvitation = false);
}

/// <param name="AccessToken">A secret: anybody who has it can act as the player in the network.</param>
public sealed record SocialAccount(string UserId, string AccessToken)
{
    public override string ToString() => $"[SocialAccount] {UserId}";
}

/// <param name="Picture">Null if the player has no picture, or if it can't be loaded.</param>
/// <param name="Error">Why the picture can't be loaded.</param>
public sealed record SocialPicture(Sprite? Picture, string? Error = null);
