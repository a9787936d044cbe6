/*
 * Maps a game's result to what its closing alert shows: text keys, tile state, icon, band colour
 * and confetti. GameResultAlertView asks Of for the record and localises the keys.
 */
namespace Worbix.Ui;

/// <summary>The content of the alert at the end of a game. The texts are keys of translations.</summary>
internal sealed record GameResultVisual(string Title, string BodyText, string Tiles, TileState TileState, Sprite Icon, Tone Band, bool HasConfetti = false)
{
    /// <summary>
    /// Shared by two results: OpponentResigned copies it and replaces only the title and body, so
    /// the tiles, gold band and confetti stay.
    /// </summary>
    private static readonly GameResultVisual Won =
        new("GAME_RESULT_WON", "GAME_RESULT_WON_BODY", "GAME_RESULT_WON_TILES", TileState.Right, Icons.Won, Tone.Gold, HasConfetti: true);

    /// <summary>
    /// A value without a case of its own counts as won.
    /// </summary>
    public static GameResultVisual Of(GameResult result) => result switch
    {
        GameResult.Lost => new("GAME_RESULT_LOST", "GAME_RESULT_LOST_BODY", "GAME_RESULT_LOST_TILES", TileState.Seen, Icons.Again, Tone.Accent),
        GameResult.Draw => new("GAME_RESULT_DRAW", "GAME_RESULT_DRAW_BODY", "GAME_RESULT_DRAW_TILES", TileState.Idle, Icons.Friends, Tone.Sky),
        GameResult.PlayerResigned =>
            new("REMATCH_ALERT_TITLE_LOST_RESIGN", "GAME_RESULT_PLAYER_RESIGNED_BODY", "GAME_RESULT_PLAYER_RESIGNED_TILES", TileState.Seen, Icons.Resign, Tone.Bad),
        GameResult.OpponentResigned => Won with { Title = "MAIN_COMPLETED_GAME_RESIGN_OPPONENT_FORMAT", BodyText = "GAME_RESULT_OPPONENT_RESIGNED_BODY" },
        _ => Won,
    };
}
