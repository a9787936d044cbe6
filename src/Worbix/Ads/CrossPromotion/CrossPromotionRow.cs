namespace Worbix.Ads.CrossPromo;

/// <summary>A row of the home screen that leads to another game. It names the maker, and says what the game is about.</summary>
internal sealed class CrossPromotionRow : Component
{
    public const float Height = 192;

    /// <param name="ground">Pictures behind the texts. They can be seen on the right, where the texts leave room for them.</param>
    public CrossPromotionRow(Component picture, PlainLabel tagLine, Action clicked, params ReadOnlySpan<Component?> ground)
    {
        var card = new Slab { Tone = Tone.Second, Edge = Metrics.ThickEdge }.AlongTop(160, 8, Metrics.Margin);
        var behind = Area().Fill(bottom: Metrics.ThickEdge).With(ground);
        behind.Object.Add(new Clip { Corner = Metrics.CardCorner });
        var end = ground.IsEmpty ? 100 : 280;
        this.Fill().With(card.OnClick(clicked).With(
            behind,
            picture.At(28, 23, 104, 104),
            Header(Alignment.Left).Fill(160, 26, end, 92),
            tagLine.Fill(160, 66, end, 32),
            ground.IsEmpty ? Chevron().AtRight(20, 49, 52, 52) : null));
    }

    /// <summary>The text "From the makers of Worbix".</summary>
    public static RichLabel Header(Alignment alignment)
    {
        var header = Paragraph(SisterGames.Header, alignment);
        (header.Style, header.Colour, header.Wraps) = (Styles.Tag, Palette.Text, false);
        return header;
    }
}
