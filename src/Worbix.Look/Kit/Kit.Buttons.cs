namespace Worbix.Look;

public static partial class Kit
{
    /// <summary>A secondary button. The most important action has a <see cref="PrimaryButton"/>. <c>button.Face</c> changes the text later.</summary>
    public static Button Button(string text = "", Action? clicked = null, Sprite? icon = null, ButtonKind kind = ButtonKind.Secondary) =>
        Press(new ButtonFace { Text = text, Icon = icon, Kind = kind }, clicked);

    /// <summary>The most important button, for the next thing to do. Each screen or popup has only one primary button.</summary>
    public static Button PrimaryButton(string text = "", Action? clicked = null, Sprite? icon = null) =>
        Button(text, clicked, icon, ButtonKind.Primary);

    /// <summary>A text without a background, for things that few players choose: "Not now".</summary>
    public static Button QuietButton(string text = "", Action? clicked = null, Sprite? icon = null) =>
        Button(text, clicked, icon, ButtonKind.Quiet);

    /// <summary>A small, quiet text that leads to another screen: "See all".</summary>
    public static Button Link(string text = "", Action? clicked = null) => Button(text, clicked, kind: ButtonKind.Link);

    /// <summary>The button for the last step of deleting something.</summary>
    public static Button DangerButton(string text, Action? clicked = null) => Button(text, clicked, kind: ButtonKind.Danger);

    public static Button PriceButton(int price, Action? clicked = null, ButtonKind kind = ButtonKind.Secondary)
    {
        var button = Press(new ButtonFace { Price = price, Kind = kind }, clicked);
        button.Takes = TakenClicks.Careful;
        return button;
    }

    /// <summary>The button is 96 × 96 units large by default.</summary>
    public static Button IconButton(Sprite icon, Action? clicked = null, ButtonKind kind = ButtonKind.Secondary) =>
        Sign(new ButtonFace { Icon = icon, Kind = kind }, clicked).Sized(Metrics.Pressable, Metrics.Pressable);

    /// <summary>A round button for the corner of a popup or the end of a card, usually 68 or 88 units wide.</summary>
    public static Button RoundButton(Sprite icon, Action? clicked = null, ButtonKind kind = ButtonKind.Secondary) =>
        Sign(new ButtonFace { Icon = icon, Kind = kind, IsRound = true }, clicked);

    /// <summary>The button in a popup's upper right corner that closes the popup.</summary>
    public static Button CloseButton(Action close)
    {
        var button = RoundButton(Icons.Close, close).AtRight(32, 32, 68, 72);
        button.Object.Add(new LayoutItem { IsIgnored = true });
        return button;
    }

    /// <summary>A button that opens a part of the game: an icon on a coloured plate above its name. It is 237 × 216 units large.</summary>
    public static Button ModeCell(Sprite icon, Tone plate, string text, Action? clicked = null) => ModeCell(Icon(icon, plate), text, clicked);

    /// <summary>A button that opens a part of the game: a picture above its name. It is 237 × 216 units large.</summary>
    public static Button ModeCell(Component picture, string text, Action? clicked = null) => Press(
        new Slab { Tone = Tone.Second, Edge = Metrics.ThickEdge }.Sized(237, 216).With(
            picture.Centred(104, 104, y: 32),
            Text(text, Styles.Count, Alignment.Centre).AlongBottom(60, 20, margin: 12)),
        clicked);

    private static Button Sign(ButtonFace face, Action? clicked)
    {
        var button = Press(face, clicked);
        // A double click counts as one click on primary buttons, which start rounds and send messages, and on the back arrow, which would go back two
        // pages. Other buttons are arrows to press repeatedly, or lead to other screens.
        button.Takes = face.Kind == ButtonKind.Primary || face.Icon == Icons.Back ? TakenClicks.Single : TakenClicks.Every;
        return button;
    }

    private static Button Press(Component face, Action? clicked)
    {
        var button = face.Object.Add<Button>();
        button.Clicked += clicked;
        return button;
    }
}
