/*
 * Gives tests a loaded sample game to navigate in. The constructor registers and loads one scene,
 * whose Build creates the stage with all views, attaches the popups and the navigation, and
 * records each view under its name. Derived tests add views through MoreViews, change the stack
 * with Push and Pop, and compare Stack and Shown.
 */
using Worbix.Scenes;
using Worbix.Shop;

namespace Worbix.Tests.Ui;

/// <summary>
/// A game of a few empty screens. "Home" is the first screen. "Lobby" is kept in history, "Round" is not. "Offer" and "Question" are popups. "Award"
/// and "Level" are celebrations.
/// </summary>
public abstract class SampleGameTest : GameTest
{
    private readonly Dictionary<string, RectViewController> _views = [];

    /// <summary>
    /// Runs before the body of a derived constructor, which can therefore already use the loaded
    /// scene and the properties below.
    /// </summary>
    protected SampleGameTest()
    {
        LocalizationManager.SetUpLocalizer("en");
        Host.Scenes.Register("Sample", scene => scene.Add(new Layer().With(Build())));
        Host.Scenes.Load("Sample");
        Host.Advance(0.1f);
    }

    /// <summary>
    /// Read while this class's constructor runs. An override can rely on its field initializers but
    /// not on anything that its own constructor assigns.
    /// </summary>
    private protected virtual ViewData[] MoreViews => [];

    protected ViewNavigationManager Navigation { get; private set; } = null!;

    protected ModalNavigationController Popups { get; private set; } = null!;

    protected WorbixHeaderController Header { get; private set; } = null!;

    protected string Stack => Navigation.GetStackOfViewControllersAsString();

    /// <summary>The names of the views on the screen, the top one last.</summary>
    protected string Shown => string.Join(' ', Host.Scenes.FindAll<RectViewController>().Select(view => view.Object.Name));

    protected RectViewController this[string name] => _views[name];

    /// <summary>
    /// The default wait is long enough for the transition to end. A shorter one stops in the middle
    /// of it, and zero leaves the request as it was made.
    /// </summary>
    protected void Push(string name, float wait = 0.5f)
    {
        Navigation.Push(_views[name]);
        Host.Advance(wait);
    }

    protected void Pop(float wait = 0.5f)
    {
        Navigation.Pop();
        Host.Advance(wait);
    }

    private Stage Build()
    {
        var stage = new Stage(
            [
                View("Home"),
                View("Lobby") with { Title = "Friends", Buttons = [HeaderButtonOption.Back] },
                View("Round") with { IsKept = false },
                View("Offer") with { IsModal = true },
                View("Question") with { IsModal = true },
                View("Award") with { IsModal = true, Moment = Moment.Celebration },
                View("Level") with { Moment = Moment.Celebration },
                new(static () => new InfoPopupController()) { IsModal = true },
                .. MoreViews,
            ],
            Header = new WorbixHeaderController());
        stage.Object.Add<PurchaseAssistant>();
        Popups = stage.Object.Add(new ModalNavigationController { modalCanvas = stage.Popups.Object });
        // Needs the stage's root and the header, so it comes after both. The back key is offered
        // to the main scene's own handler for covers.
        Navigation = stage.Object.Add(new ViewNavigationManager
        {
            rootViewController = stage.Root, m_headerController = Header, CoverTakesBackKey = MainScene.CloseCover,
        });
        // Includes the inactive views, since all but the first screen start out hidden and still
        // have to be found by name.
        foreach (var view in stage.Object.GetAllInChildren<RectViewController>(includeInactive: true))
        {
            _views[view.Object.Name] = view;
        }
        return stage;
    }

    /// <summary>
    /// An empty area is all that a test of the navigation needs. Its name serves as the key for
    /// Push and appears in Stack and Shown.
    /// </summary>
    private static ViewData View(string name) => new(() => new Area().Named(name));
}
