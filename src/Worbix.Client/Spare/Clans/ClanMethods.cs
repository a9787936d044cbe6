/*
 * Keeps the player's clan, its members, join requests and stored values in memory, and changes
 * them through ClanRequests. CreateClan, RefreshClan and Execute go through Apply, which caches
 * the answer, updates the fields and raises OnClanRefreshedEvent. Join, Leave and Delete change
 * the fields without that event, while ReadClan and CancelJoinRequest leave them as they are.
 * Calls for the player's own clan need an ID first, from SetClanId, LoadClanFromCache or an
 * earlier answer. Searches with conditions and CreateClan need SetCurrentTemplate first.
 */
using System.Globalization;

namespace Worbix.Client;

/// <summary>The player's clan: its members, join requests, chat and stored values. The server checks the players' permissions.</summary>
public sealed class ClanMethods : SkylanceMethods<ClanRequests>
{
    private const string Tag = "Clans";

    /// <summary>
    /// Both dictionaries live as long as this object and are updated in place, so a caller can keep
    /// the reference that a getter returns.
    /// </summary>
    private readonly ClanDictionary _publicDictionary = new();
    private readonly ClanDictionary _clanDictionary = new();
    private ClanTemplate? _currentTemplate;
    private List<ClanTemplate>? _templates;
    private Clan? _clan;
    /// <summary>
    /// Null until a clan is set, and again after Forget. It can be set while _clan is still null,
    /// for example when the ID is known but no data has arrived.
    /// </summary>
    private ClanId? _clanId;
    private List<User>? _clanUsers;
    private List<User> _requestUsers = [];
    private List<NonClanMemberRequest> _membershipRequests = [];

    /// <summary>Raised when the clan's data has arrived from the server.</summary>
    public event Action<ClanResult>? OnClanRefreshedEvent;

    private TessaryCache Cache => Services.TessaryCache;

    private long OwnId => Services.UserMethods.GetUserId();

    /// <summary>
    /// CreateClan, RefreshClan and Execute aren't async, so a missing template or ID throws at the
    /// call itself. In Leave and Delete the exception arrives through the task.
    /// </summary>
    private ClanId RequiredClanId => _clanId ?? throw new InvalidOperationException("There is no clan");

    /// <summary>
    /// The login doesn't wait for the templates, so GetClanTemplates returns null until the answer
    /// has arrived.
    /// </summary>
    public override void OnLogin(LoginResult loginResult) => ListClanTemplates().LogFailure(Tag);

    public async Task<ClanTemplates> ListClanTemplates()
    {
        var answer = await Requests.ListClanTemplates();
        _templates = answer.AvailableTemplatesList;
        return answer;
    }

    public List<ClanTemplate>? GetClanTemplates() => _templates;

    public void SetCurrentTemplate(ClanTemplate template) => _currentTemplate = template;

    public void SetClanId(ClanId clanId)
    {
        _clanId = clanId;
        // The ID 0 stands for no clan, so the stored clan is dropped. With another ID, _clan stays
        // as it is until a refresh or the cache replaces it.
        if (clanId.clanId == 0)
        {
            _clan = null;
        }
    }

    public void LoadClanFromCache(ClanId clanId)
    {
        _clanId = clanId;
        // Without a cached copy, the clan that is already in memory stays.
        _clan = FindCached(clanId)?.clan ?? _clan;
    }

    public Clan? GetClan() => _clan;

    public List<NonClanMemberRequest> GetRequests() => _membershipRequests;

    public List<User> GetMembershipRequestUsers() => _requestUsers;

    public List<User>? GetMembers() => _clanUsers;

    public ClanDictionary GetPublicDictionary() => _publicDictionary;

    /// <summary>Returns the values that only the clan's members can read.</summary>
    public ClanDictionary GetClanDictionary() => _clanDictionary;

    public bool IsMyClan(Clan clan) => _clan?.Id == clan.Id;

    public bool IsUserInMyClan(long userId) => HasMember(_clan, userId);

    /// <summary>
    /// Looks for the player in the given clan, whereas IsUserInMyClan looks for a given user in the
    /// player's clan.
    /// </summary>
    public bool IsUserInClan(Clan clan) => HasMember(clan, OwnId);

    public bool IsClanLeader() => _clan != null && _clan.Leader == OwnId;

    /// <summary>
    /// Searches the users that ReadClanMembers(bool) has loaded. The result is null before that,
    /// even for a user who is a member.
    /// </summary>
    public User? GetUserInClan(long userId) => _clanUsers?.Find(user => user.userId == userId);

    public Task<ClanResult> CreateClan(string clanName, List<IActionInvocationConvertable>? actions) => Apply(Requests.CreateClan(
        (_currentTemplate ?? throw new InvalidOperationException("There is no template for a clan")).TemplateId, clanName, actions ?? []));

    /// <summary>Requests the clan from the server. Until the answer arrives, the copy on the device is used.</summary>
    public Task<ClanResult> RefreshClan()
    {
        // The key and time stamp of the cached copy go with the request. Both are null if nothing
        // is cached, which is also what ReadClan sends.
        var cached = FindCached(RequiredClanId);
        _clan = cached?.clan ?? _clan;
        return Apply(Requests.Refresh(RequiredClanId, cached?.cacheKey, cached?.cacheTimestamp));
    }

    /// <summary>Requests the data of any clan. This doesn't change the player's clan.</summary>
    public Task<ClanResult> ReadClan(ClanId clanId) => Requests.Refresh(clanId, null, null);

    public Task<ClanResult> Execute(params IReadOnlyList<IActionInvocationConvertable> actions) => Apply(Requests.Execute(RequiredClanId, actions));

    public async Task<Response> Delete()
    {
        var answer = await Requests.Delete(RequiredClanId);
        // Runs after the answer has arrived. If the request throws, the clan stays in memory.
        Forget();
        return answer;
    }

    public void UpdateClanDictionaries(ClanResult clanResult)
    {
        // Without a clan in the result the payload is null, which UpdateDictionary ignores, so the
        // earlier values stay.
        _publicDictionary.UpdateDictionary(clanResult.clan?.PublicDictionary);
        _clanDictionary.UpdateDictionary(clanResult.clan?.ClanDictionary);
    }

    // ---- members

    public Task<UserList> ReadClanMembers(Clan clan) => ReadUsers((clan.Members ?? []).Select(member => member.UserId));

    /// <param name="dontRefresh">True to request only members whose data isn't on the device. If no data is missing, the result is null.</param>
    public async Task<UserList?> ReadClanMembers(bool dontRefresh)
    {
        var members = (_clan?.Members ?? []).ConvertAll(member => member.UserId);
        // Null means that each member is requested. This is the case without dontRefresh, and also
        // when no users have been loaded yet.
        var known = dontRefresh ? _clanUsers : null;
        // With members 1, 2 and 3 and known users 1 and 2, only 3 is requested. The method then
        // returns just user 3, while _clanUsers holds all three.
        var unknown = members.FindAll(member => known?.Exists(user => user.userId == member) != true);
        if (known != null && unknown.Count == 0)
        {
            return null;
        }

        var answer = await ReadUsers(unknown);
        _clanUsers = [.. known ?? [], .. answer.user ?? []];
        return answer;
    }

    public Task<ClanResult> JoinRequest(Clan clan, params IActionInvocationConvertable[] extraActions) =>
        Enter(clan, new MembershipRequest(), extraActions);

    /// <summary>Joins the clan. This fails if the clan is full.</summary>
    public async Task<ClanResult> Join(Clan clan, params IActionInvocationConvertable[] extraActions)
    {
        var answer = await Enter(clan, new MembershipMaxMembersLimit(), extraActions);
        // The clan becomes the player's own only if the answer lists the player as a member.
        // Otherwise the fields stay unchanged and the caller has to inspect the answer.
        if (answer.clan is { } joined && IsUserInClan(joined))
        {
            Take(joined);
        }
        return answer;
    }

    /// <param name="joinRequest">The player's request to join the clan, as JSON text.</param>
    public Task<ClanResult> CancelJoinRequest(ClanId clanId, string joinRequest) => Requests.Execute(
        clanId, [new MembershipRequestCancel(new NonClanMemberRequest(Json.Read<Dictionary<string, object?>>(joinRequest)!))]);

    public async Task<ClanResult> Leave()
    {
        var answer = await Requests.Execute(RequiredClanId, [new MembershipLeave()]);
        Forget();
        return answer;
    }

    // ---- requests to join

    public void UpdateRequests(List<NonClanMemberRequest> membershipRequests)
    {
        if (!RequestsUnchanged(membershipRequests))
        {
            // The new list must be stored before ReadRequestUsers starts, because that method
            // takes the user IDs from the field. Nobody waits for it, so GetMembershipRequestUsers
            // can lag behind GetRequests for a while.
            _membershipRequests = membershipRequests;
            ReadRequestUsers().LogFailure(Tag);
        }
    }

    /// <summary>
    /// Compares the requesting users and their order, not the other contents of the requests. The
    /// IDs 5, 8 and 8, 5 count as a change.
    /// </summary>
    public bool RequestsUnchanged(List<NonClanMemberRequest> requests) =>
        requests.Select(GetRequestee).SequenceEqual(_membershipRequests.Select(GetRequestee));

    /// <summary>
    /// Changes the lists in memory and sends nothing to the server. GetRequests returns the same
    /// list object, so its callers see the removal too.
    /// </summary>
    public void RemoveMembershipRequest(long id)
    {
        _requestUsers.RemoveAll(user => user.userId == id);
        _membershipRequests.RemoveAll(request => GetRequestee(request) == id);
    }

    // ---- search

    /// <summary>Finds clans that aren't full.</summary>
    public Task<ClanSearchResult> Search(int maxPlayers, List<ClientPropertySearchExpression> searchKeyValues) =>
        Requests.Search(null, onlyClansWithOpenSeats: true, maxPlayers, Convert(searchKeyValues));

    /// <summary>
    /// Unlike the search without a name, this one also finds full clans.
    /// </summary>
    public Task<ClanSearchResult> Search(string clanName, int maxPlayers, List<ClientPropertySearchExpression> searchKeyValues) =>
        Requests.Search(clanName, onlyClansWithOpenSeats: false, maxPlayers, Convert(searchKeyValues));

    /// <summary>Finds the search parameter with this key. Throws an exception if the current template doesn't contain the key exactly once.</summary>
    public ClanSearchParam FindSearchParamCriteria(string key) =>
        (_currentTemplate?.SearchDefinitions ?? []).Single(definition => definition.GamePropertyName == key).SearchParam!;

    private static bool HasMember(Clan? clan, long userId) => clan?.Members?.Exists(member => member.UserId == userId) == true;

    /// <summary>
    /// The prefix System is needed because Convert alone means this class's own method. A request
    /// without the key "requestee" throws an exception.
    /// </summary>
    private static long GetRequestee(NonClanMemberRequest request) =>
        System.Convert.ToInt64(request.request["requestee"], CultureInfo.InvariantCulture);

    /// <summary>
    /// Replaces each property name with the search parameter that the current template defines for
    /// it. An empty list of conditions therefore works without a template.
    /// </summary>
    private List<ClanRequests.SearchExpression> Convert(List<ClientPropertySearchExpression> criteria) => criteria.ConvertAll(criterion =>
        new ClanRequests.SearchExpression(FindSearchParamCriteria(criterion.NameOfDictionaryProperty), criterion.Operator, criterion.Value));

    /// <summary>
    /// Builds an otherwise empty result around the ID, just to get the identifier under which the
    /// cache stores this clan.
    /// </summary>
    private ClanResult? FindCached(ClanId clanId) => Cache.GetCacheEntry<ClanResult>(new ClanResult(new Clan(clanId)).CacheIdentifier);

    private Task<UserList> ReadUsers(IEnumerable<long> users) =>
        Services.UserMethods.RequestReadUsers([.. users.Select(user => user.ToString(CultureInfo.InvariantCulture))]);

    private async Task ReadRequestUsers() => _requestUsers = (await ReadUsers(_membershipRequests.Select(GetRequestee))).user ?? [];

    /// <summary>
    /// If the request throws, nothing is cached or changed and the caller gets the exception.
    /// </summary>
    private async Task<ClanResult> Apply(Task<ClanResult> request)
    {
        var answer = await request;
        var result = Cache.DoCache(answer) ?? answer;
        // Must come before the check for the leader, which reads _clan. An answer without a clan
        // leaves the stored one in place.
        if (result.clan is { } clan)
        {
            Take(clan);
        }
        if (IsClanLeader())
        {
            UpdateRequests(result.getNonMemberRequests());
        }
        UpdateClanDictionaries(result);
        // Raised last, so that handlers find the new clan and dictionaries in the getters. The
        // users for new join requests may still be loading.
        OnClanRefreshedEvent?.Invoke(result);
        return result;
    }

    private async Task<ClanResult> Enter(Clan clan, IActionInvocationConvertable action, IActionInvocationConvertable[] extraActions)
    {
        // For a player who is already a member, no request is sent and extraActions aren't
        // executed. The given clan is stored and returned as the result.
        if (!IsUserInClan(clan))
        {
            return await Requests.Execute(new ClanId(clan.Id), [action, .. extraActions]);
        }

        Take(clan);
        return new ClanResult(clan);
    }

    private void Take(Clan clan) => (_clan, _clanId) = (clan, new ClanId(clan.Id));

    /// <summary>
    /// The user list becomes empty instead of null, so ReadClanMembers(true) without a clan returns
    /// null and sends no request.
    /// </summary>
    private void Forget() => (_clan, _clanId, _clanUsers) = (null, null, []);

    /// <summary>
    /// A condition in a search for clans. It compares a value that each clan stores with the given value. Only the values in
    /// <see cref="ClanTemplate.SearchDefinitions"/> can be compared.
    /// </summary>
    public sealed record ClientPropertySearchExpression(string NameOfDictionaryProperty, ClanRequests.SearchOperator Operator, object? Value);
}
