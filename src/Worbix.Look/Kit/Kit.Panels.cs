using static Worbix.Engine.Ui;

namespace Worbix.Look;

public static partial class Kit
{
    /// <summary>A whole screen with the usual background. In a wide window, its children are in a column in the middle.</summary>
    public static Backdrop Screen(params ReadOnlySpan<Component?> children) =>
        new Backdrop { TakesPointer = true }.Fill().With(Area(children).DownTheMiddle());

    /// <summary>The top of a screen that has a way back: the back button, a title with an optional second line, and one more button.</summary>
    public static Area Header(PlainLabel title, Action back, PlainLabel? note = null, Button? action = null) => Area(
        IconButton(Icons.Back, back).At(48, 60, 96, 96),
        title.AlongTop(64, note is null ? 76 : 54, margin: 168),
        note?.AlongTop(52, 112, margin: 168),
        action?.AtRight(48, 60, 96, 96)).AlongTop(192);

    /// <summary>The lower end of a screen: its main button, and the fade at the end of the list above it.</summary>
    public static Area Foot(Component main) => Area(
        new FootFade().Fill(),
        main.AlongBottom(152, 48, Metrics.Margin)).AlongBottom(350);

    public static Card Card(params ReadOnlySpan<Component?> children) => new Card().With(children);

    /// <summary>An ivory card that asks for attention, for example because it is the player's turn.</summary>
    public static Card LiveCard(params ReadOnlySpan<Component?> children) => new Card { IsLive = true }.With(children);

    /// <summary>
    /// A card, 128 units high, with a picture, one or two lines, and controls at its end. If the control is a switch, a press anywhere on the card
    /// changes the switch.
    /// </summary>
    public static Card ListRow(Component? picture, PlainLabel name, PlainLabel? note, params ReadOnlySpan<Component?> end)
    {
        var lines = Column(0, name.Sized(height: 56), note?.Sized(height: 44)).Grow();
        lines.Padding = new Insets(picture is null ? 0 : 32, 0, end is [Button { }, ..] ? 12 : 0, 0);
        lines.Alignment = Alignment.Left;
        foreach (var part in end)
        {
            if (part is Button button && button.Get<LayoutItem>() is null)
            {
                button.Sized(height: 92);
            }
        }
        var row = Row(12, picture?.Sized(92, 92), lines).With(end).Fill();
        // An arrow needs a smaller margin, because its picture has an empty border.
        row.Padding = new Insets(Metrics.CardPadding, 0, end is [.., Icon { }] ? 12 : Metrics.CardPadding, 0);
        var card = Card(row).Sized(height: 128);
        if (end is [.., Toggle toggle])
        {
            card.Object.Add(new SwitchGround(toggle));
        }
        return card;
    }

    /// <summary>A button, as wide as the screen and 160 units high, that opens a part of the game. More components can be added at its end.</summary>
    public static Slab WideModeCell(Component picture, PlainLabel name, PlainLabel note, params ReadOnlySpan<Component?> end)
    {
        // The note has small letters, and the slab behind it is lighter than a card. So the note needs a brighter colour.
        note.Colour = Palette.Text;
        var lines = Column(0, name.Sized(height: 56), note.Sized(height: 44)).Grow();
        lines.Alignment = Alignment.Left;
        var row = Row(Metrics.Gap, picture.Sized(104, 104), lines).With(end);
        (row.Padding, row.StretchesAcross) = (new Insets(Metrics.CardPadding, 0), false);
        return new Slab { Tone = Tone.Second, Edge = Metrics.ThickEdge }.Sized(height: 160).With(row.Fill(bottom: Metrics.ThickEdge));
    }

    /// <summary>A row, 108 units high, of a list that lies on a single card. <see cref="Selectable.IsLive"/> shows the row as selected.</summary>
    public static ListLine ListLine(params ReadOnlySpan<Component?> children) => new ListLine().Sized(height: 108).With(children);

    /// <summary>An arrow that shows that a press on the row opens another screen.</summary>
    public static Icon Chevron() => new Icon { Shape = Icons.Next, Colour = Palette.Text2 }.Sized(52, 52);

    /// <summary>Darkens the screen behind a popup.</summary>
    /// <param name="pressed">Called when the player presses beside the popup. This closes every popup that Escape closes.</param>
    public static Scrim Scrim(Action? pressed = null)
    {
        var scrim = new Scrim().Fill();
        return pressed is null ? scrim : scrim.OnClick(pressed);
    }

    /// <summary>
    /// Darkens the screen behind a result. A press beside the result closes it only after a moment. Otherwise, players who press "Continue" again and
    /// again wouldn't see how a game has ended.
    /// </summary>
    public static Scrim ResultScrim(Action pressed)
    {
        var scrim = Scrim();
        return scrim.OnClick(() =>
        {
            if (scrim.IsSeen)
            {
                pressed();
            }
        });
    }

    /// <summary>An ivory panel in the middle of the screen. Its children are placed one below the other. Together, they decide its height.</summary>
    public static Slab Popup(params ReadOnlySpan<Component?> children) => PopupOf(888, children);

    /// <summary>A popup for the shop, nearly as wide as the screen.</summary>
    public static Slab WidePopup(params ReadOnlySpan<Component?> children) => PopupOf(984, children);

    /// <summary>An icon on a disc that sits on the popup's upper edge.</summary>
    public static Crest Crest(Sprite icon, Tone tone)
    {
        var crest = new Crest { Shape = icon, Tone = tone };
        crest.Object.Add(new LayoutItem { IsIgnored = true });
        crest.Centred(168, 168);
        crest.Box.AnchorMin = crest.Box.AnchorMax = new System.Numerics.Vector2(0.5f, 1);
        return crest;
    }

    /// <summary>
    /// Buttons side by side, equally wide, or one below the other when their texts are long. The most important button comes last.
    /// </summary>
    public static Stack Buttons(params ReadOnlySpan<Button?> buttons)
    {
        var row = Row(Metrics.Gap);
        row.Padding = new Insets(0, Metrics.CardPadding, 0, 0);
        foreach (var button in buttons)
        {
            row.With(button?.Sized(0, Metrics.ButtonHeight).Grow());
        }
        row.Object.Add<ButtonRow>();
        return row;
    }

    private static Slab PopupOf(float width, ReadOnlySpan<Component?> children)
    {
        var panel = new Slab { Tone = Tone.Popup, Corner = Metrics.PopupCorner, Edge = Metrics.PopupEdge, TakesPointer = true };
        var top = children is [Crest { }, ..] ? 112 : 56;
        var content = panel.Object.Add(new Stack { Gap = 20, Padding = new Insets(Metrics.Margin, top, Metrics.Margin, 60) });
        content.Object.Add<FitContent>();
        content.Object.Add<Swelling>();
        return panel.Centred(width, 400).With(children);
    }
}
