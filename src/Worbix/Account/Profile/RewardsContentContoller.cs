/*
 * Turns the configured levels into pages of reward tiles. SetupRewardsView flattens the levels
 * into pairs of level and feature, cuts them into chunks and builds a Grid for each chunk. A
 * FittingCells component on the grid's own object recalculates columns and cell size whenever the
 * page is resized. Each RewardTileController then colours itself by comparing its level with the
 * player's, and places its icon and lock to suit the cell it gets.
 */
using System.Numerics;

namespace Worbix.Account;

/// <summary>The rewards of each level, on pages of sixteen. Below the highest level, one more page hints at what comes later.</summary>
public sealed class RewardsContentContoller : BehaviourBase
{
    private const int LastLevel = 40;
    private const int TilesPerPage = 16;

    /// <summary>All levels bring coins. The page names only those of this level, because it brings the most after the first.</summary>
    private const int LevelWithCoins = 4;

    private readonly PageRow _pages = new PageRow().Fill(bottom: 90);

    public RewardsContentContoller() => this.With(_pages, _pages.Dots.AlongBottom(56, 24));

    public void SetupRewardsView()
    {
        var own = Backend.Player.corePlayerData.GetUserLevel();
        var rewards = Rewards().ToArray();
        // The next level is the first one above the player's that has a reward, not simply the
        // player's level plus one: with rewards at 5 and 8, a player at level 5 gets 8. This needs
        // levels in ascending order. If nothing is left, the default tuple gives 0.
        var next = rewards.FirstOrDefault(reward => reward.Level > own).Level;
        var pages = rewards.Chunk(TilesPerPage).Select(page => Page(page, own, next));
        _pages.Show([.. Backend.Player.GetNextLevel().level > own ? pages.Append(Teaser()) : pages]);
    }

    private static IEnumerable<(int Level, GameFeature Feature)> Rewards()
    {
        // TakeWhile stops at the first level above LastLevel, so this too relies on ascending
        // order. A missing configuration gives no rewards, and a level without features adds none
        // of its own.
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
        var page = new Grid { Gap = new(Metrics.Gap, 44), Padding = new Insets(Metrics.Margin, 28, Metrics.Margin, 8), Alignment = Alignment.UpperCentre };
        page.Object.Add(new FittingCells(rewards.Length));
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

    /// <summary>Chooses the number of columns that gives the largest cells.</summary>
    private sealed class FittingCells(int count) : Component
    {
        private const float Slimness = 1.3f;

        protected override void OnResized()
        {
            var grid = Get<Grid>()!;
            // One extra gap is added because n cells have only n - 1 gaps between them; it is
            // subtracted again per cell below. Two to eight columns are tried, with the rows
            // rounded up: 16 tiles in 5 columns need (16 + 4) / 5 = 4 rows. The cell with the
            // longest short side wins.
            var room = Box.Size - new Vector2(grid.Padding.Horizontal, grid.Padding.Vertical) + grid.Gap;
            (grid.Columns, grid.CellSize) = Enumerable.Range(2, 7)
                .Select(columns => (columns, Cell: room / new Vector2(columns, (count + columns - 1) / columns) - grid.Gap))
                .MaxBy(static fit => MathF.Min(fit.Cell.X, fit.Cell.Y));
            // Keeps either side from exceeding 1.3 times the other: a cell of 300 by 200 becomes
            // 260 by 200.
            grid.CellSize = Vector2.Min(grid.CellSize, Slimness * new Vector2(grid.CellSize.Y, grid.CellSize.X));
        }
    }
}

/// <summary>A reward that a level brings. A small lock marks rewards of levels after the next one.</summary>
public sealed class RewardTileController : BehaviourBase
{
    private const float TagHeight = 46;

    private readonly Avatar _icon = new();
    private readonly Icon _lock = new() { Shape = Icons.Locked, Colour = Palette.Text2 };
    private readonly Plate _lockGround = Plate(Palette.Surface);
    private readonly PlainLabel _name = Text("", Styles.Note with { Weight = FontWeight.Bold }, Alignment.Centre).AlongBottom(84, 14, 12);
    /// <summary>
    /// The negative offset lifts the tag by half its height, 23, above the tile. The grid's top
    /// padding of 28 and row gap of 44 leave room for it.
    /// </summary>
    private readonly Tag _level = new Tag { Side = SkiaSharp.SKTextAlign.Center, TextSize = 28 }.AlongTop(TagHeight, -TagHeight / 2);
    private readonly Card _card;

    public RewardTileController()
    {
        _name.Wraps = true;
        this.With(_card = Card(_icon, _lockGround.With(_lock.Fill(12, 12, 12, 12)), _name).Fill(), _level);
    }

    /// <summary>True if the player's next level brings this reward.</summary>
    public bool IsNext { get; init; }

    public void SetRewardCellData(FeatureInfo feature, int level, bool locked)
    {
        var isFarAway = locked && !IsNext;
        (_icon.Picture, _name.Text) = (feature.icon, Localize(feature.title));
        _name.Colour = isFarAway ? Palette.Text2 : Palette.Text;
        _icon.Object.GetOrAdd<Group>().Alpha = isFarAway ? 0.4f : 1;
        _lockGround.SetActive(isFarAway);
        _card.IsLive = IsNext;
        _level.Text = Localize("HEADER_LEVEL", level);
        // IsNext is tested first, because a tile of the next level is locked as well and would
        // otherwise get the tone of the distant ones.
        _level.Tone = IsNext ? Tone.Accent : locked ? Tone.Second : Tone.Good;
    }

    protected override void OnResized()
    {
        const float lockSide = 64;
        // The smaller limit decides: a tile of 300 by 260 gives min(156, 80) = 80. The lock is
        // then centred at (36, -2), 4 inward from the icon's lower right corner.
        var side = MathF.Min(0.52f * Box.Width, Box.Height - 180);
        _icon.Centred(side, side, y: 34);
        _lockGround.Centred(lockSide, lockSide, side / 2 - 4, 34 - side / 2 + 4);
    }
}
