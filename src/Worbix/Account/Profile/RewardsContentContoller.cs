using System.Numerics;

namespace Worbix.Account;

/// <summary>What each level brings, as far as it is told, on pages of sixteen.</summary>
public sealed class RewardsContentContoller : BehaviourBase
{
    private const int LastLevel = 40;
    private const int TilesPerPage = 16;

    /// <summary>This level also brings coins, which the configuration doesn't list.</summary>
    private const int LevelWithCoins = 4;

    private readonly PageRow _pages = new PageRow().Fill(bottom: 90);

    public RewardsContentContoller() => this.With(_pages, _pages.Dots.AlongBottom(56, 24));

    public void SetupRewardsView()
    {
        var own = CoreSessionPlayerPersistedData.Instance.GetUserLevel();
        var rewards = Rewards().ToArray();
        var next = rewards.FirstOrDefault(reward => reward.Level > own).Level;
        _pages.Show([.. rewards.Chunk(TilesPerPage).Select(page => Page(page, own, next)), Teaser()]);
    }

    private static IEnumerable<(int Level, GameFeature Feature)> Rewards()
    {
        foreach (var level in (Backend.Features.GameConfiguration?.levels ?? []).TakeWhile(static level => level.level <= LastLevel))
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
        var page = new Grid { Gap = new(Metrics.Gap, 44), Columns = rewards.Length > 9 ? 4 : 3, Padding = new Insets(Metrics.Margin, 28, Metrics.Margin, 8) };
        page.Object.Add<FittingCells>();
        foreach (var (level, feature) in rewards)
        {
            var tile = new RewardTileController { IsNext = level == next };
            tile.SetRewardCellData(Backend.Features.GetFeatureInfoForFeature(feature), level, locked: own < level);
            page.With(tile);
        }
        return page;
    }

    private static Area Teaser() => Area(
        Icon(Icons.Reward, Tone.Gold).Centred(168, 168, y: 180),
        Heading(Localize("UNLOCKS_TEASER1")).Centred(900, 80, y: 20),
        Note(Localize("UNLOCKS_TEASER2"), Alignment.Centre).Centred(900, 60, y: -50));

    /// <summary>Makes the cells as large as a page with as many rows as columns has room for.</summary>
    private sealed class FittingCells : Component
    {
        private const float TallestCell = 300;

        protected override void OnResized()
        {
            var grid = Get<Grid>()!;
            var room = Box.Size - new Vector2(grid.Padding.Horizontal, grid.Padding.Vertical) - (grid.Columns - 1) * grid.Gap;
            grid.CellSize = Vector2.Min(room / grid.Columns, new Vector2(float.MaxValue, TallestCell));
        }
    }
}

/// <summary>Something that a level brings. Until it is the next one, a lock stands for its picture.</summary>
public sealed class RewardTileController : BehaviourBase
{
    private const float TagHeight = 46;

    private readonly Icon _lock = new Icon { Shape = Icons.Locked, Colour = Palette.Text3 }.Centred(92, 92, y: 30);
    private readonly Avatar _icon = new Avatar().Centred(120, 120, y: 30);
    private readonly PlainLabel _name = Text("", Styles.Note with { Weight = FontWeight.Bold }, Alignment.Centre).AlongBottom(84, 14, 12);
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
        var isFarAway = locked && !IsNext;
        (_icon.Picture, _name.Text) = (feature.icon, Localize(feature.title));
        _name.Colour = isFarAway ? Palette.Text2 : Palette.Text;
        _icon.SetActive(!isFarAway);
        _lock.SetActive(isFarAway);
        _card.IsLive = IsNext;
        _level.Text = string.Format(Localize("HEADER_LEVEL"), level);
        _level.Tone = IsNext ? Tone.Accent : locked ? Tone.Second : Tone.Good;
    }
}
