/*
 * Builds a small game on a headless host of its own, for use as a disposable object. The
 * constructor registers and loads a scene, and loading it runs Build, which creates the stage and
 * fills in the navigation, the popups, the header and the lookup of views by name. Push and Pop
 * then ask the navigation for a change and let time pass, and Stack and Shown read the result.
 */
using Worbix.Client;
using Worbix.Engine;
using Worbix.Scenes;
using Worbix.Shop;
using Worbix.Ui;

namespace Worbix.Tests.Ui;

/// <summary>A game of a few empty screens: "Home" is the root, "Lobby" is kept in history, "Round" is not, "Offer" and "Question" are modals.</summary>
internal sealed class SampleGame : IDisposable
{
    private readonly Dictionary<string, RectViewController> _views = [];

    /// <summary>
    /// The given views are added after the built-in ones and can be pushed by name like them.
    /// </summary>
    public SampleGame(params ViewData[] more)
    {
        LocalizationManager.SetUpLocalizer("en");
        Host.Scenes.Register("Sample", scene => scene.Add(new Layer().With(Build(more))));
        Host.Scenes.Load("Sample");
        Host.Advance(0.1f);
    }

    public HeadlessHost Host { get; } = new();

    public ViewNavigationManager Navigation { get; private set; } = null!;

    public ModalNavigationController Popups { get; private set; } = null!;

    public WorbixHeaderController Header { get; private set; } = null!;

    public string Stack => Navigation.GetStackOfViewControllersAsString();

    /// <summary>The views on the screen, the top one last.</summary>
    public string Shown => string.Join(' ', Host.Scenes.FindAll<RectViewController>().Select(view => view.Object.Name));

    /// <summary>
    /// An unknown name throws a KeyNotFoundException.
    /// </summary>
    public RectViewController this[string name] => _views[name];

    public void Push(string name, float wait = 0.5f)
    {
        Navigation.Push(_views[name]);
        Host.Advance(wait);
    }

    public void Pop(float wait = 0.5f)
    {
        Navigation.Pop();
        Host.Advance(wait);
    }

    public void Dispose() => Host.Dispose();

    private Stage Build(ViewData[] more)
    {
        // The header is assigned within the argument list, so the stage and the navigation manager
        // below share the same one.
        var stage = new Stage(
            [
                View("Home"),
                View("Lobby") with { Title = "Friends", Buttons = [HeaderButtonOption.Back] },
                View("Round") with { IsKept = false },
                View("Offer") with { IsModal = true },
                View("Question") with { IsModal = true },
                new(static () => new InfoPopupController()) { IsModal = true },
                .. more,
            ],
            Header = new WorbixHeaderController());
        stage.Object.Add<PurchaseAssistant>();
        Popups = stage.Object.Add(new ModalNavigationController { modalCanvas = stage.Popups.Object });
        Navigation = stage.Object.Add(new ViewNavigationManager
        {
            rootViewController = stage.Root, m_headerController = Header, CoverTakesBackKey = MainScene.CloseCover,
        });
        // Views that aren't on show are inactive. Without them the lookup would miss nearly
        // everything that a caller wants to push. If two views had the same name, the later one
        // would replace the earlier.
        foreach (var view in stage.Object.GetAllInChildren<RectViewController>(includeInactive: true))
        {
            _views[view.Object.Name] = view;
        }
        return stage;
    }

    private static ViewData View(string name) => new(() => new Area().Named(name));
}
