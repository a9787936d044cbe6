/*
 * Tests the queue of alerts: their order, the dark screen behind them, and the ways in which they
 * are answered or closed. Show puts an alert in the queue whose callbacks write to a shared log,
 * and Confirm answers the current one and leaves time for the next to come. As alerts change over
 * time, the tests advance the clock before they compare the log or click a button.
 */
using SkiaSharp;

namespace Worbix.Tests.Ui;

public sealed class AlertTests : SampleGameTest
{
    private readonly List<string> _log = [];

    private static AlertViewManager Alerts => AlertViewManager.Instance!;

    private static AlertViewNew Current => Alerts.CurrentAlert!;

    /// <summary>
    /// The buttons are looked up anew at each use, in whatever alert is current then. A test that
    /// needs a button of an alert that is about to close must keep it beforehand.
    /// </summary>
    private static IEnumerable<Button> Answers => Current.GetInChildren<Slab>()!.Object.GetAllInChildren<Button>();

    /// <summary>The brightness of the screen beside the alert.</summary>
    private float Brightness()
    {
        // The picture makes a detour through a file, and the green value of one pixel, from 0 to
        // 255, stands for the brightness.
        var file = Path.Combine(App.CachePath, "picture.png");
        Host.SavePicture(file);
        using var picture = SKBitmap.Decode(file);
        return picture.GetPixel(270, 200).Green;
    }

    [Fact]
    public void Alerts_show_one_after_another_and_an_urgent_one_next()
    {
        Show("A");
        Show("B");
        // ShowFirst overtakes the waiting B but doesn't replace A, which is already current. A
        // must still get its answer and its end before C comes.
        Alerts.ShowFirst(Alerts.NoChoicePopupTemplate, Message("C"));
        Confirm();
        Confirm();
        Confirm();

        Assert.Equal(["A shown", "A confirmed", "A hidden", "C shown", "C confirmed", "C hidden", "B shown", "B confirmed", "B hidden"], _log);
        Assert.False(Alerts.IsShowingAlert);
    }

    [Fact]
    public void After_the_last_alert_typing_goes_to_the_same_field_as_before()
    {
        var name = Kit.Input("Name");
        Open(Kit.Field(name).AlongTop(104, 100));
        Host.Frame();
        name.Focus();
        Show("A");
        Show("B");
        Confirm();
        Confirm();
        Host.Keyboard.Type("Wren");
        Host.Frame();
        Assert.Equal("Wren", name.Text);
    }

    [Fact]
    public void The_screen_stays_dark_between_two_alerts()
    {
        var bright = Brightness();
        Show("A");
        Show("B");
        Host.Advance(0.5f);
        var dark = Brightness();
        // The lower limit of 1 excludes a completely black picture.
        Assert.InRange(dark, 1, bright * 0.6f);

        Host.Click(Answers.First());
        for (var frame = 0; frame < 30; frame++)
        {
            Host.Frame();
            // The limit lies below the full brightness: if bright is 200, dark is at most 120 and
            // the limit at most 168. If the background faded out and in again between A and B, a
            // frame would exceed it.
            Assert.InRange(Brightness(), 1, dark * 1.4f);
        }
        Assert.Equal(["A shown", "A confirmed", "A hidden", "B shown"], _log);

        Confirm();
        Assert.Equal(bright, Brightness());
    }

    [Fact]
    public void A_second_click_comes_too_late()
    {
        Show("A");
        Show("B");
        // The place is kept before the first press, because Answers could lead to another alert
        // after it.
        var place = Answers.First().Box.WorldCentre;
        Host.Look();
        foreach (var press in new[] { place, place with { X = place.X + 60 } })
        {
            Host.Drag(press, press, frames: 1);
        }
        // The second press and this call come while A is already on its way out. Neither may
        // answer A again nor close B, so the log must end with "B shown".
        Alerts.DismissCurrentAlert();
        Host.Advance(0.5f);

        Assert.Equal(["A shown", "A confirmed", "A hidden", "B shown"], _log);
    }

    [Fact]
    public void A_question_that_closes_does_not_begin_its_work_again()
    {
        var work = new TaskCompletionSource();
        Alerts.Show(Alerts.ConfirmationPopupTemplate, new MessageChoiceAlertData
        {
            confirmButtonText = "Yes",
            WaitsFor = () =>
            {
                _log.Add("begun");
                return work.Task;
            },
        });
        // The confirming button is the last one. It is kept, because the second click must hit the
        // same button after the work has ended.
        var yes = Answers.Last();
        Host.Click(yes);
        Host.Advance(0.5f);
        work.SetResult();
        Host.Frame();
        Host.Click(yes);
        Host.Advance(0.5f);

        // The alert closes only through the finished task. The click during the closing must not
        // call WaitsFor again, so "begun" is the single entry.
        Assert.Equal((1, false), (_log.Count, Alerts.IsShowingAlert));
    }

    [Fact]
    public void An_alert_that_needs_an_answer_ignores_the_back_key_but_not_its_buttons()
    {
        Show("A");
        // This flag holds off DismissCurrentAlert only. An answer through Confirm still closes the
        // alert.
        Current.isDismissable = false;
        Alerts.DismissCurrentAlert();
        Host.Advance(0.5f);
        Assert.True(Alerts.IsShowingAlert);

        Confirm();
        Assert.False(Alerts.IsShowingAlert);
    }

    [Fact]
    public void A_press_beside_an_alert_closes_it_without_an_answer()
    {
        Show("A");
        Host.Look();
        // A drag that starts and ends at the same point is a press, here outside the alert.
        Host.Drag(new(0, 900), new(0, 900), frames: 1);
        Host.Advance(0.5f);
        Assert.Equal(["A shown", "A hidden"], _log);
    }

    [Fact]
    public void Waiting_alerts_go_with_their_scene()
    {
        Show("A");
        Show("B");
        // Loading a scene must remove A, which is visible, and also B, which would otherwise move
        // up and appear in the new scene.
        Host.Scenes.Load("Sample");
        Host.Advance(0.5f);
        Assert.False(Alerts.IsShowingAlert);

        Show("C");
        Host.Advance(0.5f);
        // The manager must still work after its queue was dropped, so a new alert is shown as
        // usual.
        Assert.Equal("C shown", _log[^1]);
    }

    [Fact]
    public void A_fault_in_an_answer_keeps_no_alert_on_the_screen()
    {
        // Both callbacks throw, the answer and the one at the end. The alert must leave
        // nevertheless and make room for B, whose entry is the only one because this alert logs
        // nothing.
        Alerts.Show(Alerts.NoChoicePopupTemplate, new SingleButtonAlertData
        {
            OnConfirm = static () => throw new InvalidOperationException(),
            OnHidden = static () => throw new InvalidOperationException(),
        });
        Show("B");
        Confirm();

        Assert.Equal(["B shown"], _log);
    }

    [Fact]
    public void An_answer_is_told_by_its_place_in_the_list()
    {
        var chosen = -1;
        Alerts.Show(new(static () => new MultipleChoiceAlertViewGeneric()), new MultipleChoiceAlertDataGeneric
        {
            Choices = ["Fox", "Owl", "Cat"],
            OnConfirmChoice = choice => chosen = choice,
            OnConfirm = () => _log.Add($"confirmed {chosen}"),
        });
        Host.Advance(0.5f);
        Host.Click(Answers.ElementAt(1));

        // The text also proves the order: OnConfirmChoice has run before OnConfirm, or it would be
        // "confirmed -1". Places count from 0, so Owl is 1.
        Assert.Equal(["confirmed 1"], _log);
    }

    [Fact]
    public void One_of_three_answers_is_told_by_its_text()
    {
        Alerts.Show(new(static () => new MultipleChoiceAlertView()), new MultipleChoiceAlertData
        {
            choice1Text = "Fox",
            choice2Text = "Owl",
            choice3Text = "Cat",
            OnConfirmChoice = _log.Add,
        });
        // The alert gets time to come in before the click. Here the callback receives the text of
        // the choice, not its place.
        Host.Advance(0.5f);
        Host.Click(Answers.ElementAt(2));

        Assert.Equal(["Cat"], _log);
    }

    private void Show(string name) => Alerts.Show(Alerts.NoChoicePopupTemplate, Message(name));

    private SingleButtonAlertData Message(string name) => new()
    {
        m_titleText = name,
        OnShown = _ => _log.Add($"{name} shown"),
        OnConfirm = () => _log.Add($"{name} confirmed"),
        OnHidden = () => _log.Add($"{name} hidden"),
    };

    private void Confirm()
    {
        // The first wait lets the alert come in, the second lets it leave and the next one appear.
        // The answer is called directly, without a click, so the current alert must be a
        // ChoiceAlertViewNew.
        Host.Advance(0.5f);
        ((ChoiceAlertViewNew)Current).Confirm();
        Host.Advance(0.5f);
    }
}
