/*
 * Builds the controls for choosing and typing, with their usual sizes and colours. Switch and
 * Checkbox differ only in the face they pass to Toggle, which puts face and state on one object.
 * Callers get the Toggle back and reach the face through that object.
 */
namespace Worbix.Look;

public static partial class Kit
{
    public static Tabs Tabs(Action<int>? changed, params string[] titles)
    {
        // Width stays open here; only the height is set.
        var tabs = new Tabs { Titles = titles }.Sized(height: 104);
        tabs.Changed += changed;
        return tabs;
    }

    public static Toggle Switch(bool isOn = false, Action<bool>? changed = null) =>
        Toggle(new ToggleFace { Kind = ToggleKind.Switch }, isOn, changed);

    public static Toggle Checkbox(string text, bool isOn = false, Action<bool>? changed = null) =>
        Toggle(new ToggleFace { Kind = ToggleKind.Check, Text = text }, isOn, changed);

    /// <summary>A line to type in, without a background. <see cref="Field"/> adds the background.</summary>
    public static TextField Input(string placeholder = "", bool isPassword = false) => new()
    {
        Placeholder = placeholder,
        IsPassword = isPassword,
        Style = Styles.Body,
        Colour = Palette.Text,
        CaretColour = Palette.Accent,
    };

    /// <summary>A text field with its background, 96 to 108 units high: <c>Field(_name = Input("Your name"), Icons.Person)</c>.</summary>
    public static FieldFace Field(TextField input, Sprite? icon = null) =>
        new FieldFace { Icon = icon }.Sized(height: 104).With(input.Fill(icon is null ? 36 : 88, 0, 36, 0));

    private static Toggle Toggle(ToggleFace face, bool isOn, Action<bool>? changed)
    {
        // IsOn is set before the handler is attached, so the starting state is not reported to the
        // caller as a change. The toggle joins the face's own object because ToggleFace looks for
        // it there.
        var toggle = face.Object.Add(new Toggle { IsOn = isOn });
        toggle.Changed += changed;
        return toggle;
    }
}
