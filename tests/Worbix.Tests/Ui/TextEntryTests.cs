/*
 * Sends text into a NativeInputField from the host's keyboard and from NativeKeyboardManager, and
 * checks what listeners hear and when Send brings the focus back.
 */
namespace Worbix.Tests.Ui;

public sealed class TextEntryTests
{
    [Fact]
    public void A_field_tells_each_text_once_and_waits_for_more_when_it_was_emptied()
    {
        using var host = new HeadlessHost();
        var heard = new List<string>();
        var field = new TextField().Fill();
        host.Scenes.Active.Add(new Layer()).With(field);
        var input = field.Object.Add<NativeInputField>();
        input.OnTextUpdated += text => heard.Add(text);
        input.OnSend += () => field.Text = "";
        host.Frame();

        host.Click(field);
        host.Keyboard.Type("a");
        host.Frame();
        NativeKeyboardManager.Instance!.TextUpdated("ab");
        Assert.Equal("ab", field.Text);
        field.Blur();
        // The OnSend handler empties the field, which is heard as the last text, and the focus
        // returns although Blur came before.
        input.Send();

        Assert.Equal(["a", "ab", ""], heard);
        Assert.True(field.HasFocus);
        NativeKeyboardManager.Instance.HideKeyboard();
        // The field is already empty now, so the handler changes nothing and the focus stays away.
        input.Send();
        Assert.False(field.HasFocus);
    }
}
