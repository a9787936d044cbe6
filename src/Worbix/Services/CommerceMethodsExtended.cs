namespace Worbix.Services;

/// <summary>What the player owns.</summary>
public sealed class CommerceMethodsExtended
{
    static CommerceMethodsExtended() => Host.Resetting += static () => Instance = new CommerceMethodsExtended();

    public static CommerceMethodsExtended Instance { get; private set; } = new();

    /// <summary>0 until the server has told, like every balance.</summary>
    public int AvailableCoins { get; set; }

    public int AvailableChips { get; set; }
}
