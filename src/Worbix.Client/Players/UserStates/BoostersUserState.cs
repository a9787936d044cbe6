using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>The boosters that the player has bought, but hasn't used yet. Each type of game has its own boosters.</summary>
public sealed class BoostersUserState : GrowingUserState
{
    private static readonly BoosterPlacement[] Placements = Enum.GetValues<BoosterPlacement>();

    /// <summary>For each type of game, the boosters that the player has. The array has the same order as <see cref="Placements"/>.</summary>
    [JsonProperty("m_PlayerBoosters", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    private BoosterSubtype[] Stocks
    {
        get;
        set
        {
            field = value;
            // Data from an older version of the game is too short. Data from a newer version may be longer, and keeps its length.
            Array.Resize(ref field, Math.Max(value.Length, Placements.Length));
        }
    } = new BoosterSubtype[Placements.Length];

    public BoosterSubtype GetPlayerBoosters(BoosterPlacement placement) => Stocks[Array.IndexOf(Placements, placement)];

    public void SetPlayerBoosters(BoosterPlacement placement, BoosterSubtype boosters) => Stocks[Array.IndexOf(Placements, placement)] = boosters;
}

public enum BoosterPlacement
{
    TeamPlay = 2,
    Tournament = 4,
    Events = 8,
    Campaign = 16,
}

/// <summary>The boosters. Each name ends with the level of the booster. The product that the player buys has the same name.</summary>
[Flags]
public enum BoosterSubtype
{
    None = 0,
    TimeExtension_L0 = 1,
    TimeExtension_L1 = 2,
    TimeExtension_L2 = 4,
    BonusTile_L0 = 8,
    BonusTile_L1 = 16,
    BonusTile_L2 = 32,
    ExtraWords_L0 = 64,
    ExtraWords_L1 = 128,
    ExtraWords_L2 = 256,
}
