/*
 * Checks how TieredBoosterManager keeps, uses up and returns boosters, and how these act on a
 * board. The boosters of a placement are one number in which each level of each type has its own
 * bit, so the tests can set and compare them as integers. The manager belongs to the practice
 * round, and used boosters appear in Controller.boosters. Further tests cover the levels from the
 * remote settings, and boosters that an earlier state or the device's settings hold.
 */
using Worbix.Round;
using Worbix.Words;

namespace Worbix.Tests.Round;

public sealed class BoosterTests : PracticeRoundTest
{
    private readonly TieredBoosterManager _keeper;

    public BoosterTests() => _keeper = Find<TieredBoosterManager>();

    /// <summary>
    /// The bits 1, 2 and 4 are the three levels of TimeExtension. Stock 3 holds the first two, so
    /// L1 is the top and L2 comes next. Stock 5 lacks the middle level, but its top is L2 and
    /// nothing follows. Bit 8 belongs to another type and doesn't count.
    /// </summary>
    [Theory]
    [InlineData(0, BoosterSubtype.None, BoosterSubtype.TimeExtension_L0)]
    [InlineData(3, BoosterSubtype.TimeExtension_L1, BoosterSubtype.TimeExtension_L2)]
    [InlineData(4, BoosterSubtype.TimeExtension_L2, null)]
    [InlineData(5, BoosterSubtype.TimeExtension_L2, null)]
    [InlineData(8, BoosterSubtype.None, BoosterSubtype.TimeExtension_L0)]
    public void The_highest_level_counts(int stock, BoosterSubtype top, BoosterSubtype? next)
    {
        _keeper.UpdateCurrentBoosters(BoosterPlacement.Tournament, (BoosterSubtype)stock);

        Assert.Equal(top, _keeper.GetTopAvailableBoosterByBoosterType(BoosterPlacement.Tournament, BoosterType.TimeExtension));
        Assert.Equal(next, _keeper.GetNextAvailableBooster(BoosterPlacement.Tournament, BoosterType.TimeExtension));
    }

    [Fact]
    public void No_booster_lacks_a_row_a_level_or_a_product()
    {
        var products = Assets.Text("Server/products")!;
        string[] names = [.. Enum.GetValues<BoosterType>().SelectMany(type => new[] { $"{type}_L2", $"{type}_L1", $"{type}_L0" })];
        // The names are expected by type, and within a type from the highest level down, so this
        // also fixes the order of the rows.
        Assert.Equal(names, BoosterInfo.All.OrderBy(booster => booster.Type).SelectMany(booster => _keeper.GetProductNamesByBoosterType(booster.Type)));
        // The quotes make the search match whole names. Missing products are listed by name when
        // it fails.
        Assert.Equal([], names.Where(name => !products.Contains($"\"{name}\"")));
    }

    [Fact]
    public void A_round_uses_up_all_levels_of_a_type()
    {
        // 511 has nine bits set, which is three types with three levels each.
        _keeper.UpdateCurrentBoosters(BoosterPlacement.Events, (BoosterSubtype)511);

        _keeper.ConsumeBoosters(BoosterPlacement.Events, BoosterType.BonusTile, null, null);
        // Nothing was given for this placement, so an EmptyTieredBooster takes the place of a real
        // one.
        _keeper.ConsumeBoosters(BoosterPlacement.TeamPlay, BoosterType.TimeExtension, null);

        // BonusTile loses its bits 8, 16 and 32, together 56, and 511 - 56 = 455. The other two
        // types stay as they were.
        Assert.Equal(455, (int)_keeper.GetCurrentBoosters(BoosterPlacement.Events));
        Assert.Equal(["BonusTileTieredBooster", "EmptyTieredBooster"], Controller.boosters.Select(booster => booster.GetType().Name));

        // Giving back what was used restores the full number, so GetUsed must remember all three
        // levels and not just the top one.
        Backend.States.AddBoosters(BoosterPlacement.Events, _keeper.GetUsed(BoosterPlacement.Events));
        Assert.Equal(511, (int)_keeper.GetCurrentBoosters(BoosterPlacement.Events));
    }

    [Fact]
    public void The_remote_table_fills_in_what_it_holds()
    {
        var levels = Json.Read<BoosterLevels>("""{"TimeBooster":[1,2,3],"BonusTileBooster":["D"]}""")!;

        Assert.Equal([1, 2, 3], levels.TimeBooster);
        // The table gives a single mark, yet three levels must remain. The type that the table
        // doesn't mention keeps its three as well.
        Assert.Equal(['W', 'T', 'D'], levels.BonusTileBooster);
        Assert.Equal(3, levels.ExtraWordBooster.Count);
    }

    /// <summary>
    /// The booster has three marks to place. Four taken tiles leave enough room, and 4 + 3 = 7.
    /// With fifteen taken just one fits, and a full board takes none. BoosterPower tells how many
    /// were really placed.
    /// </summary>
    [Theory]
    [InlineData("DTVW            ", 3, 7)]
    [InlineData("DTVWDTVWDTVWDTV ", 1, 16)]
    [InlineData("DTVWDTVWDTVWDTVW", 0, 16)]
    public void Bonus_marks_go_where_there_is_room(string marks, int power, int expected)
    {
        var board = new Board();
        marks.CopyTo(board.bonus);
        var booster = new BonusTileTieredBooster(TieredBoosterSettings.Level2, ['W', 'T', 'D']);

        booster.UpdateWithBoard(board);

        Assert.Equal(power, booster.BoosterPower);
        Assert.Equal(expected, board.bonus.Count(mark => mark != ' '));
        // Marks that the board already had must not be replaced.
        Assert.Equal(marks[..4], new string(board.bonus)[..4]);
    }

    [Fact]
    public void Boosters_without_levels_are_taken_over_once()
    {
        // An old flag from the device's settings. When a state without boosters arrives, it
        // becomes the first level of ExtraWords, and the flag is cleared so that a later state
        // doesn't grant it again.
        FilePersistantManager.SetBoosterActive("EventBoostTeamHelp");

        ((IObserver<PrivateUserState>)Backend.States.PrivateUserStateCompletable).OnNext(new PrivateUserState());

        Assert.Equal(BoosterSubtype.ExtraWords_L0, _keeper.GetCurrentBoosters(BoosterPlacement.Events));
        Assert.False(FilePersistantManager.IsBoosterActivated("EventBoostTeamHelp"));
    }

    /// <summary>The boosters of a campaign are stored in the player's account. So they must remain when the device's settings are deleted.</summary>
    [Fact]
    public void The_boosters_of_a_campaign_are_the_players_and_not_the_devices()
    {
        TieredBoosterManager.Activate("CampaignBoostExtraTime");
        TieredBoosterManager.Activate("CampaignBoostExtraBonus");
        _keeper.UseUp("CampaignBoostExtraBonus");
        // Deleting the device's settings must neither lose the booster that is left nor bring back
        // the one that was used up.
        Preferences.DeleteAll();
        Assert.Equal((true, false), (TieredBoosterManager.IsActive("CampaignBoostExtraTime"), TieredBoosterManager.IsActive("CampaignBoostExtraBonus")));
    }
}
