using Worbix.Engine;
using Worbix.Look;
using Worbix.Shop;
using Worbix.Ui;

namespace Worbix.Tests.Ui;

public sealed class NavigationTests : IDisposable
{
    private readonly SampleGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Lobby", "/Home/Lobby", "Lobby", "Home")]
    [InlineData("Offer", "/Home/Offer", "Home Offer", "Home")]
    [InlineData("Lobby Round", "/Home/Lobby/Round", "Round", "Lobby")]
    [InlineData("Round Lobby", "/Home/Round/Lobby", "Lobby", "Home")] // The round isn't worth coming back to.
    [InlineData("Question Offer", "/Home/Question/Offer", "Home Question Offer", "Home Question")]
    [InlineData("Question Offer Lobby", "/Home/Question/Offer/Lobby", "Lobby", "Home Question Offer")]
    public void The_way_back_uncovers_what_was_covered(string pushed, string stack, string shown, string shownAfterwards)
    {
        foreach (var view in pushed.Split(' '))
        {
            _game.Push(view);
        }
        Assert.Equal((stack, shown), (_game.Stack, _game.Shown));

        _game.Pop();
        Assert.Equal(shownAfterwards, _game.Shown);
    }

    [Fact]
    public void What_is_asked_for_during_a_transition_follows_it()
    {
        _game.Push("Lobby", wait: 0.1f);
        _game.Push("Offer", wait: 0);
        _game.Push("Round", wait: 0);
        _game.Pop(wait: 0);
        Assert.Equal("/Home/Lobby", _game.Stack);

        _game.Host.Advance(2);
        Assert.Equal(("/Home/Lobby/Offer", "Lobby Offer"), (_game.Stack, _game.Shown));
    }

    [Fact]
    public void A_jump_comes_after_what_was_asked_for_before()
    {
        _game.Push("Lobby", wait: 0.1f);
        _game.Push("Round", wait: 0);
        _game.Navigation.ClearStackExceptRootAndCurrent();
        _game.Host.Advance(2);
        Assert.Equal(("/Home/Round", "Round"), (_game.Stack, _game.Shown));
    }

    [Fact]
    public void Neither_screen_takes_presses_while_one_gives_way_to_the_other()
    {
        var presses = new List<string>();
        foreach (var name in new[] { "Home", "Lobby" })
        {
            _game[name].Object.GetOrAdd<Area>().With(Kit.Button("", () => presses.Add(name)).Centred(400, 400));
        }
        _game.Push("Lobby", wait: 0.1f);
        _game.Host.Click(_game["Lobby"]);
        _game.Host.Keyboard.Press(Key.Escape);
        _game.Host.Keyboard.Release(Key.Escape);
        _game.Host.Advance(1);
        Assert.Equal(("Lobby", 0), (_game.Shown, presses.Count));

        _game.Host.Click(_game["Lobby"]);
        Assert.Equal(["Lobby"], presses);
    }

    [Fact]
    public void A_fault_in_a_screen_does_not_stop_the_change()
    {
        _game["Lobby"].OnWillShow += Fail;
        _game["Lobby"].OnShown += Fail;
        _game["Home"].OnWillHide += Fail;
        _game["Home"].OnHidden += Fail;
        _game.Push("Lobby");
        _game.Push("Round");
        Assert.Equal(("/Home/Lobby/Round", "Round"), (_game.Stack, _game.Shown));

        static void Fail() => throw new InvalidOperationException("A fault of the test's own.");
    }

    [Fact]
    public void Modals_above_the_target_go_along()
    {
        _game.Push("Question");
        _game.Push("Lobby");
        _game.Push("Offer");
        _game.Navigation.PopToViewController(_game["Home"]);
        _game.Host.Advance(1);
        Assert.Equal(("/Home", "Home"), (_game.Stack, _game.Shown));
    }

    /// <summary>These don't wait for a running transition, and must not be undone by its end.</summary>
    [Theory]
    [InlineData("Home")]
    [InlineData("Lobby")]
    public void Jumps_take_over_from_a_running_transition(string target)
    {
        _game.Push("Lobby");
        _game.Push("Round", wait: 0.1f);
        if (target == "Home")
        {
            _game.Navigation.PopToRoot();
        }
        else
        {
            _game.Navigation.PopToViewController(_game[target]);
        }
        _game.Host.Advance(1);

        Assert.Equal(target, _game.Shown);
        Assert.Equal(1, _game[target].Get<Group>()!.Alpha);
        Assert.Equal(default, _game[target].Box.Local);
    }

    [Fact]
    public void A_new_root_is_on_the_stack_whatever_runs()
    {
        _game.Push("Lobby", wait: 0.1f);
        _game.Navigation.SetViewControllerAsRoot(_game["Round"]);
        _game.Host.Advance(1);
        Assert.Equal(("/Round", "Round"), (_game.Stack, _game.Shown));

        _game.Push("Lobby");
        _game.Pop();
        Assert.Equal("Round", _game.Shown);
    }

    [Fact]
    public void Pushing_the_screen_on_top_changes_nothing()
    {
        _game.Push("Lobby");
        _game.Push("Lobby");
        Assert.Equal(("/Home/Lobby", "Lobby"), (_game.Stack, _game.Shown));
    }

    [Fact]
    public void New_screens_come_from_the_right_and_returning_ones_from_the_left()
    {
        _game.Push("Lobby", wait: 0.1f);
        Assert.True(_game["Lobby"].Box.Local.X > 0 && _game["Home"].Box.Local.X < 0);

        _game.Host.Advance(0.5f);
        _game.Pop(wait: 0.1f);
        Assert.True(_game["Lobby"].Box.Local.X > 0 && _game["Home"].Box.Local.X < 0);
    }

    [Fact]
    public void The_header_follows_screens_and_not_modals()
    {
        var back = _game.Header.GetButton(HeaderButtonOption.Back)!;
        _game.Push("Lobby");
        _game.Push("Offer");
        Assert.Equal(("Friends", true), (_game.Header.m_title!.Text, back.IsActive));

        _game.Pop();
        _game.Host.Click(back.Get<Button>()!);
        _game.Host.Advance(0.5f);
        Assert.Equal(("Home", false, false), (_game.Shown, back.IsActive, _game.Header.m_title!.Object.IsActive));
    }

    [Fact]
    public void A_forgotten_lock_opens_five_seconds_after_the_last_one()
    {
        _game.Navigation.LockNavigation(true);
        _game.Host.Advance(3);
        _game.Navigation.LockNavigation(true);
        _game.Host.Advance(4.5f);
        Assert.True(_game.Navigation.IsRunningAction);

        _game.Host.Advance(1);
        Assert.False(_game.Navigation.IsRunningAction);
    }

    [Fact]
    public void The_back_key_reaches_the_topmost_thing_only()
    {
        _game.Push("Lobby");
        _game.Popups.CreateCellView(new CellListConfig { title = "Offers" });
        RectViewController.ShowConnectionErrorPopup();
        _game.Host.Advance(0.5f);

        Assert.Equal((true, true, "Lobby"), PressBack(null));
        Assert.Equal((false, true, "Lobby"), PressBack(Key.Escape));
        Assert.Equal((false, false, "Lobby"), PressBack(Key.Escape));
        Assert.Equal((false, false, "Home"), PressBack(Key.Escape));
        Assert.Equal((false, false, "Home"), PressBack(Key.Escape));
    }

    private (bool Alert, bool Popup, string Shown) PressBack(Key? key)
    {
        if (key is { } pressed)
        {
            _game.Host.Keyboard.Press(pressed);
            _game.Host.Keyboard.Release(pressed);
            _game.Host.Advance(0.5f);
        }
        return (Worbix.Ui.AlertViewManager.Instance!.IsShowingAlert, _game.Popups.IsShowingPopup(), _game.Shown);
    }
}
