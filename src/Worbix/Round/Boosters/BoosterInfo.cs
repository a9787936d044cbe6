namespace Worbix.Round;

/// <summary>The values that differ between boosters. Screens show the boosters in the order of this list. A test finds incomplete boosters.</summary>
/// <param name="Type">The booster's type. The names of the booster's products and texts begin with it.</param>
/// <param name="Best">The flag of the highest level. The flags of the lower levels are the two bits below it.</param>
/// <param name="Icon">The booster's picture on buttons and in explanations.</param>
/// <param name="Tone">The colour behind the icon.</param>
/// <param name="Create">Makes the booster that a round uses.</param>
/// <param name="Describe">Returns a short text about the effect of a level.</param>
internal sealed record BoosterInfo(
    BoosterType Type, BoosterSubtype Best, Sprite Icon, Tone Tone,
    Func<TieredBoosterSettings, BoosterLevels, IBooster> Create, Func<int, BoosterLevels, string> Describe)
{
    public static readonly IReadOnlyList<BoosterInfo> All =
    [
        new(BoosterType.TimeExtension, BoosterSubtype.TimeExtension_L2, Icons.Time, Tone.Sky,
            static (level, levels) => new TimeTieredBooster(level, levels.TimeBooster),
            static (level, levels) => Localize("BOOSTER_SECONDS", levels.TimeBooster[level])),
        new(BoosterType.BonusTile, BoosterSubtype.BonusTile_L2, Icons.Board, Tone.Sky,
            static (level, levels) => new BonusTileTieredBooster(level, levels.BonusTileBooster),
            static (_, _) => Localize("BOOSTER_MARKS")),
        new(BoosterType.ExtraWords, BoosterSubtype.ExtraWords_L2, Icons.Words, Tone.Good,
            static (level, levels) => new ExtraWordsTieredBooster(level, levels.ExtraWordBooster),
            static (level, levels) => Localize("BOOSTER_WORDS", levels.ExtraWordBooster[level].maxMoves)),
    ];

    /// <summary>The keys of the booster's name and of the text that explains it.</summary>
    public string[] TextKeys => [$"BOOSTER_{Type}", $"BOOSTER_{Type}_ABOUT"];

    public string Name => Localize(TextKeys[0]);

    public string About => Localize(TextKeys[1]);

    public static BoosterInfo Of(BoosterType type) => All.First(booster => booster.Type == type);
}
