namespace Worbix.Account;

/// <summary>A player's picture, name and ranking at the top of the screen. In a wide window, they are larger and on the left.</summary>
internal static class RankedPlayer
{
    public static Area Head(AvatarImage avatar, PlainLabel name, PlainLabel ranking)
    {
        var head = Area(
            avatar.At(Metrics.Margin, 208, 180, 180).Wide(static part => part.At(-180, 260, 360, 360)),
            name.At(292, 200, 736, 80).Wide(static part => part.At(-440, 680, 880, 80)),
            ranking.At(292, 290, 260, 90).Wide(static part => part.At(-200, 770, 400, 90))).Fill();
        head.Object.Add(new ResponsiveLayout(isLandscape => name.Alignment = ranking.Alignment = isLandscape ? Alignment.Centre : Alignment.Left));
        return head;
    }
}
