/*
 * Builds the seven pages that explain team play, each with a picture above a heading and a
 * paragraph. Create pairs the texts with pictures, most of them drawn by the helpers below, and
 * makes new components on each call. The helpers place their parts around an area of size zero, so
 * offsets count from the middle of the picture, with positive y upwards.
 */
namespace Worbix.Lobby;

internal static class TeamPlayPages
{
    /// <summary>
    /// Has to equal the number of pages that Create returns, so change both together.
    /// </summary>
    public const int Count = 7;

    public static Component[] Create() =>
    [
        Page(Localize("TEAM_TUTORIAL_TEAM_TITLE"), Localize("TEAM_TUTORIAL_TEAM"), Members()),
        Page(Localize("TEAM_TUTORIAL_BET_TITLE"), Localize("TEAM_TUTORIAL_BET"), Chips(3)),
        Page(Localize("TEAM_TUTORIAL_OPPONENT_TITLE"), Localize("TEAM_TUTORIAL_OPPONENT"), Opponents()),
        Page(Localize("TEAM_TUTORIAL_GAME_TITLE"), Localize("TEAM_TUTORIAL_GAME"), Tiles(Localize("GAME_RESULT_WON_TILES"), 180, 20).Centred(1000, 240)),
        Page(Localize("TEAM_TUTORIAL_WIN_TITLE"), Localize("TEAM_TUTORIAL_WIN"), Shares()),
        Page(Localize("TEAM_TUTORIAL_LEAGUE_TITLE"), Localize("TEAM_TUTORIAL_LEAGUE"), Trophies()),
        Page(Localize("TEAM_TUTORIAL_PRIZE_TITLE"), Localize("TEAM_TUTORIAL_PRIZE"), new Coin().Centred(360, 360)),
    ];

    private static Area Page(string title, string text, Component picture) => Area(
        Area(picture).AlongTop(680, 40),
        Heading(title).AlongTop(80, 800, Metrics.Margin),
        Paragraph(text, Alignment.UpperCentre).AlongTop(260, 904, 110));

    private static Area Members()
    {
        var team = Area().Centred(0, 0);
        for (var i = 0; i < 6; i++)
        {
            // Two rows of three. The remainder picks the column and i < 3 the upper row: member 4
            // gets x = 0 and y = -140, the middle of the lower row.
            team.With(Avatar(i * 2).Centred(240, 240, (i % 3 - 1) * 280, i < 3 ? 140 : -140));
        }
        return team;
    }

    private static Area Chips(int count)
    {
        var chips = Area().Centred(0, 0);
        for (var i = 0; i < count; i++)
        {
            // Subtracting half of count - 1 keeps the row centred for any count: three chips stand
            // at x = -220, 0 and 220, two would stand at -110 and 110. The y offset alternates
            // between -30 and 30.
            chips.With(new Chip().Centred(280, 280, (i - (count - 1) / 2f) * 220, i % 2 * 60 - 30));
        }
        return chips;
    }

    private static Area Opponents()
    {
        var cards = Area().Centred(0, 0);
        for (var i = 0; i < 3; i++)
        {
            var card = new Slab { Tone = Tone.Ivory, Corner = Metrics.PopupCorner };
            // Spreads the cards like a fan around the upright middle one: the first is at (-110,
            // -20) with a tilt of 9, the last at (110, 20) with a tilt of -9.
            cards.With(card.With(Avatar(5 + i).Centred(240, 240, y: 20)).Centred(360, 440, (i - 1) * 110, -20 * (1 - i)).Tilted((1 - i) * 9));
        }
        return cards;
    }

    private static Area Shares() => Area(
        new Chip().Centred(260, 260, y: 150),
        Icon(Icons.Teams, Tone.Sky).Centred(220, 220, -200, -170),
        Avatar(0).Centred(220, 220, 200, -170)).Centred(0, 0);

    private static Area Trophies()
    {
        var trophies = Area().Centred(0, 0);
        for (var division = 1; division <= 4; division++)
        {
            // 2.5 is the middle of divisions 1 to 4, so the trophies climb from (-337.5, -105) to
            // (337.5, 105).
            trophies.With(new Picture { Sprite = SpriteManager.GetLeagueTrophy(division) }.Centred(220, 220, (division - 2.5f) * 225, (division - 2.5f) * 70));
        }
        return trophies;
    }
}
