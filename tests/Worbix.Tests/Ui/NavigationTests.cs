/*
 * Drives the view stack of a small sample game and compares two readings after each step: the path
 * of the stack and the names of the views on show. Push and Pop let the host's time run on by
 * their wait argument, so a short or zero wait makes the next request meet a transition that is
 * still running. Later tests add what competes with plain navigation: advertisements,
 * celebrations, alerts, locks and the back key. xUnit creates the class anew for each case, so
 * each one starts at Home.
 */
using Worbix.Shop;

namespace Worbix.Tests.Ui;

public sealed class NavigationTests : SampleGameTest
{
    /// <summary>
    /// In the last case, the two modals lie over Home, which gives "Home Question Offer". Lobby is
    /// a screen, so it covers all three and is shown alone. Pop takes it off, and all three return
    /// in their old order.
    /// </summary>
    [Theory]
    [InlineData("Lobby", "/Home/Lobby", "Lobby", "Home")]
    [InlineData("Offer", "/Home/Offer", "Home Offer", "Home")]
    [InlineData("Lobby Round", "/Home/Lobby/Round", "Round", "Lobby")]
    [InlineData("Round Lobby", "/Home/Round/Lobby", "Lobby", "Home")] // "Round" isn't kept in history.
    [InlineData("Lobby Round Lobby", "/Home/Lobby/Round/Lobby", "Lobby", "Home")] // The way back never leads to the same screen.
    [InlineData("Question Offer", "/Home/Question/Offer", "Home Question Offer", "Home Question")]
    [InlineData("Question Offer Lobby", "/Home/Question/Offer/Lobby", "Lobby", "Home Question Offer")]
    public void The_way_back_uncovers_what_was_covered(string pushed, string stack, string shown, string shownAfterwards)
    {
        foreach (var view in pushed.Split(' '))
        {
            Push(view);
        }
        Assert.Equal((stack, shown), (Stack, Shown));

        Pop();
        Assert.Equal(shownAfterwards, Shown);
    }

    [Fact]
    public void A_popup_opened_again_comes_in_front_of_the_others()
    {
        Push("Offer");
        Push("Question");
        Push("Offer");
        // The third push finds Offer already lying under Question. It moves Offer to the top, so
        // the path holds it once and not twice.
        Assert.Equal(("/Home/Question/Offer", "Home Question Offer"), (Stack, Shown));

        Push("Lobby");
        Push("Offer");
        Push("Question");
        // The same two popups now lie over Lobby in the opposite order. Three pops take off
        // Question, Offer and Lobby, and Home gets back its own order, with Offer in front.
        Assert.Equal("Lobby Offer Question", Shown);

        Pop();
        Pop();
        Pop();
        Assert.Equal("Home Question Offer", Shown);
    }

    [Fact]
    public void What_is_asked_for_during_a_transition_follows_it()
    {
        Push("Lobby", wait: 0.1f);
        Push("Offer", wait: 0);
        Push("Round", wait: 0);
        Pop(wait: 0);
        // Lobby is still coming in and no time has passed since, so the two pushes and the pop
        // only wait.
        Assert.Equal("/Home/Lobby", Stack);

        Host.Advance(2);
        // The requests ran in the order they were made: Offer came over Lobby, Round covered both,
        // and the pop took Round off again.
        Assert.Equal(("/Home/Lobby/Offer", "Lobby Offer"), (Stack, Shown));
    }

    [Fact]
    public void A_jump_comes_after_what_was_asked_for_before()
    {
        Push("Lobby", wait: 0.1f);
        Push("Round", wait: 0);
        // Which view is the current one depends on the order. Round still waits here, so a jump
        // carried out at once would keep Lobby. Carried out in turn, it finds Round on top and
        // removes Lobby from beneath it.
        Navigation.ClearStackExceptRootAndCurrent();
        Host.Advance(2);
        Assert.Equal(("/Home/Round", "Round"), (Stack, Shown));
    }

    [Fact]
    public void Neither_screen_takes_presses_while_one_gives_way_to_the_other()
    {
        var presses = new List<string>();
        foreach (var name in new[] { "Home", "Lobby" })
        {
            // Both screens get a button of the same size in the same place. Whichever screen took
            // the press would add its name to the list.
            this[name].Object.GetOrAdd<Area>().With(Kit.Button("", () => presses.Add(name)).Centred(400, 400));
        }
        Host.Look();
        Push("Lobby", wait: 0.1f);
        PressBlindly(this["Lobby"]);
        Host.Keyboard.Press(Key.Escape);
        Host.Keyboard.Release(Key.Escape);
        Host.Advance(1);
        // Lobby still being on show also proves that Escape, pressed during the change, didn't
        // lead back to Home.
        Assert.Equal(("Lobby", 0), (Shown, presses.Count));

        Host.Click(this["Lobby"]);
        Assert.Equal(["Lobby"], presses);
    }

    [Fact]
    public void A_fault_in_a_screen_does_not_stop_the_change()
    {
        this["Lobby"].OnWillShow += Fail;
        this["Lobby"].OnShown += Fail;
        this["Home"].OnWillHide += Fail;
        this["Home"].OnHidden += Fail;
        Push("Lobby");
        // The second push shows that the faults of the first one didn't leave the navigation
        // waiting for a transition that never ends.
        Push("Round");
        Assert.Equal(("/Home/Lobby/Round", "Round"), (Stack, Shown));

        static void Fail() => throw new InvalidOperationException("A fault of the test's own.");
    }

    [Fact]
    public void Modals_above_the_target_go_along()
    {
        Push("Question");
        Push("Lobby");
        Push("Offer");
        // Question lies directly over Home and Offer over Lobby. Taking off Lobby and Offer alone
        // would uncover "Home Question", so the jump must remove the target's own modals as well.
        Navigation.PopToViewController(this["Home"]);
        Host.Advance(1);
        Assert.Equal(("/Home", "Home"), (Stack, Shown));
    }

    /// <summary>A jump begins during a running transition. The end of that transition must not undo the jump.</summary>
    [Theory]
    [InlineData("Home")]
    [InlineData("Lobby")]
    public void Jumps_take_over_from_a_running_transition(string target)
    {
        Push("Lobby");
        Push("Round", wait: 0.1f);
        if (target == "Home")
        {
            Navigation.PopToRoot();
        }
        else
        {
            Navigation.PopToViewController(this[target]);
        }
        Host.Advance(1);

        Assert.Equal(target, Shown);
        // Full opacity and the zero position mean that the target has come to rest. A transition
        // that went on after the jump could leave it faded or beside its place.
        Assert.Equal(1, this[target].Get<Group>()!.Alpha);
        Assert.Equal(default, this[target].Box.Local);
    }

    [Fact]
    public void A_new_root_is_on_the_stack_whatever_runs()
    {
        Push("Lobby", wait: 0.1f);
        Navigation.SetViewControllerAsRoot(this["Round"]);
        Host.Advance(1);
        Assert.Equal(("/Round", "Round"), (Stack, Shown));

        // As a pushed screen, Round isn't kept in history. As the root it must be, or the pop
        // would have nowhere to go.
        Push("Lobby");
        Pop();
        Assert.Equal("Round", Shown);
    }

    [Fact]
    public void Pushing_the_screen_on_top_changes_nothing()
    {
        Push("Lobby");
        Push("Lobby");
        Assert.Equal(("/Home/Lobby", "Lobby"), (Stack, Shown));
    }

    [Fact]
    public void New_screens_come_from_the_right_and_returning_ones_from_the_left()
    {
        Push("Lobby", wait: 0.1f);
        Assert.True(this["Lobby"].Box.Local.X > 0 && this["Home"].Box.Local.X < 0);

        // The push has to end first, so that the next reading shows the pop's own movement.
        Host.Advance(0.5f);
        Pop(wait: 0.1f);
        // The signs are the same as during the push, but the movement is reversed: Lobby now
        // leaves to the right while Home comes in from the left.
        Assert.True(this["Lobby"].Box.Local.X > 0 && this["Home"].Box.Local.X < 0);
    }

    [Fact]
    public void The_header_follows_screens_and_not_modals()
    {
        var back = Header.GetButton(HeaderButtonOption.Back)!;
        Push("Lobby");
        Push("Offer");
        // Offer is on top and has neither title nor buttons of its own, so the title and the back
        // button can only be Lobby's.
        Assert.Equal(("Friends", true), (Header.m_title!.Text, back.IsActive));

        // This closes Offer only. The click on the back button then leaves Lobby, and Home has no
        // title and no back button.
        Pop();
        Host.Click(back.Get<Button>()!);
        Host.Advance(0.5f);
        Assert.Equal(("Home", false, false), (Shown, back.IsActive, Header.m_title!.Object.IsActive));
    }

    [Fact]
    public void One_thing_is_celebrated_at_a_time_and_none_behind_an_advertisement()
    {
        var isTold = false;
        Navigation.OnVideoOpen();
        ViewNavigationManager.InTurn(() => isTold = true);
        Host.Advance(1);
        Assert.False(isTold);
        Navigation.OnVideoClose();
        Host.Advance(1);
        Assert.True(isTold);

        Navigation.OnInterstitialOpen();
        RectViewController.ShowPopup(new GameResultAlertData { GameResult = GameResult.Won });
        foreach (var view in (string[])["Award", "Level", "Level"])
        {
            Push(view, wait: 0);
        }
        // Six seconds are longer than the five after which a forgotten lock opens. The
        // advertisement must hold everything back even so.
        Host.Advance(6);
        Assert.Equal(("Home", false), (Shown, AlertViewManager.Instance!.IsShowingAlert));

        Navigation.OnInterstitialClose();
        Host.Advance(1);
        // The alert about the game's result comes first. The three celebrations wait until it is
        // dismissed.
        Assert.Equal(("Home", true), (Shown, AlertViewManager.Instance.IsShowingAlert));

        AlertViewManager.Instance.DismissCurrentAlert();
        // Each round waits for the next view, checks it and pops it. Level appears twice because
        // it was pushed twice while waiting; the second request isn't dropped as a repeat.
        foreach (var shown in (string[])["Home Award", "Level", "Level", "Home"])
        {
            Host.Advance(1);
            Assert.Equal(shown, Shown);
            Pop(wait: 0);
        }
    }

    [Fact]
    public void What_the_player_opens_does_not_wait_for_an_alert_that_waits_until_they_stop_pressing()
    {
        Host.Look();
        Host.Keyboard.Press(Key.Up);
        Host.Keyboard.Release(Key.Up);
        // This alert comes from a timer shortly after a key press, so it has to wait for the
        // player to pause. The message further down is shown directly and overtakes it.
        Navigation.Invoke(static () => RectViewController.ShowMessage("You're invited", ""), 0.1f);
        Host.Advance(0.2f);
        Assert.True(Host.Attention.IsComplete, "An alert that waits must not take the player's presses.");

        Push("Award");
        RectViewController.ShowMessage("Not enough coins", "");
        Host.Advance(0.5f);
        Assert.Equal("Home Award", Shown);
        Assert.True(AlertViewManager.Instance!.IsSaying("Not enough coins", "") && AlertViewManager.Instance.IsShowingAlert);
        AlertViewManager.Instance.DismissCurrentAlert();
        Host.Advance(0.5f);
        // Only the text is checked, because the invitation that waited may be on show by now.
        Assert.False(AlertViewManager.Instance.IsSaying("Not enough coins", ""));
    }

    [Fact]
    public void A_forgotten_lock_opens_five_seconds_after_the_last_one()
    {
        Navigation.OnInterstitialOpen();
        Navigation.OnInterstitialClose();
        Host.Advance(3);
        Navigation.IsRunningAction = true;
        // Six seconds have passed since the advertisement but only three since this lock. The
        // countdown of the older lock must not open the newer one.
        Host.Advance(3);
        Assert.True(Navigation.IsRunningAction);

        Navigation.LockNavigation(true);
        Host.Advance(3);
        Navigation.LockNavigation(true);
        // The second call came three seconds after the first, so the first would have run out by
        // now, after 7.5 seconds. The lock still holds because the count began again, 4.5 seconds
        // ago. One more second makes 5.5 and opens it.
        Host.Advance(4.5f);
        Assert.True(Navigation.IsRunningAction);

        Host.Advance(1);
        Assert.False(Navigation.IsRunningAction);
    }

    [Fact]
    public void The_back_key_reaches_the_topmost_thing_only()
    {
        Push("Lobby");
        Popups.CreateCellView(new CellListConfig { title = "Offers" });
        RectViewController.ShowConnectionErrorPopup();
        Host.Advance(0.5f);

        // Without a key this only reads the state: alert, popup and screen are all open. The
        // presses then close one of them each, from the top down, and the last press finds only
        // the root, which stays.
        Assert.Equal((true, true, "Lobby"), PressBack(null));
        Assert.Equal((false, true, "Lobby"), PressBack(Key.Escape));
        Assert.Equal((false, false, "Lobby"), PressBack(Key.Escape));
        Assert.Equal((false, false, "Home"), PressBack(Key.Escape));
        Assert.Equal((false, false, "Home"), PressBack(Key.Escape));
    }

    /// <summary>
    /// Returns what is open after the key, with half a second for the closing to finish. Null
    /// presses nothing and lets no time pass.
    /// </summary>
    private (bool Alert, bool Popup, string Shown) PressBack(Key? key)
    {
        if (key is { } pressed)
        {
            Host.Keyboard.Press(pressed);
            Host.Keyboard.Release(pressed);
            Host.Advance(0.5f);
        }
        return (AlertViewManager.Instance!.IsShowingAlert, Popups.IsShowingPopup(), Shown);
    }
}
