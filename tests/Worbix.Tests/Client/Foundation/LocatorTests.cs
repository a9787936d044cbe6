/*
 * Tests how one object per type is found and kept: by the Locator, and by two base classes for
 * singletons, one in Worbix.Client and one in Worbix.Client.Modules. The tests register a scene,
 * load it and run a frame before they look at the result. The small classes at the end are the
 * objects to be found.
 */
using Worbix.Client.Modules;

namespace Worbix.Tests.Client;

public sealed class LocatorTests : GameTest
{
    [Fact]
    public void A_scene_reload_makes_room_for_the_new_screen()
    {
        // The screen is inactive and nobody passes it to Locator.Add, so Get has to find it in the
        // scene by itself.
        Host.Scenes.Register("Main", static scene => scene.Add(new Screen()).SetActive(false));
        Host.Scenes.Load("Main");
        Host.Frame();
        var first = Locator.Get<Screen>();

        Host.Scenes.Load("Main");
        Host.Frame();
        var second = Locator.Get<Screen>();

        Assert.NotSame(first, second);
        Assert.True(second.IsAlive());
    }

    [Fact]
    public void Two_living_objects_for_one_type_are_an_error_and_the_same_one_twice_is_not()
    {
        var first = Host.Scenes.Active.Add(new Screen());
        Locator.Add(first);
        Locator.Add(first);

        var error = Assert.Throws<InvalidOperationException>(() => Locator.Add(typeof(Screen), Host.Scenes.Active.Add(new Screen())));
        Assert.Contains(" can't be replaced. An instance is already set", error.Message);

        // The second screen is still in the scene, since it was added there before the Locator
        // refused it. The null shows that LocateFirst doesn't go looking for it.
        first.Object.DestroyNow();
        Assert.Null(Locator.LocateFirst(typeof(Screen)));
    }

    [Fact]
    public void A_singleton_survives_scene_loads_sends_later_ones_away_and_ends_with_the_program()
    {
        var made = Manager.Instance!;
        Assert.Equal("Sing_" + typeof(Manager).FullName, made.Object.Name);

        Host.Scenes.Register("Main", static scene => scene.Add(new Manager()));
        Host.Scenes.Load("Main");
        Host.Frame();
        Assert.Same(made, Manager.Instance);
        // The scene brought a Manager of its own, which had to give way to the first. Inactive
        // objects count, so hiding it wouldn't be enough.
        Assert.Single(Host.Scenes.FindAll<Manager>(includeInactive: true));

        made.Object.DestroyNow();
        Assert.NotSame(made, Manager.Instance);
    }

    [Fact]
    public void No_singleton_comes_to_life_while_the_program_ends()
    {
        var manager = Manager.Instance!;
        // Starts with a value, so that a null at the end proves that Farewell ran and was given no
        // instance.
        Manager? late = manager;
        Host.Scenes.Active.Add(new Farewell { Said = () => late = Manager.Instance });

        Host.Dispose();
        Assert.Null(late);
        Assert.False(manager.IsAlive());
    }

    [Fact]
    public void A_core_module_is_made_from_its_template_and_never_again()
    {
        // This must come before the template is set, because without one there is nothing to make
        // the module from.
        Assert.Throws<SingletonException>(() => Module.Instance);
        Module.Template = static () => new Module().Object;
        var made = Module.Instance!;
        Assert.Equal("Core-Module", made.Object.Name);

        Host.Scenes.Register("Main", static scene => scene.Add(new Module()));
        Host.Scenes.Load("Main");
        Host.Frame();
        Assert.Same(made, Module.Instance);
        Assert.Same(made, Assert.Single(Host.Scenes.FindAll<Module>(includeInactive: true)));

        made.Object.DestroyNow();
        // The template is still set, but a destroyed module isn't made again, whereas Manager
        // above gets a new instance.
        Assert.Null(Module.Instance);
    }

    private sealed class Screen : Component;

    /// <summary>
    /// Runs an action when it is destroyed, which lets a test look at the game in the middle of its
    /// end.
    /// </summary>
    private sealed class Farewell : Component
    {
        public required Action Said { get; init; }

        protected override void OnDestroyed() => Said();
    }

    private sealed class Module : Worbix.Client.Modules.Singleton<Module>;

    private sealed class Manager : Worbix.Client.Singleton<Manager>;
}
