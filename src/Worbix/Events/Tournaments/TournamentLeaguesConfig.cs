/*
 * Plain data for leagues, each with a name, an entry fee and prizes, looked up by position in the
 * list.
 */
namespace Worbix.Events;

public sealed class TournamentLeaguesConfig
{
    public List<TournamentLeagueSetting> leagues { get; set; } = [];

    /// <summary>
    /// An index outside the list, including a negative one, gives null instead of an exception.
    /// </summary>
    public TournamentLeagueSetting? GetSettingAtIndex(int index) => leagues.ElementAtOrDefault(index);
}

public sealed class TournamentLeagueSetting
{
    public string name { get; set; } = "";
    public int entryFee { get; set; }
    public List<TournamentPrize> prizes { get; set; } = [];
}

public sealed class TournamentPrize
{
    public int prizeCurrencyType { get; set; }
    public int prizeAmount { get; set; }
}
