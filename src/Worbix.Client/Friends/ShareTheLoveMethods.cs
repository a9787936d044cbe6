namespace Worbix.Client;

public delegate void InvitedByEventHandler(string linkReference, bool becomeFriends);

/// <summary>The links by which the player invites others, and the link through which the player has come.</summary>
public class ShareTheLoveMethods : SkylanceMethods<ShareTheLoveRequests>
{
    private const string Tag = "ShareTheLoveMethods";
    private const string InvitedByKey = "invitedby";

    private bool _installationInviteAttributed;

    static ShareTheLoveMethods() => Host.Resetting += static () => Instance = new ShareTheLoveMethods();

    /// <summary>The server knows now who has invited the player.</summary>
    public event InvitedByEventHandler? OnInvitedBy;

    public static ShareTheLoveMethods Instance { get; private set; } = new();

    public ShareTheLovePersistedData PersistedData { get; } = new();

    /// <summary>Leads others to the player's server; null when only this machine can reach it.</summary>
    public string? Invitation => Uri.TryCreate(PersistedData.GetLink(), UriKind.Absolute, out var link) && !link.IsLoopback ? $"{link}" : null;

    /// <summary>The template of all invitations. Each one has a query of its own in the address.</summary>
    public DynamicLinkComponents Link { get; init; } = new(new Uri("https://example.com/"), "", "", "");

    /// <summary>Whether the inviter and the player become friends.</summary>
    public bool BecomeFriends { get; init; } = true;

    public override void OnLogin(LoginResult loginResult)
    {
        RequestInstallCount().LogFailure();
        RequestCreateAdjustShareLink().LogFailure();
    }

    /// <summary>Asks for a new invitation, because each is only valid for a week.</summary>
    public override Task OnDateChanged() => RequestCreateAdjustShareLink();

    public override void OnLogout(bool clearPersistence)
    {
        if (clearPersistence)
        {
            PersistedData.ClearMemoryAndFile();
        }
    }

    public override void StartModule() => DynamicLinksWrapper.OnDynamicLinkReceived += OnDynamicLinkReceived;

    /// <summary>The text that identifies the inviter in an invitation; null for a text that is no invitation.</summary>
    public static string? FindReference(string text) => Uri.TryCreate(text.Trim(), UriKind.Absolute, out var link)
        ? link.GetQueryParameters().GetValueOrDefault(InvitedByKey)
        : null;

    /// <summary>Whether the invitation is the player's own, which leads to their account from other devices. Then there is no inviter.</summary>
    public async Task<bool> LeadsToOwnAccount(string reference) =>
        ServerChoice.IsAway && FindReference((await RequestCreateAdjustShareLink()).Link ?? "") == reference;

    public async Task<ShareTheLoveData> RequestCreateAdjustShareLink()
    {
        PersistedData.Set(await Requests.CreateShareLink());
        return PersistedData.GetOrCreateNew();
    }

    public virtual async Task<ShareTheLoveData> RequestInstallCount()
    {
        PersistedData.Set(await Requests.InstallCount());
        return PersistedData.GetOrCreateNew();
    }

    public async Task<ShortLink> RequestCreateFirebaseShareLink()
    {
        try
        {
            PersistedData.Set(await Requests.CreateShareLinkReference());
            var query = $"{InvitedByKey}={PersistedData.GetOrCreateNew().LinkReference}";
            return await GetFirebaseShortLink(Link with { Address = new UriBuilder(Link.Address) { Query = query }.Uri });
        }
        catch (Exception exception)
        {
            Services.Utils.LogError(Tag, exception.Message);
            throw;
        }
    }

    public async Task<Response> RequestInstallationAttribute(string linkReference)
    {
        var answer = await Requests.InstallationAttribute(linkReference, BecomeFriends);
        _installationInviteAttributed = true;
        OnInvitedBy?.Invoke(linkReference, BecomeFriends);
        return answer;
    }

    public async Task<ShortLink> GetFirebaseShortLink(DynamicLinkComponents components)
    {
        var link = await Outside.DynamicLinks.Shorten(components);
        Services.Utils.Log(Tag, $"Generated short link {link.Address}");
        foreach (var warning in link.Warnings)
        {
            Services.Utils.LogWarning(Tag, $"GetShortLinkAsync has a warning: {warning}");
        }
        return link;
    }

    /// <summary>Only a link that was surely meant for this device tells who invited the player, and only once.</summary>
    private void OnDynamicLinkReceived(object? sender, DynamicLink link)
    {
        Services.Utils.Log(Tag, $"Received dynamic link: {link.Strength}");
        if (link.Strength < LinkMatchStrength.Strong || FindReference($"{link.Address}") is not { } reference)
        {
            return;
        }

        if (_installationInviteAttributed)
        {
            Services.Utils.LogWarning(Tag, "Install already attributed. Doing nothing...");
            return;
        }
        Services.Utils.Log(Tag, "Attributing the install");
        RequestInstallationAttribute(reference).LogFailure();
    }
}
