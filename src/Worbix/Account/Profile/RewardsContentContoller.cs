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

    public void SetupRewardsView()
    {
        var own = CoreSessionPlayerPersistedData.Instance.GetUserLevel();
        var rewards = Rewards().ToArray();
        var next = rewards.FirstOrDefault(reward => reward.Level > own).Level;
        _pages.Show([.. rewards.Chunk(TilesPerPage).Select(page => Page(page, own, next)), Teaser()]);
    }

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

    private static Component Page((int Level, GameFeature Feature)[] rewards, int own, int next)
    {
        var page = new Grid { Gap = new(Metrics.Gap, 44), Columns = Columns, Padding = new Insets(Metrics.Margin, 28, Metrics.Margin, 8) };
        page.Object.Add<FittingCells>();
        foreach (var (level, feature) in rewards)
        {
            var tile = new RewardTileController { IsNext = level == next };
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
    private sealed class FittingCells : Component
    {
        private const float TallestCell = 268;

        protected override void OnResized()
        {
            var grid = Get<Grid>()!;
            var room = Box.Size - new Vector2(grid.Padding.Horizontal, grid.Padding.Vertical) - (Columns - 1) * grid.Gap;
            grid.CellSize = Vector2.Min(room / Columns, new Vector2(TallestCell));
        }
    }
}

/// <summary>Something that a level brings. What it is stays a secret until it is the next one.</summary>
public sealed class RewardTileController : BehaviourBase
{
    private const float TagHeight = 46;

    private readonly Icon _lock = new Icon { Shape = Icons.Locked, Colour = Palette.Text3 }.Centred(84, 84);
    private readonly Avatar _icon = new Avatar().Centred(100, 100, y: 26);
    private readonly PlainLabel _name = Text("", Styles.Tag with { Weight = FontWeight.Bold, Tracking = 0 }, Alignment.Centre).AlongBottom(72, 10, 8);
    private readonly Tag _level = new Tag { Side = SkiaSharp.SKTextAlign.Center, TextSize = 28 }.AlongTop(TagHeight, -TagHeight / 2);
    private readonly Card _card;

    public RewardTileController()
    {
        _name.Wraps = true;
        this.With(_card = Card(_lock, _icon, _name).Fill(), _level);
    }

    /// <summary>The player's next level brings it.</summary>
    public bool IsNext { get; init; }

    public void SetRewardCellData(FeatureInfo feature, int level, bool locked)
    {
        var isSecret = locked && !IsNext;
        (_icon.Picture, _name.Text) = (feature.icon, Localize(feature.title));
        _icon.SetActive(!isSecret);
        _name.SetActive(!isSecret);
        _lock.SetActive(isSecret);
        _card.IsLive = IsNext;
        _level.Text = string.Format(Localize("HEADER_LEVEL"), level);
        _level.Tone = IsNext ? Tone.Accent : locked ? Tone.Second : Tone.Good;
    }
}
