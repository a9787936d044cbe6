/*
 * Assembles a scene with the screen for starting a game as its root, plus the round, the
 * statistics and the game over window. Build prepares the texts and puts the result of Stage into
 * a layer. Stage creates the views, localises their labels, connects navigation and header, and
 * then adds the shared components to one object. View and Header are its helpers.
 */
using Loomwerk;
using Worbix.Look;
using Worbix.Round;
using Worbix.Ui;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>All that a player needs to practise on his own.</summary>
public static class PracticeScene
{
    public static void Build(Scene scene)
    {
        // Must come before Stage, because constructors such as NewGameController's already ask for
        // localised texts.
        LocalizationManager.Init();
        scene.Add(new Layer().With(Stage()));
    }

    internal static Component Stage()
    {
        var start = View(new NewGameController(), new RectViewController());
        var screens = Area(
            start,
            View(new GameController(), new RectViewController
            {
                // Going back to a round would start another one.
                shouldKeepInHistory = false,
                closeWithAndroidBackButton = false,
                targetFramerate = ViewFramerate.High,
            }),
            View(new StatsController(), new RectViewController { m_headerButtons = [HeaderButtonOption.Back] })).Fill();
        var modals = Area(View(new GameOverController(), new RectViewController { isModal = true, shouldKeepInHistory = false, closeWithAndroidBackButton = false })).Fill();
        // Starts empty. ModalNavigationController gets it below as its canvas.
        var popups = Area().Fill().Named("PopupCanvas");
        foreach (var part in new[] { screens, modals })
        {
            LocalizationManager.LocalizeLabelsInView(part.Object);
        }

        // Navigation and header need each other: the header's button calls OnBackPressed, so the
        // navigation is created first and gets its header afterwards.
        var navigation = new ViewNavigationManager { rootViewController = start.Get<RectViewController>() };
        navigation.m_headerController = Header(navigation.OnBackPressed);
        var stage = Area(screens, navigation.m_headerController, modals, popups).Fill();
        stage.Object.Add<SoundPlayer>();
        stage.Object.Add<PingTrackingTicker>();
        stage.Object.Add<SimpleBlackList>();
        stage.Object.Add(new ModalNavigationController { modalCanvas = popups.Object });
        // Added once its root and header are set and the modal controller is in place.
        stage.Object.Add(navigation);
        return stage;
    }

    /// <summary>
    /// Gives a view its navigation controller and its fade, and returns the same view, so that
    /// calls can be nested in the layout.
    /// </summary>
    private static T View<T>(T view, RectViewController controller) where T : Component
    {
        view.Object.Add(controller);
        view.Object.Add<WorbixFadeActivator>();
        return view;
    }

    private static HeaderController Header(Action back)
    {
        var title = Title();
        var button = IconButton(Icons.Back, back);
        var header = new HeaderController { m_title = title };
        // Ties the button to the Back option, which the statistics screen asks for in
        // m_headerButtons.
        header.m_buttons.Add(new HeaderController.HeaderButtonConfiguration(HeaderButtonOption.Back, button.Object));
        // The button ends at 48 + 96 = 144, so the title's margin of 168 leaves a gap of 24.
        return header.AlongTop(192).With(button.At(48, 60, 96, 96), title.AlongTop(64, 76, margin: 168));
    }
}
