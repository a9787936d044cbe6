/*
 * Tests which control the keyboard reaches: the field that gets the typing, and the button that
 * Enter presses. FormKeys.Begin puts the focus into a form, while the FormKeys object in the scene
 * handles Enter for whatever lies on top. The buttons write their names to a shared list, so a
 * press that reaches the wrong control shows up there. The last test covers a button that is busy.
 */
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Tests.Ui;

public sealed class FormKeysTests() : GameTest(1080, 1920)
{
    private readonly List<string> _pressed = [];

    [Fact]
    public void Typing_goes_to_a_forms_first_field_and_Enter_to_the_main_button_on_top()
    {
        var name = Input("Name");
        var form = Screen(
            Field(name).AlongTop(104, 300),
            Button("Choose", () => _pressed.Add("Choose")).AlongTop(128, 500),
            PrimaryButton("Save", () => _pressed.Add("Save")).AlongBottom(152));
        form.Object.Add<RectViewController>();
        Open(Area(form).Fill());
        Host.Scenes.Active.Add(new FormKeys());
        Host.Frame();

        // Nothing is focused by hand here: Begin alone must lead the typing to the field. Enter
        // then skips "Choose", although it comes first, because only "Save" is a primary button.
        FormKeys.Begin(form.Object);
        Host.Keyboard.Type("Wren");
        Enter();
        Assert.Equal("Wren", name.Text);

        // From here the field would report an Enter that reached it. "Name" is missing from the
        // final list, so the popup keeps the key from the field below, even though that has just
        // been focused.
        name.Submitted += _ => _pressed.Add("Name");
        name.Focus();
        var popup = Area(Scrim(), Popup(Heading("Sure?"), Buttons(Button("No"), PrimaryButton("Yes", () => _pressed.Add("Yes"))))).Fill();
        Open(popup);
        Host.Frame();
        Host.Keyboard.Type("x");
        Enter();
        // The "x" typed under the popup must not arrive in the field.
        Assert.Equal("Wren", name.Text);
        popup.SetActive(false);
        Enter();
        Assert.Equal(["Save", "Yes", "Save"], _pressed);
    }

    [Fact]
    public void A_form_that_a_key_has_opened_takes_the_typing_over()
    {
        var name = Input("Name");
        var way = Button("Log in");
        var (ways, form) = (Screen(way.AlongTop(128, 500)), Screen(Field(name).AlongTop(104, 300)));
        Open(ways);
        Open(form);
        // The focus stays on a button whose screen is then hidden, as after a press of Enter on
        // it. Begin must take the focus away from there.
        Host.Keyboard.Focus = way;
        ways.SetActive(false);
        // No frame passes in this test, so the layout is run by hand before Begin looks for the
        // field.
        Host.Layout.RunNow(form.Object);

        FormKeys.Begin(form.Object);
        Assert.Same(name, Host.Keyboard.Focus);
    }

    [Fact]
    public void Enter_leads_through_pages_but_presses_nothing_on_them()
    {
        var pages = new PageRow().Fill(bottom: 300);
        var next = PrimaryButton("Continue", () => _pressed.Add("Continue")).AlongBottom(152);
        Open(Screen(pages, next));
        pages.Show([Area(PrimaryButton("Play", () => _pressed.Add("Play")).AlongTop(152, 300))]);
        Host.Scenes.Active.Add(new FormKeys());
        Host.Frame();
        Enter();
        // Now the button on the page is the only one left. Enter must still not press it, so the
        // list keeps its single entry.
        next.SetActive(false);
        Enter();
        Assert.Equal(["Continue"], _pressed);
    }

    [Fact]
    public void Enter_and_Escape_lead_on_from_a_reward_and_never_pay()
    {
        var reward = Screen(PrimaryButton("Continue", () => _pressed.Add("Continue")).AlongBottom(152));
        var view = reward.Object.Add(new RectViewController { Moment = Moment.Celebration, closeWithAndroidBackButton = false });
        Open(reward);
        Host.Scenes.Active.Add(new FormKeys());
        Host.Frame();
        Enter();
        // The screen may not be closed with the back button, so going back presses "Continue"
        // instead. This makes the second entry.
        view.OnBackButtonPressed();
        Assert.Equal(["Continue", "Continue"], _pressed);

        // The button with a price is of the primary kind and lies on top, and Enter must leave it
        // alone all the same.
        Open(Area(Scrim(), Popup(Buttons(PriceButton(5, () => _pressed.Add("Buy"), ButtonKind.Primary)))).Fill());
        Host.Frame();
        Enter();
        Assert.DoesNotContain("Buy", _pressed);
    }

    [Fact]
    public void A_button_that_works_takes_no_press_and_explains_itself_after_a_while()
    {
        var button = PrimaryButton("Save", () => _pressed.Add("Save"));
        Open(Screen(button.Centred(600, 152)));
        Host.Frame();

        button.IsWaiting = true;
        Host.Click(button);
        Host.Advance(4);
        // The explanation is still missing after 4 seconds and there after 6.
        Assert.False(Shows("WAITING_LONG"));
        Host.Advance(2);
        Assert.True(Shows("WAITING_LONG"));
        button.SetActive(false);
        Host.Frame();
        Assert.False(Shows("WAITING_LONG"));
        button.SetActive(true);
        // Hiding the button has removed the explanation, and it comes back after the button has
        // been visible and waiting for a while again.
        Host.Advance(6);
        Assert.True(Shows("WAITING_LONG"));

        button.IsWaiting = false;
        Host.Frame();
        Assert.False(Shows("WAITING_LONG"));
        Host.Click(button);
        // Only the click after the waiting counts. The one during it is dropped and not made up
        // for later.
        Assert.Equal(["Save"], _pressed);
    }

    /// <summary>
    /// The frame at the end gives the scene time to react, so callers can check the result at once.
    /// </summary>
    private void Enter()
    {
        Host.Keyboard.Press(Key.Enter);
        Host.Keyboard.Release(Key.Enter);
        Host.Frame();
    }
}
