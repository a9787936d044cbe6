/*
 * Checks which hooks run, and in which order, when scenes are loaded and objects are added,
 * activated or destroyed. Every Probe notes its hooks as "name hook" in the shared list Calls and
 * can run an action of the test's own inside its creation or destruction hook. A test sets
 * something off and then compares the list. Hooks of creation and activation run as soon as an
 * object joins an active scene, whereas starts and updates need a Host.Frame.
 */
namespace Worbix.Engine.Tests;

public sealed class LifecycleTests : EngineTest
{
    /// <summary>
    /// Static, so that the nested Probe reaches it without a reference. The test framework builds a
    /// new instance for each test, and the constructor empties the list for it.
    /// </summary>
    private static readonly List<string> Calls = [];

    public LifecycleTests() => Calls.Clear();

    [Fact]
    public void All_objects_of_a_scene_exist_before_the_first_hook_and_all_creation_hooks_run_before_any_start()
    {
        Host.Scenes.Register("Main", scene =>
        {
            // Looks for an object that is added only on the next line, so no hook may run before
            // the whole scene has been built.
            scene.Add(new Probe("a", () => Assert.NotNull(Host.Scenes.Find("b"))));
            scene.Add(new Probe("b", () => Assert.NotNull(Host.Scenes.Find("a"))));
        });
        Host.Scenes.Load("Main");

        Host.Frame();

        // Creation and activation go together object by object, while starts and updates each make
        // a round through all objects.
        Assert.Equal(["a created", "a enabled", "b created", "b enabled", "a started", "b started", "a updated", "b updated"], Calls);
    }

    [Fact]
    public void An_inactive_object_is_created_at_its_first_activation_or_when_prepared()
    {
        var root = Host.Scenes.Active.Add(new SceneObject("root"));
        var late = root.AddChild(new Probe("late").Hidden());
        var prepared = root.AddChild(new Probe("prepared").Hidden());
        Assert.Empty(Calls);

        // Runs the creation hook alone, without activating the object. The activation below must
        // then not create it a second time.
        prepared.Object.EnsureCreated();
        Assert.Equal(["prepared created"], Calls);

        late.SetActive(true);
        prepared.SetActive(true);
        Assert.Equal(["prepared created", "late created", "late enabled", "prepared enabled"], Calls);
    }

    [Fact]
    public void Replacing_a_scene_ends_the_old_objects_first_and_keeps_only_marked_roots()
    {
        Host.Scenes.Register("One", static scene =>
        {
            scene.Add(new Probe("old"));
            scene.Add(new Probe("kept")).Object.SurvivesSceneLoads = true;
        });
        Host.Scenes.Register("Two", static scene => scene.Add(new Probe("new")));
        Host.Scenes.Load("One");
        Host.Frame();
        var old = Host.Scenes.Find("old")!;
        // Drops the calls from loading the first scene, so that the list shows just the change of
        // scenes.
        Calls.Clear();

        Host.Scenes.Load("Two");
        Host.Frame();

        // The marked object is neither disabled nor created anew: the only thing it notices of the
        // change is the next update.
        Assert.Equal(["old disabled", "old destroyed", "new created", "new enabled", "new started", "kept updated", "new updated"], Calls);
        Assert.False(old.IsAlive());
        Assert.Null(Host.Scenes.Find("old"));
        Assert.True(Host.Scenes.Find("kept").IsAlive());
    }

    [Fact]
    public void What_comes_to_life_while_a_scene_ends_is_kept_or_ends_with_it()
    {
        Host.Scenes.Register("Two", static scene => scene.Add(new Probe("new")));
        // Adds two objects while the scene they are added to is coming to its end. Only the marked
        // one may live on in the next scene.
        Host.Scenes.Active.Add(new Probe("old", onDestroyed: () =>
        {
            Host.Scenes.Active.Add(new Probe("short-lived"));
            Host.Scenes.Active.Add(new Probe("kept")).Object.SurvivesSceneLoads = true;
        }));

        Host.Scenes.Load("Two");
        Host.Frame();

        // Sorted, because the order of the updates doesn't matter here. What counts is that
        // "short-lived" gets none.
        Assert.Equal(["kept updated", "new updated"], Calls.Where(static call => call.EndsWith("updated")).Order());
        Assert.NotNull(Host.Scenes.Find("kept"));
    }

    [Fact]
    public void A_fault_in_one_hook_ends_only_that_call_and_is_reported()
    {
        var caught = new List<Exception>();
        // Must be in place before the faulty object is added, since its creation hook throws
        // during Add. The exception is passed to this event and doesn't come out of Add.
        Guard.ExceptionCaught += caught.Add;

        Host.Scenes.Active.Add(new Probe("faulty", static () => throw new InvalidOperationException("oops")));
        Host.Scenes.Active.Add(new Probe("sound"));
        Host.Frame();

        Assert.Equal("oops", Assert.Single(caught).Message);
        Assert.Contains("sound updated", Calls);
    }

    [Fact]
    public void Hooks_that_destroy_their_own_object_leave_no_sibling_out()
    {
        var root = new SceneObject("root");
        // The lambda needs the variable before it has its value. That works because the hook runs
        // only when the root joins the scene, after the assignment.
        Probe duplicate = null!;
        duplicate = root.AddChild(new Probe("duplicate", () => duplicate.Object.DestroyNow()));
        root.AddChild(new Probe("sibling"));

        Host.Scenes.Active.Add(root);

        // An object that ends in its creation hook is never enabled and so isn't disabled either.
        // Its sibling still gets its turn, though the list of children changes during the walk.
        Assert.Equal(["duplicate created", "duplicate destroyed", "sibling created", "sibling enabled"], Calls);
    }

    [Fact]
    public void Everything_is_destroyed_once_even_when_a_hook_destroys_the_objects_around_it()
    {
        var root = Host.Scenes.Active.Add(new SceneObject("root"));
        // Both children call for the end of the root while it is already ending, so DestroyNow is
        // entered again from within itself. Still, each child may note its end only once.
        root.AddChild(new Probe("first", onDestroyed: root.DestroyNow));
        root.AddChild(new Probe("second", onDestroyed: root.DestroyNow));
        Calls.Clear();

        root.DestroyNow();

        Assert.Equal(["first destroyed", "second destroyed"], Calls.Where(static call => call.EndsWith("destroyed")).Order());
        Assert.False(root.IsAlive());
    }

    private sealed class Probe : Component
    {
        private readonly Action? _onCreated;
        private readonly Action? _onDestroyed;

        public Probe(string name, Action? onCreated = null, Action? onDestroyed = null) =>
            (Object.Name, _onCreated, _onDestroyed) = (name, onCreated, onDestroyed);

        protected internal override void OnCreated()
        {
            // Notes the hook before running the action, so that whatever the action sets off comes
            // later in the list.
            Note("created");
            _onCreated?.Invoke();
        }

        protected internal override void OnEnabled() => Note("enabled");

        protected internal override void OnStarted() => Note("started");

        protected internal override void OnUpdate() => Note("updated");

        protected internal override void OnDisabled() => Note("disabled");

        protected internal override void OnDestroyed()
        {
            Note("destroyed");
            _onDestroyed?.Invoke();
        }

        private void Note(string hook) => Calls.Add($"{Object.Name} {hook}");
    }
}
