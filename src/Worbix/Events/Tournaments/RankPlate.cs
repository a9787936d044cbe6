using SkiaSharp;

namespace Worbix.Events;

/// <summary>A place in a leaderboard, written on a plate. The plates of the first three places are gold, silver and bronze.</summary>
internal sealed class RankPlate : Component
{
    private readonly Plate _metal = new() { Corner = Metrics.PlateCorner };
    private readonly PlainLabel _text = Text("", Styles.Count, Alignment.Centre);

    public RankPlate() => this.With(_metal.Fill(), _text.Fill(8, 0, 8, 0));

    /// <param name="place">Counted from 0.</param>
    /// <param name="text">The text on the plate.</param>
    public void Show(int place, string text)
    {
        _text.Text = text;
        _text.Colour = place < 3 ? Palette.Ink : Palette.Text;
        _metal.Colour = place switch
        {
            0 => TournamentHelper.FirstPlaceColor,
            1 => TournamentHelper.SecondPlaceColor,
            2 => TournamentHelper.ThirdPlaceColor,
            _ => SKColors.Transparent,
        };
    }
}
