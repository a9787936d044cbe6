using System.Numerics;
using static Worbix.Client.LocalizationManager;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>What each level brings, as far as it is told, on pages of sixteen.</summary>
public sealed class RewardsContentContoller : BehaviourBase
{
    private const int LastLevel = 40;
    private const int Columns = 4;
    private const int TilesPerPage = Columns * Columns;

    /// <summary>This level also brings coins, which the configuration doesn't list.</summary>
    private const int LevelWithCoins = 4;

    private readonly PageRow _pages = new PageRow().Fill(bottom: 90);

    public RewardsContentContoller() => this.With(_pages, _pages.Dots.AlongBottom(56, 24));

    private static GameConfigurationMethodsExtended Configuration => GameConfigurationMethodsExtended.Instance;

    public void SetupRewardsView() => _pages.Show([.. Rewards().Chunk(TilesPerPage).Select(Page), Teaser()]);

    private static IEnumerable<(int Level, GameFeature Feature)> Rewards()
    {
        foreach (var level in (Configuration.GameConfiguration?.levels ?? []).TakeWhile(static level => level.level <= LastLevel))
        {
            if (level.level == LevelWithCoins)
            {
                yield return (level.level, GameFeature.WorbixCoinStack2_V2);
            }
            foreach (var definition in level.features ?? [])
            {
                yield return (level.level, definition.feature);
            }
        }
    }

    private static Component Page((int Level, GameFeature Feature)[] rewards)
    {
        var own = CoreSessionPlayerPersistedData.Instance.GetUserLevel();
        var page = new Grid { Gap = new(Metrics.Gap), Columns = Columns, Padding = new Insets(Metrics.Margin, 12) };
        page.Object.Add<SquareCells>();
        foreach (var (level, feature) in rewards)
        {
            var tile = new RewardTileController();
            tile.SetRewardCellData(Configuration.GetFeatureInfoForFeature(feature), level, locked: own < level);
            page.With(tile);
        }
        return page;
    }

    private static Area Teaser() => Area(
        Icon(Icons.Reward, Tone.Gold).Centred(168, 168, y: 180),
        Heading(Localize("UNLOCKS_TEASER1")).Centred(900, 80, y: 20),
        Note(Localize("UNLOCKS_TEASER2"), Alignment.Centre).Centred(900, 60, y: -50));

    /// <summary>Makes the cells as large as a page of four rows and columns has room for.</summary>
    private sealed class SquareCells : Component
    {
        protected override void OnResized()
        {
            var grid = Get<Grid>()!;
            var room = Vector2.Min(Box.Size - new Vector2(grid.Padding.Horizontal, grid.Padding.Vertical), new Vector2(984));
            grid.CellSize = new Vector2((MathF.Min(room.X, room.Y) - (Columns - 1) * grid.Gap.X) / Columns);
        }
    }
}

/// <summary>Something that a level brings. What it is stays a secret until then.</summary>
public sealed class RewardTileController : BehaviourBase
{
    private readonly Icon _lock = new() { Shape = Icons.Locked, Colour = Palette.Text3 };
    private readonly Avatar _icon = new();
    private readonly PlainLabel _level = Text("", Styles.Note with { Weight = FontWeight.Bold }, Alignment.Centre).AlongBottom(44, 10, 8);

    public RewardTileController()
    {
        PlaceAbove(_lock.Box, 0.36f);
        PlaceAbove(_icon.Box, 0.56f);
        this.With(Card(_lock, _icon, _level).Fill());
    }

    public void SetRewardCellData(FeatureInfo feature, int level, bool locked)
    {
        _icon.Picture = feature.icon;
        _icon.SetActive(!locked);
        _lock.SetActive(locked);
        _level.Text = string.Format(Localize("HEADER_LEVEL"), level);
        _level.Colour = locked ? Palette.Text3 : Palette.Text;
    }

    /// <summary>In the middle above the text, as a part of the tile's side.</summary>
    private static void PlaceAbove(Box box, float side) => (box.AnchorMin, box.AnchorMax, box.ExtraSize) =
        (new Vector2((1 - side) / 2, 0.62f - side / 2), new Vector2((1 + side) / 2, 0.62f + side / 2), Vector2.Zero);
}
