using Worbix.Client.Rooms;
using Worbix.Wire;

namespace Worbix.Round;

public enum BoosterType
{
    TimeExtension = 2,
    BonusTile = 4,
    ExtraWords = 8,
}

/// <summary>Stored with a payment, so that the player gets a booster as soon as it is paid.</summary>
public sealed record AddBooster(BoosterPlacement Placement, BoosterSubtype Booster);

/// <summary>
/// Keeps the player's boosters, separately for team games, tournaments, events and campaigns. Passes them to the round that uses them up. They are
/// stored in the player's private state.
/// </summary>
public sealed class TieredBoosterManager : BehaviourBase
{
    /// <summary>The boosters without levels: those of campaigns, and those that old versions of the game stored on the device by name.</summary>
    private static readonly (BoosterPlacement Placement, string Name, BoosterSubtype Subtype)[] WithoutLevels =
    [
        (BoosterPlacement.TeamPlay, "TeamPlayBoostExtraTime", BoosterSubtype.TimeExtension_L0),
        (BoosterPlacement.TeamPlay, "TeamPlayBoostExtraBonus", BoosterSubtype.BonusTile_L0),
        (BoosterPlacement.TeamPlay, "TeamPlayBoostTeamHelp", BoosterSubtype.ExtraWords_L0),
        (BoosterPlacement.Tournament, "TournamentBoostExtraTime", BoosterSubtype.TimeExtension_L0),
        (BoosterPlacement.Tournament, "TournamentBoostExtraBonus", BoosterSubtype.BonusTile_L0),
        (BoosterPlacement.Tournament, "TournamentBoostTeamHelp", BoosterSubtype.ExtraWords_L0),
        (BoosterPlacement.Events, "EventBoostExtraTime", BoosterSubtype.TimeExtension_L0),
        (BoosterPlacement.Events, "EventBoostExtraBonus", BoosterSubtype.BonusTile_L0),
        (BoosterPlacement.Events, "EventBoostTeamHelp", BoosterSubtype.ExtraWords_L0),
        (BoosterPlacement.Campaign, "CampaignBoostExtraTime", BoosterSubtype.TimeExtension_L0),
        (BoosterPlacement.Campaign, "CampaignBoostExtraBonus", BoosterSubtype.BonusTile_L0),
    ];

    private readonly CompositeDisposable _subscriptions = new();

    /// <summary>The boosters that the last round has used up.</summary>
    private readonly Dictionary<(BoosterPlacement Placement, BoosterType Type), BoosterSubtype> _used = [];

    /// <summary>Whether to move boosters that older versions stored on the device to the player's state on the server.</summary>
    public bool m_Migrate { get; init; }

    /// <summary>The effects of the boosters. The server's settings may change them.</summary>
    public BoosterLevels BoosterLevels { get; private set; } = new();

    /// <summary>How many seconds boosters can add to a round at most.</summary>
    public int LongestExtraTime => ((TimeTieredBooster)GetConsumableBoosterByBoosterSubtype(BoosterSubtype.TimeExtension_L2)).TimeBoost;

    public BoosterSubtype GetCurrentBoosters(BoosterPlacement placement) => GetStock(placement);

    public void UpdateCurrentBoosters(BoosterPlacement boosterPlacement, BoosterSubtype playerBoosters) =>
        UpdateCurrentBoosters(new Dictionary<BoosterPlacement, BoosterSubtype> { [boosterPlacement] = playerBoosters });

    public void UpdateCurrentBoosters(IReadOnlyDictionary<BoosterPlacement, BoosterSubtype> updatedBoosters)
    {
        foreach (var (placement, boosters) in updatedBoosters)
        {
            Store(placement, boosters);
        }
        SaveToCloud();
    }

    public void SaveToCloud() => Backend.States.Send(UserStateType.PrivateClientOnlyReadWriteType);

    /// <summary>The flag of the type's highest level. The flags of the lower levels are the two bits below it.</summary>
    public int GetBoosterRootValue(BoosterType boosterType) => (int)BoosterInfo.Of(boosterType).Best;

    public BoosterSubtype GetTopAvailableBoosterByBoosterType(BoosterPlacement placement, BoosterType boosterType) =>
        GetAvailableTopIndexForBoosterSubtype(boosterType, GetCurrentBoosters(placement)) is >= 0 and var level
            ? GetSubtype(boosterType, level)
            : BoosterSubtype.None;

    /// <returns>The type's highest level among these boosters, counted from 0. If there is none, -1.</returns>
    public int GetAvailableTopIndexForBoosterSubtype(BoosterType boosterType, BoosterSubtype currentBoosters)
    {
        var level = 2;
        while (level >= 0 && !currentBoosters.HasFlag(GetSubtype(boosterType, level)))
        {
            level--;
        }
        return level;
    }

    /// <returns>Null when the player has the highest level.</returns>
    public BoosterSubtype? GetNextAvailableBooster(BoosterPlacement placement, BoosterType boosterType) =>
        Enum.IsDefined(boosterType)
            ? GetNextBoosterByType(boosterType, GetTopAvailableBoosterByBoosterType(placement, boosterType))
            : throw new ArgumentOutOfRangeException(nameof(boosterType));

    /// <returns>The next higher level. Null if there is none, or if <paramref name="current"/> isn't a level of the type.</returns>
    public BoosterSubtype? GetNextBoosterByType(BoosterType boosterType, BoosterSubtype current)
    {
        if (!Enum.IsDefined(boosterType))
        {
            return null;
        }
        if (current == BoosterSubtype.None)
        {
            return GetSubtype(boosterType, 0);
        }
        var level = Array.IndexOf([GetSubtype(boosterType, 0), GetSubtype(boosterType, 1)], current);
        return level >= 0 ? GetSubtype(boosterType, level + 1) : null;
    }

    /// <summary>The highest level comes first.</summary>
    public List<string> GetProductNamesByBoosterType(BoosterType boosterType) =>
        [$"{GetSubtype(boosterType, 2)}", $"{GetSubtype(boosterType, 1)}", $"{GetSubtype(boosterType, 0)}"];

    /// <inheritdoc cref="GetProductNamesByBoosterType"/>
    public ProductData?[] GetProductsByBoosterType(BoosterType boosterType) =>
        [.. GetProductNamesByBoosterType(boosterType).Select(Backend.Commerce.GetProductWithName)];

    /// <summary>The product that sells the booster. For <see cref="BoosterSubtype.None"/>, this is the product of the lowest level.</summary>
    public ProductData? GetProductDataByUniqueBoosterValue(BoosterSubtype boosterId, IEnumerable<ProductData?> products) =>
        boosterId == BoosterSubtype.None ? products.LastOrDefault() : products.FirstOrDefault(product => product?.Name == $"{boosterId}");

    /// <inheritdoc cref="GetProductDataByUniqueBoosterValue"/>
    public ProductData? GetNextProductData(BoosterSubtype boosterId, IEnumerable<ProductData?> products) =>
        GetProductDataByUniqueBoosterValue(boosterId, products);

    public IBooster GetConsumableBoosterByBoosterSubtype(BoosterSubtype boosterSubtype)
    {
        foreach (var booster in BoosterInfo.All)
        {
            for (var level = TieredBoosterSettings.Level0; level <= TieredBoosterSettings.Level2; level++)
            {
                if (GetSubtype(booster.Type, (int)level) == boosterSubtype)
                {
                    return booster.Create(level, BoosterLevels);
                }
            }
        }
        return new EmptyTieredBooster();
    }

    /// <summary>
    /// Passes the player's booster of the type to the next round, at its highest level. All its levels are then used up, and removed from the
    /// player's state. Call <see cref="SaveToCloud"/> afterwards to inform the server.
    /// </summary>
    /// <param name="placement">Where the round is played.</param>
    /// <param name="teamMember">For a booster that finds extra words: the team member who finds them.</param>
    public void ConsumeBoosters(BoosterPlacement placement, BoosterType boosterType, TeamMember? teamMember)
    {
        var booster = Take(placement, boosterType, GetTopAvailableBoosterByBoosterType(placement, boosterType));
        if (teamMember is not null && booster is ExtraWordsTieredBooster words)
        {
            words.SelectedTeamMember = teamMember;
        }
        GameController.AddBooster(booster);
    }

    /// <inheritdoc cref="ConsumeBoosters(BoosterPlacement, BoosterType, TeamMember)"/>
    public void ConsumeBoosters(BoosterPlacement placement, BoosterType boosterType, Mode? eventMode, string? eventId)
    {
        var subtype = GetTopAvailableBoosterByBoosterType(placement, boosterType);
        Tracking.TrackBoosterConsumed($"{placement}", $"{boosterType}", $"{subtype}", eventMode is Mode.Accumulator ? "Totalizer" : eventMode?.ToString(), eventId);
        GameController.AddBooster(Take(placement, boosterType, subtype));
    }

    /// <param name="name">The name of a booster in <see cref="WithoutLevels"/>.</param>
    public static bool IsActive(string name)
    {
        var (placement, _, booster) = Find(name);
        return GetStock(placement).HasFlag(booster);
    }

    /// <param name="name">The name of a booster in <see cref="WithoutLevels"/>.</param>
    public static void Activate(string name)
    {
        var (placement, _, booster) = Find(name);
        Backend.States.AddBoosters(placement, booster);
    }

    /// <param name="name">The name of a booster in <see cref="WithoutLevels"/>.</param>
    public void UseUp(string name)
    {
        var (placement, _, booster) = Find(name);
        UpdateCurrentBoosters(placement, GetStock(placement) & ~booster);
    }

    /// <summary>The boosters that the last round has used up.</summary>
    public BoosterSubtype GetUsed(BoosterPlacement placement) =>
        _used.Where(used => used.Key.Placement == placement).Aggregate(BoosterSubtype.None, static (all, used) => all | used.Value);

    public List<char> GetBonusTileBoosterOrder() => BoosterLevels.BonusTileBooster;

    protected override void OnCreated()
    {
        Locator.FindReference<Ledger>()?.Register<AddBooster>(static added => Backend.States.AddBoosters(added.Placement, added.Booster));
        Locator.FindReference<Ledger>()?.Register<ActivateBooster>(static booster => Activate(booster.Name));
        Backend.Settings.OnSettingsReceived.Subscribe(_ => ReadLevels()).AddTo(_subscriptions);
        if (m_Migrate)
        {
            // The conversion waits for the server's copy of the player's boosters. Otherwise, this copy would replace the converted boosters.
            Backend.States.PrivateUserStateCompletable.Subscribe(_ => Migrate()).AddTo(_subscriptions);
        }
    }

    protected override void OnDestroyed() => _subscriptions.Dispose();

    private static (BoosterPlacement Placement, string Name, BoosterSubtype Subtype) Find(string name) =>
        Array.Find(WithoutLevels, booster => booster.Name == name);

    private static BoosterSubtype GetStock(BoosterPlacement placement) =>
        PrivateUserStatePersistedData.Instance.GetOrCreateNew().Boosters.GetPlayerBoosters(placement);

    private static void Store(BoosterPlacement placement, BoosterSubtype boosters) =>
        PrivateUserStatePersistedData.Instance.UpdateData(state => state.Boosters.SetPlayerBoosters(placement, boosters));

    private BoosterSubtype GetSubtype(BoosterType boosterType, int level) => (BoosterSubtype)(GetBoosterRootValue(boosterType) >> 2 - level);

    private IBooster Take(BoosterPlacement placement, BoosterType boosterType, BoosterSubtype subtype)
    {
        var all = GetSubtype(boosterType, 0) | GetSubtype(boosterType, 1) | GetSubtype(boosterType, 2);
        var owned = GetCurrentBoosters(placement);
        _used[(placement, boosterType)] = owned & all;
        Store(placement, owned & ~all);
        return GetConsumableBoosterByBoosterSubtype(subtype);
    }

    private void ReadLevels()
    {
        try
        {
            BoosterLevels = Backend.Settings.GetSetting("BoosterLevelConfiguration", Json.Read<BoosterLevels>, new BoosterLevels());
        }
        catch (Newtonsoft.Json.JsonException exception)
        {
            Log.Error($"The levels of the boosters can't be read: {exception.Message}");
        }
    }

    private void Migrate()
    {
        var active = WithoutLevels.Where(static old => FilePersistantManager.IsBoosterActivated(old.Name)).ToList();
        if (active.Count == 0)
        {
            return;
        }
        active.ForEach(static old => FilePersistantManager.SetBoosterUsed(old.Name));
        UpdateCurrentBoosters(active.GroupBy(static old => old.Placement).ToDictionary(
            static group => group.Key, group => group.Aggregate(GetCurrentBoosters(group.Key), static (all, old) => all | old.Subtype)));
    }
}
