namespace Worbix.Round;

/// <summary>The pictures of the boosters. The booster for bonus tiles has one for each mark that it can put on a tile, such as "D".</summary>
public sealed class TieredBoosterVisualMapping
{
    public static TieredBoosterVisualMapping Default { get; } = new()
    {
        BoosterMaps =
        [
            .. BoosterInfo.All.Where(static booster => booster.Type != BoosterType.BonusTile)
                .Select(static booster => new BoosterMap($"{booster.Type}", Awards.Plate(booster.Icon, booster.Tone), booster.Type)),
            Mark('D'), Mark('T'), Mark('V'), Mark('W'),
        ],
    };

    public IReadOnlyList<BoosterMap> BoosterMaps { get; init; } = [];

    private static BoosterMap Mark(char bonus) => new(
        $"{bonus}",
        new Sprite($"Bonus{bonus}", 100, 100, (canvas, size) => TileDrawing.Mark(canvas, size.Width / 2, size.Height / 2, size.Width * 0.92f, bonus)),
        BoosterType.BonusTile);
}

public sealed record BoosterMap(string Name, Sprite Sprite, BoosterType BoosterType);
