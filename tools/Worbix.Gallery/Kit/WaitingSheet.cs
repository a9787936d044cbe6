/*
 * Puts five kinds of button into their waiting state on one screen.
 */
namespace Worbix.Gallery;

internal static class WaitingSheet
{
    [Gallery("Waiting")]
    public static Component Waiting()
    {
        Button[] buttons =
        [
            PrimaryButton("Save").AlongTop(152, 300, Metrics.Margin),
            PrimaryButton().With(Paragraph("Play for 3", Alignment.Centre).Fill()).AlongTop(152, 700, Metrics.Margin),
            Button("Invite").At(48, 1100, 300, 128),
            IconButton(Icons.Search).At(400, 1100, 128, 128),
            Card(Name("Tobias").Fill(40)).AlongTop(128, 1400, Metrics.Margin).OnClick(static () => { }).Get<Button>()!,
        ];
        var screen = Screen(buttons);
        // The same array feeds the screen and this callback, so a button added to it is covered by
        // both. The card's entry is the Button fetched after OnClick, not the card.
        screen.Invoke(() => Array.ForEach(buttons, static button => button.IsWaiting = true), 0);
        return screen;
    }
}
