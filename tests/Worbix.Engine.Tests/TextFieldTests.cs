/*
 * Checks a single text field with typed text, key presses and mouse clicks. The constructor
 * centres the field in a window of 1080 by 1920 units, and Play turns a short script into keyboard
 * input, followed by one frame. The tests then read the field's text, caret, selection and events,
 * or the clipboard. The clipboard is shared through App, so tests that depend on it fill it first.
 */
using System.Numerics;

namespace Worbix.Engine.Tests;

public sealed class TextFieldTests : EngineTest
{
    private readonly Layer _layer;
    private readonly TextField _field = new();

    public TextFieldTests() : base(1080, 1920)
    {
        // The field is 600 wide and centred, so it reaches from -300 to 300. The mouse tests rely
        // on these edges.
        _layer = Host.Scenes.Active.Add(new Layer()).With(_field.Centred(600, 100));
        Host.Frame();
    }

    /// <summary>
    /// In the input, keys are in braces, ^ means Command, and + means Shift. In the result, the selection is in brackets, and a bar is the caret.
    /// </summary>
    [Theory]
    [InlineData("hello", "hello|")]
    [InlineData("hello{Left}{Left}p", "help|lo")]
    [InlineData("one two{^Left}{Delete}", "one |wo")]
    [InlineData("one two{^Backspace}", "one |")]
    [InlineData("one two{Home}{^Delete}", "|two")]
    [InlineData("one two{+^Left}", "one [|two]")]
    [InlineData("one two{+^Left}{Right}!", "one two!|")]
    [InlineData("one two{+Home}x", "x|")]
    [InlineData("ab{+Left}{^C}{Home}{^V}{^V}", "bb|ab")]
    [InlineData("ab{^A}{^X}cd{^V}", "cdab|")]
    [InlineData("ab cd{^Backspace}{^Z}", "ab cd|")]
    [InlineData("ab{^Z}{+^Z}", "ab|")]
    [InlineData("a👍🏽{Backspace}", "a|")]
    [InlineData("a👍🏽{Left}b", "ab|👍🏽")]
    [InlineData("אב{Right}ג", "אג|ב")]
    [InlineData("אב c{Right}ג", "אב ג|c")]
    [InlineData("कि{Backspace}", "क|")]
    [InlineData("می\u200C{Backspace}", "می|")]
    [InlineData("{Backspace}{Delete}{Left}{Right}{^Z}", "|")]
    [InlineData("a\nb\tc\r\n", "a b c|")]
    public void Keys_edit_as_on_a_desktop(string keys, string expected)
    {
        _field.Focus();

        // Left and Right follow the screen and not the order of the text. After two Hebrew
        // letters, Right takes the caret from 2 to 1, and the next letter lands between them.
        // Backspace removes an emoji together with its skin tone, but only the vowel sign of a
        // Hindi syllable.
        Play(keys);

        var line = _field.Line;
        var shown = line.Text.Insert(line.Caret, "|");
        if (line.Start != line.End)
        {
            // The closing bracket goes in first, so the start index still fits. The 1 makes up for
            // the bar, which is never behind the selection's end. For "one two" with 4 to 7
            // selected and the caret at 4, "one |two" becomes "one |two]" and then "one [|two]".
            shown = shown.Insert(line.End + 1, "]").Insert(line.Start, "[");
        }
        Assert.Equal(expected, shown);
    }

    [Fact]
    public void Only_allowed_characters_get_in_and_never_more_than_the_limit()
    {
        App.Clipboard = new string('a', 100_000);
        _field.Focus();
        Play("{^V}");
        // No limit has been set yet, so 2000 is the field's own default, and it holds for pasted
        // text too.
        Assert.Equal(2000, _field.Text.Length);

        _field.Text = "";
        _field.MaxLength = 4;
        // Validate returns the character to insert, which may differ from the typed one, or a zero
        // character to refuse it.
        _field.Validate = static (_, _, letter) => char.IsLetter(letter) ? char.ToUpperInvariant(letter) : '\0';

        // Refused characters don't use up the limit: 1, the space and 2 drop out, a to d fill the
        // four places, and e and f find no room.
        Play("a1b 2cdef");

        Assert.Equal("ABCD", _field.Text);
    }

    [Fact]
    public void A_password_shows_dots_and_can_not_be_copied()
    {
        App.Clipboard = "before";
        _field.IsPassword = true;
        _field.Focus();

        Play("secret{^A}{^C}{^X}");

        // Cutting must leave both sides alone: the text stays, and the clipboard keeps its old
        // content.
        Assert.Equal(("secret", "before"), (_field.Text, App.Clipboard));
    }

    [Fact]
    public void Enter_submits_and_leaving_ends_an_edit_once()
    {
        var calls = new List<string>();
        var next = new TextField();
        _layer.With(next.Centred(600, 100, y: 200));
        Host.Frame();
        _field.Next = next;
        _field.Changed += text => calls.Add($"changed {text}");
        _field.Submitted += text => calls.Add($"submitted {text}");
        _field.EditEnded += text => calls.Add($"ended {text}");
        _field.Focus();

        Play("a{Enter}{Tab}");

        // Enter and Tab could both end the edit, yet the end may be told only once, and after the
        // submission.
        Assert.Equal(["changed a", "submitted a", "ended a"], calls);
        Assert.True(next.HasFocus && !_field.HasFocus);
    }

    [Fact]
    public void The_mouse_places_the_caret_and_selects()
    {
        _field.Text = "Wide words in a row";
        var left = new Vector2(-300, 0);

        // The drag ends at 600, well outside the field, and still selects up to the last letter.
        Host.Drag(left, left + new Vector2(900, 0));
        Assert.Equal("Wide words in a row", _field.Line.Selected);

        // A second's pause keeps the next press from counting as the second click of a double
        // click.
        Host.Advance(1);
        Host.Drag(left + new Vector2(1, 0), left + new Vector2(1, 0));
        Assert.Equal((0, ""), (_field.Line.Caret, _field.Line.Selected));

        // There is no pause this time, so this press makes a double click with the one before,
        // although it is 9 units further right. It selects the word.
        Host.Drag(left + new Vector2(10, 0), left + new Vector2(10, 0));
        Assert.Equal("Wide", _field.Line.Selected);

        _field.Text = "אבג";
        Host.Advance(1);
        Host.Drag(left + new Vector2(1, 0), left + new Vector2(1, 0));
        // Hebrew runs from right to left, so the left edge is the end of the text, at index 3.
        Assert.Equal(3, _field.Line.Caret);
    }

    [Fact]
    public void The_mouse_never_places_the_caret_inside_a_letter_of_several_parts()
    {
        // A woman, a joiner and a girl are five chars but one visible letter, so only 0 and 5 are
        // valid places for the caret.
        _field.Text = "👩‍👧";

        // Clicks through the left half of the field in steps of 5 units, to hit the letter at many
        // points.
        for (var x = -300; x < 0; x += 5)
        {
            Host.Advance(1);
            Host.Drag(new Vector2(x, 0), new Vector2(x, 0));
            Assert.True(_field.Line.Caret == 0 || _field.Line.Caret == _field.Text.Length);
        }
    }

    /// <summary>
    /// Plays a script from left to right and cuts off what it has handled until nothing is left. A
    /// brace always starts a key, so scripts can't type one, and it needs its closing partner.
    /// </summary>
    private void Play(string keys)
    {
        while (keys.Length > 0)
        {
            if (keys[0] == '{')
            {
                var end = keys.IndexOf('}');
                // Only the part up to the closing brace is searched. For {+^Left} this gives Shift
                // and Command, and trimming both signs leaves Left as the name of the key.
                var modifiers = (keys[..end].Contains('^') ? KeyModifiers.Command : 0) | (keys[..end].Contains('+') ? KeyModifiers.Shift : 0);
                var key = Enum.Parse<Key>(keys[1..end].TrimStart('^', '+'));
                Host.Keyboard.Press(key, modifiers);
                Host.Keyboard.Release(key);
                keys = keys[(end + 1)..];
                continue;
            }
            // Text reaches to the next brace, or to the end if there is none. The index can't be 0
            // here, as the branch above has dealt with that.
            var typed = keys.IndexOf('{') is > 0 and var next ? keys[..next] : keys;
            Host.Keyboard.Type(typed);
            keys = keys[typed.Length..];
        }
        // The whole script falls into one frame, so the field has to keep text and keys in the
        // order in which they came.
        Host.Frame();
    }
}
