/*
 * Shows a small confirmation popup and a wide one full of controls on a single screen, both over
 * one scrim.
 */
namespace Worbix.Gallery;

/// <summary>Popups, and the controls that can be on their ivory background.</summary>
internal static class PopupSheet
{
    /// <summary>
    /// The scrim is the first child, so that both popups are drawn over it. The two are kept apart
    /// by opposite vertical offsets, 560 and -380, which need another look when a popup gains or
    /// loses rows.
    /// </summary>
    [Gallery("Popups")]
    public static Component Build() => Screen(
        Scrim(),
        Popup(
            Crest(Icons.Resign, Tone.Bad),
            Heading("Resign this game?"),
            Paragraph("Anouk will win, and your 820 points will not count towards the tournament.", Alignment.UpperCentre),
            Buttons(Button("Resign"), PrimaryButton("Keep playing"))).Centred(888, 400, y: 560),
        WidePopup(
            Heading("Settings"),
            Field(Input("Your name"), Icons.Person),
            Row(24, Switch(isOn: true), Switch(), Checkbox("Sounds", isOn: true)).Sized(height: 80),
            Tabs(null, "Found", "All words"),
            Progress(0.4f),
            ListRow(Avatar(3, level: 12), Name("Mira"), Note("Cat with glasses"), Button("Play"), Chevron()),
            Buttons(DangerButton("Delete account"), PriceButton(1100)),
            QuietButton("Not now").Sized(height: 96)).Centred(984, 400, y: -380));
}
