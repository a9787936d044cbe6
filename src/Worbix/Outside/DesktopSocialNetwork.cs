using Worbix.Wire;

namespace Worbix;

/// <summary>
/// A social network that exists only on this device: nothing is sent to anybody. The player gets an account there, with friends whom the game
/// server knows. One of them has already invited the player to a game.
/// </summary>
public sealed class DesktopSocialNetwork : ISocialNetwork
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

    private FileOnlyPersistence _files = null!;
    private StoredAccount _stored = new();

    public bool IsOffered => Outside.IsShowcase;

    public bool IsInitialized { get; private set; }

    public bool IsStaging => false;

    public SocialAccount? Account => IsOffered && _stored is { IsLoggedIn: true, Token: { } token }
        ? new SocialAccount(LocalSocialAccount.GetUserId(token), token)
        : null;

    public Task Initialize()
    {
        // A folder of its own, so that the account survives a logout from the game.
        _files = new FileOnlyPersistence(Path.Combine(App.DataPath, "social"), Skylance.SharedKey);
        _stored = _files.Get<StoredAccount>(FileName) ?? _stored;
        IsInitialized = true;
        return Task.CompletedTask;
    }

    public Task<SocialAccount?> LogIn(params IReadOnlyList<string> permissions)
    {
        if (Account is { } account)
        {
            return Task.FromResult<SocialAccount?>(account);
        }
        var answer = new TaskCompletionSource<SocialAccount?>();
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            titleText = Localize("SOCIAL_PLAYED_TITLE"),
            bodyText = string.Format(Localize("SOCIAL_PLAYED_NOTE"), PlayerName),
            confirmButtonText = Localize("LOGIN_BUTTON"),
            cancelButtonText = Localize("Cancel"),
            OnConfirm = () => Store(_stored with { Token = _stored.Token ?? LocalSocialAccount.CreateToken(), IsLoggedIn = true }),
            OnHidden = () => answer.SetResult(Account),
        });
        return answer.Task;
    }

    public void LogOut() => Store(_stored with { IsLoggedIn = false });

    public Task<SocialPicture> GetProfilePicture(string userId) => Task.FromResult(new SocialPicture(null));

    public Task<string> Send(HttpMethod method, string path, IReadOnlyDictionary<string, object>? form = null)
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

    public Task<string> SendAppRequest(IReadOnlyList<string> recipients, string message, string data, string title) =>
        Task.FromResult(Json.Write(new { request = Guid.NewGuid(), to = recipients }));

    public void ShareLink(string address) => Outside.Sharing.Share(address);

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
        _files.Put(FileName, account);
    }

    private sealed record StoredAccount(string? Token = null, bool IsLoggedIn = false, bool HasAnsweredInvitation = false);
}
