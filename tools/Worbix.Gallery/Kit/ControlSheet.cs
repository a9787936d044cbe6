/*
 * Shows small controls that depend on the program's shared state, and an info bubble at three
 * places. Build sets up the language, progress, league and game mode before it constructs any
 * control. The bubble screens take another path: they start the offline services, create the main
 * stage and open the popup that is already in it. The shared state is not restored afterwards, so
 * a method here must set what it relies on.
 */
using Worbix.Events;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Gallery;

/// <summary>The small controls that many screens use.</summary>
internal static class ControlSheet
{
    [Gallery("Controls")]
    public static Component Build()
    {
        LocalizationManager.Init();
        HeaderGallery.GiveProgress(level: 2);
        Backend.Teams.ArchivedLeague = new TeamLeague();
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.TournamentMode;

        // The notification is set before the button is placed on the screen, with a count of 3 and
        // a new Game.
        var chat = new ChatButtonController();
        chat.SetGameChatNotification(3, new Game());
        var cells = Enumerable.Range(0, 4).Select(Language).ToArray();
        // The icon is kept in a variable because it is used twice: its object is what the loader
        // spins, and the icon itself becomes the loader's child.
        var spinner = Icon(Icons.Again);
        return Screen(
            Area(chat.At(48, 60, 96, 96), new InfoPopupButton { message = "TEAM_INVITE_TITLE" }.At(220, 72, 72, 76), new LanguageButtonController().At(380, 60, 380, 96)).Fill(),
            Card([.. cells]).At(48, 220, 984, 432),
            Row(12, Mode(Icons.Teams, Tone.Sky, "Teams", GameFeature.TeamPlay),
                Mode(Icons.Event, Tone.Gold, "Events", GameFeature.Tournaments),
                Mode(Icons.Board, Tone.Accent, "Courses", GameFeature.Course1)).At(48, 740, 984, 216),
            new FeatureBreadcrumb { m_Feature = GameFeature.TeamPlay }.At(246, 720, 58, 58),
            new TournamentIconController().At(800, 72, 72, 72),
            new SpinningLoaderController { spinningTransform = spinner.Object }.At(920, 72, 72, 72).With(spinner.Fill()));
    }

    [Gallery("Info, left")]
    public static Component Left() => Bubble(new System.Numerics.Vector2(-420, 500));

    [Gallery("Info, middle")]
    public static Component Middle() => Bubble(new System.Numerics.Vector2(40, 500));

    [Gallery("Info, right")]
    public static Component Right() => Bubble(new System.Numerics.Vector2(420, 500));

    /// <summary>
    /// Cells are placed by index in steps of 108. The last of the four, index 3, starts at 324 and
    /// ends at 432, the height of the card that holds them.
    /// </summary>
    private static Component Language(int language)
    {
        var cell = new ToggleLanguageCellController().At(0, language * 108, 984, 108);
        cell.Initialise(language, SpriteManager.GetFlagFromLanguage(language), static _ => { });
        return cell;
    }

    /// <summary>
    /// The blocker is a child of the very cell it refers to through m_button, so the cell has to
    /// exist before the blocker is made.
    /// </summary>
    private static Component Mode(Sprite icon, Tone plate, string text, GameFeature feature)
    {
        var cell = ModeCell(icon, plate, text);
        return cell.With(new FeatureButtonBlocker { m_button = cell, m_feature = feature });
    }

    /// <summary>
    /// The popup is looked up inside the callback, 0.1 seconds after the stage is made, and
    /// inactive objects are included because it may not be showing yet. Only the place differs
    /// between the three callers, with x at -420, 40 and 420.
    /// </summary>
    private static Component Bubble(System.Numerics.Vector2 place)
    {
        LocalizationManager.Init();
        OfflineServices.Start();
        var stage = MainScene.Stage();
        stage.Invoke(
            () => stage.GetInChildren<InfoPopupController>(includeInactive: true)!
                .Open("Chips are what a team bets on a game. The winner takes those of both sides.", place),
            0.1f);
        return stage;
    }
}
