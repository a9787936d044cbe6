namespace Worbix.Client;

public delegate void InvitedByEventHandler(string linkReference, bool becomeFriends);

/// <summary>Creates the links with which the player invites others, and processes the link through which the player was invited.</summary>
public class ShareTheLoveMethods : SkylanceMethods<ShareTheLoveRequests>
{
    private const string Tag = "ShareTheLoveMethods";
    private const string InvitedByKey = "invitedby";

    private bool _installationInviteAttributed;

    /// <summary>Raised when the server has stored who invited the player.</summary>
    public event InvitedByEventHandler? OnInvitedBy;

    public static ShareTheLoveMethods Instance => OnePerGame<ShareTheLoveMethods>.Instance;

    public ShareTheLovePersistedData PersistedData { get; } = new();

    /// <summary>The link to the player's server, with the player's name and language. Null if only this computer can reach the server.</summary>
    public string? Invitation => Sign(PersistedData.GetLink());

    /// <summary>The same for people in the player's home. Null if they don't need a link of their own.</summary>
    public string? InvitationAtHome => Sign(PersistedData.GetLinkAtHome());

    /// <summary>The data that all invitations have in common. Each invitation adds its own query to the address.</summary>
    public DynamicLinkComponents Link { get; init; } = new(new Uri("https://example.com/"), "", "", "");

    /// <summary>True if the inviter and the player become friends.</summary>
    public bool BecomeFriends { get; init; } = true;

    public override void OnLogin(LoginResult loginResult) => RequestCreateAdjustShareLink().LogFailure();

    /// <summary>Requests a new invitation every day, because an invitation is only valid for a week.</summary>
    public override Task OnDateChanged() => RequestCreateAdjustShareLink();

    public override void OnLogout(bool clearPersistence)
    {
        if (clearPersistence)
        {
            PersistedData.ClearMemory();
        }
    }

    public override void StartModule() => DynamicLinksWrapper.OnDynamicLinkReceived += OnDynamicLinkReceived;

    /// <summary>Returns the part of an invitation that identifies the inviter. Returns null if the text isn't an invitation.</summary>
    public static string? FindReference(string text) => Uri.TryCreate(text.Trim(), UriKind.Absolute, out var link)
        ? link.GetQueryParameters().GetValueOrDefault(InvitedByKey)
        : null;

    /// <summary>True if this is the player's own invitation.</summary>
    public async Task<bool> LeadsToOwnAccount(string reference) =>
        FindReference((await RequestCreateAdjustShareLink()).Link ?? "") == reference;

    public async Task<ShareTheLoveData> RequestCreateAdjustShareLink()
    {
        var answer = await Requests.CreateShareLink();
        PersistedData.Set(answer);
        ServerChoice.Folder.Keep(answer, DeploymentSettings.Current.Address);
        return PersistedData.GetOrCreateNew();
    }

    public virtual async Task<ShareTheLoveData> RequestInstallCount()
    {
        PersistedData.Set(await Requests.InstallCount());
        return PersistedData.GetOrCreateNew();
    }

    public async Task<ShortLink> RequestCreateFirebaseShareLink()
    {
        PersistedData.Set(await Requests.CreateShareLinkReference());
        var query = $"{InvitedByKey}={PersistedData.GetOrCreateNew().LinkReference}";
        return await GetFirebaseShortLink(Link with { Address = new UriBuilder(Link.Address) { Query = query }.Uri });
    }

    public async Task<InstallationAttributionResponse> RequestInstallationAttribute(string linkReference)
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

    private static string? Sign(string? text) => Wire.Invitation.Read(text ?? "") is { } link && !new Uri(link.Server).IsLoopback
        ? $"{link with { InviterName = Backend.Player.corePlayerData.GetUserNameStripped(), Language = FilePersistantManager.GetCurrentLanguage() }}"
        : null;

    /// <summary>Sends the server the id of the inviter. This is done only once, and only if the link was certainly meant for this device.</summary>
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
