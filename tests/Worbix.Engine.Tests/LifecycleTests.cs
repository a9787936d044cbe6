namespace Worbix.Engine.Tests;

public sealed class LifecycleTests : IDisposable
{
    private static readonly List<string> Calls = [];
    private readonly HeadlessHost _host = new();

    public LifecycleTests() => Calls.Clear();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void All_objects_of_a_scene_exist_before_the_first_hook_and_all_creation_hooks_run_before_any_start()
    {
        _host.Scenes.Register("Main", static scene =>
        {
            scene.Add(new Probe("a", static () => Assert.NotNull(Host.Current.Scenes.Find("b"))));
            scene.Add(new Probe("b", static () => Assert.NotNull(Host.Current.Scenes.Find("a"))));
        });
        _host.Scenes.Load("Main");

        _host.Frame();

        Assert.Equal(["a created", "a enabled", "b created", "b enabled", "a started", "b started", "a updated", "b updated"], Calls);
    }

    [Fact]
    public void An_inactive_object_is_created_at_its_first_activation_or_when_prepared()
    {
        var root = _host.Scenes.Active.Add(new SceneObject("root"));
        var late = root.AddChild(new Probe("late").Hidden());
        var prepared = root.AddChild(new Probe("prepared").Hidden());
        Assert.Empty(Calls);

        prepared.Object.EnsureCreated();
        Assert.Equal(["prepared created"], Calls);

        late.SetActive(true);
        prepared.SetActive(true);
        Assert.Equal(["prepared created", "late created", "late enabled", "prepared enabled"], Calls);
    }

    [Fact]
    public void Replacing_a_scene_ends_the_old_objects_first_and_keeps_only_marked_roots()
    {
        _host.Scenes.Register("One", static scene =>
        {
            scene.Add(new Probe("old"));
            scene.Add(new Probe("kept")).Object.SurvivesSceneLoads = true;
        });
        _host.Scenes.Register("Two", static scene => scene.Add(new Probe("new")));
        _host.Scenes.Load("One");
        _host.Frame();
        var old = _host.Scenes.Find("old")!;
        Calls.Clear();

        _host.Scenes.Load("Two");
        _host.Frame();

        Assert.Equal(["old disabled", "old destroyed", "new created", "new enabled", "new started", "kept updated", "new updated"], Calls);
        Assert.False(old.IsAlive());
        Assert.Null(_host.Scenes.Find("old"));
        Assert.True(_host.Scenes.Find("kept").IsAlive());
    }

    [Fact]
    public void What_comes_to_life_while_a_scene_ends_is_kept_or_ends_with_it()
    {
        _host.Scenes.Register("Two", static scene => scene.Add(new Probe("new")));
        _host.Scenes.Active.Add(new Probe("old", onDestroyed: () =>
        {
            _host.Scenes.Active.Add(new Probe("short-lived"));
            _host.Scenes.Active.Add(new Probe("kept")).Object.SurvivesSceneLoads = true;
        }));

        _host.Scenes.Load("Two");
        _host.Frame();

        Assert.Equal(["kept updated", "new updated"], Calls.Where(static call => call.EndsWith("updated")).Order());
        Assert.NotNull(_host.Scenes.Find("kept"));
    }

    [Fact]
    public void A_fault_in_one_hook_ends_only_that_call_and_is_reported()
    {
        var caught = new List<Exception>();
        Guard.ExceptionCaught += caught.Add;

        _host.Scenes.Active.Add(new Probe("faulty", static () => throw new InvalidOperationException("oops")));
        _host.Scenes.Active.Add(new Probe("sound"));
        _host.Frame();

        Assert.Equal("oops", Assert.Single(caught).Message);
        Assert.Contains("sound updated", Calls);
    }

    [Fact]
    public void Hooks_that_destroy_their_own_object_leave_no_sibling_out()
    {
        var root = new SceneObject("root");
        Probe duplicate = null!;
        duplicate = root.AddChild(new Probe("duplicate", () => duplicate.Object.DestroyNow()));
        root.AddChild(new Probe("sibling"));

        _host.Scenes.Active.Add(root);

        Assert.Equal(["duplicate created", "duplicate destroyed", "sibling created", "sibling enabled"], Calls);
    }

    [Fact]
    public void Everything_is_destroyed_once_even_when_a_hook_destroys_the_objects_around_it()
    {
        var root = _host.Scenes.Active.Add(new SceneObject("root"));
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
