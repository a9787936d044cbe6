/*
 * Checks how views are opened by type, by name or by object, and what they are told on the way.
 * MoreViews adds three views to the sample game, and InstantiatedViews opens them. Greeting writes
 * each step of its life to a log shared with the test, so the order of creation, parameters and
 * showing can be compared as one list.
 */
using Worbix.Scenes;

namespace Worbix.Tests.Ui;

public sealed class RegistryTests : SampleGameTest
{
    /// <summary>
    /// Has to be set here and not in the constructor. Field initializers run before the base
    /// constructor, which builds the game and asks for MoreViews, and Greeting needs the list.
    /// </summary>
    private readonly List<string> _log = [];
    private readonly InstantiatedViews _views;

    /// <summary>
    /// This can only be looked up once the base constructor has loaded the scene.
    /// </summary>
    public RegistryTests() => _views = Host.Scenes.Find<InstantiatedViews>()!;

    private protected override ViewData[] MoreViews =>
    [
        new(() => new Greeting(_log)),
        new(static () => new Plain()) { IsModal = true },
        new(static () => new Area()) { Name = "Gift", IsModal = true },
    ];

    [Fact]
    public void A_view_is_prepared_once_and_told_its_parameters_each_time()
    {
        Open("Anouk");
        Pop();
        Open("Tobias");

        // Creation is logged once, before the first parameters. At each opening the parameters
        // come before the showing, so a view can fill itself in before it is seen.
        Assert.Equal(["created", "hello Anouk", "will show", "hello Tobias", "will show"], _log);
        // The title was made with "Connection error", so this also checks that the view shows the
        // localized wording.
        Assert.Equal("No connection", Host.Scenes.Find<Greeting>()!.Title.Text);
    }

    [Fact]
    public void A_modal_opened_from_a_modal_lies_on_top()
    {
        _views.OpenModalOnClick("Gift");
        Host.Advance(0.5f);
        _views.OpenViewOnClick(typeof(Plain));
        Host.Advance(0.5f);
        Assert.Equal("Home Gift Plain", Shown);

        Push("Lobby");
        Pop();
        Assert.Equal("Home Gift Plain", Shown);
    }

    [Fact]
    public void A_view_without_the_right_parameters_stays_closed()
    {
        // Plain takes no parameter, and Greeting takes a string and not a number. Both calls are
        // refused quietly, while an unknown name throws.
        _views.OpenViewOnClick(typeof(Plain), "Anouk");
        _views.OpenViewOnClick(typeof(Greeting), 3);
        Assert.Equal("Home", Shown);
        Assert.Throws<KeyNotFoundException>(() => _views.OpenModalOnClick("Surprise"));
    }

    /// <summary>A popup over the screen doesn't end the wait. Leaving the screen ends it, even if the player comes back.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("+Offer", true)]
    [InlineData("+Lobby", false)]
    [InlineData("+Lobby -", false)]
    [InlineData("-", false)]
    public void An_answer_counts_while_the_player_waits_for_it(string way, bool counts)
    {
        Open("Anouk");
        // The callback has to be requested while the view is open, because it is tied to this
        // stay.
        var answered = Host.Scenes.Find<Greeting>()!.Ask();
        foreach (var step in way.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (step == "-")
            {
                Pop();
            }
            else
            {
                // Cuts off the plus sign: "+Lobby -" pushes Lobby and then pops it.
                Push(step[1..]);
            }
        }
        answered("answer");
        Assert.Equal(counts, _log.Contains("answer"));
    }

    /// <summary>The navigation must notice that the view has opened. Otherwise, it would wait for ever before it opens another one.</summary>
    [Fact]
    public void A_view_can_be_opened_by_its_object()
    {
        _views.OpenAndReturnModal(Host.Scenes.Find("Gift")!);
        Host.Advance(0.5f);
        Assert.Equal(("Home Gift", false), (Shown, Navigation.IsRunningAction));
    }

    private void Open(string name)
    {
        _views.OpenViewOnClick(typeof(Greeting), name);
        Host.Advance(0.5f);
    }

    private sealed class Greeting : ViewBase, IInitializeView<string>
    {
        private readonly List<string> _log;

        public Greeting(List<string> log)
        {
            _log = log;
            this.With(Title);
        }

        public Label Title { get; } = Kit.Title("Connection error");

        public Action<string> Ask() => WhileHere<string>(_log.Add);

        public void Initialize(string param1) => _log.Add($"hello {param1}");

        /// <summary>
        /// Subscribing here happens once per view. In Initialize it would happen at each opening,
        /// and the second one would log "will show" twice.
        /// </summary>
        protected override void OnCreated()
        {
            base.OnCreated();
            _log.Add("created");
            Controller.OnWillShow += () => _log.Add("will show");
        }
    }

    private sealed class Plain : ViewBase;
}
