using SkiaSharp;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>The pictures and colours of an event.</summary>
/// <param name="Background">Fills the event's cell or header.</param>
/// <param name="StatsViewIcon">An icon in one colour.</param>
/// <param name="RimTint">The colour of the cell's lower edge.</param>
/// <param name="Characters">The bots of a solo event; null for other events.</param>
public sealed record EventVisualConfig(
    Sprite Background, Sprite Icon, Sprite StatsViewIcon, SKColor RimTint, SKColor AvatarBackgroundColor, Sprite? Characters = null)
{
    internal const string Tournament = "ClassicTournamentVisualConfig";

    internal static IReadOnlyDictionary<string, EventVisualConfig> All { get; } = new Dictionary<string, EventVisualConfig>
    {
        ["HighScoreEventVisualConfig"] = Create(Palette.DoubleWord, Icons.Best),
        ["TotaliserEventVisualConfig"] = Create(Palette.DoubleLetter, Icons.Points),
        [Tournament] = Create(Palette.TripleWord, Icons.Leaderboard),
        ["SoloEventGarden"] = CreateSolo(Palette.Rgb(0x22744E), 0),
        ["SoloEventOcean"] = CreateSolo(Palette.Rgb(0x226C88), 4),
        ["SoloEventSpace"] = CreateSolo(Palette.TripleLetter, 8),
    };

    private static EventVisualConfig Create(SKColor colour, Sprite icon) => new(
        Banner.Draw(colour), Awards.Achievement(icon, isWon: true), icon, Brush.Mix(colour, Palette.Shadow, 0.45f), colour);

    private static EventVisualConfig CreateSolo(SKColor colour, int firstRival) =>
        Create(colour, Icons.Event) with { Characters = Banner.Group(firstRival) };
}

public static class EventLooks
{
    extension(EventUtils)
    {
        /// <summary>Returns the pictures and colours of an event. The number in a solo event's name makes no difference.</summary>
        public static EventVisualConfig GetVisualConfig(string name) => EventVisualConfig.All.GetValueOrDefault(name.Split('-')[0])
            ?? throw new ArgumentOutOfRangeException(nameof(name), $"Unknown key: {name}");
    }
}
