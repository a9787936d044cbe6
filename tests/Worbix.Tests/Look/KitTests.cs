/*
 * Tests the building blocks of the game's look on a screen of 1080 by 1920, by their layout, their
 * colours and their answers to input. Each test puts its parts on the shared layer and then runs a
 * frame or some time where layout or motion has to settle. Board builds a laid-out board of
 * sixteen tiles, Click presses at a point in world coordinates, and DrawsNextFrame tells whether
 * something is still moving. The last two tests look at rendered pictures and at the whole
 * collection of sample screens.
 */
using System.Numerics;
using SkiaSharp;
using Worbix.Gallery;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Tests.Look;

public sealed class KitTests : GameTest
{
    private readonly Layer _layer;

    public KitTests() : base(1080, 1920) => _layer = Host.Scenes.Active.Add(new Layer());

    [Fact]
    public void What_stands_on_ivory_is_written_in_ink_until_the_card_rests_again()
    {
        Label name, inner;
        Button button;
        // The labels are assigned while the card is built. One of them lies in a card within the
        // card, so the change of colour must reach nested content as well.
        var card = Card(name = Name("Anouk"), Card(inner = Note("Round 3")), button = Button("Play"));
        _layer.With(card);

        card.IsLive = true;
        Assert.Equal((Palette.Ink, Palette.Ink2), (name.Colour, inner.Colour));
        Assert.True(button.Face.IsOnIvory);

        card.IsLive = false;
        Assert.Equal((Palette.Text, Palette.Text2), (name.Colour, inner.Colour));
        Assert.False(button.Face.IsOnIvory);

        // This card is never made live. Its note is written in ink because the popup around it is
        // ivory, even though it was added after the popup was made.
        var later = Card(inner = Note("Later"));
        _layer.With(Popup(Heading("Title")).With(later));
        Assert.Equal(Palette.Ink2, inner.Colour);
    }

    [Fact]
    public void The_wheel_moves_a_screens_only_list_from_beside_it()
    {
        var list = Scroll(0, default, Space(3000)).Fill(top: 400);
        _layer.With(Screen(list));
        Host.Frame();
        // The list begins 400 below the top and the pointer stands at 100, so outside it. Two
        // notches of the wheel move the content by 240, which is 120 for each.
        Host.Pointer.Turn(new Vector2(500, 100), new Vector2(0, -2));
        Host.Frame();
        Assert.Equal(240, list.Content!.Box.Anchored.Y);
    }

    [Fact]
    public void A_popup_is_as_high_as_its_content()
    {
        Label text;
        var popup = Popup(Heading("Title"), text = Paragraph("Short"), Buttons(Button("No"), PrimaryButton("Yes")));
        _layer.With(popup);
        Host.Frame();
        var before = popup.Box.Height;

        text.Text = string.Join(' ', Enumerable.Repeat("many words", 20));
        Host.Frame();

        // The popup must grow by the lines that the longer text needs. The range leaves room for
        // changes in font and spacing.
        Assert.InRange(popup.Box.Height - before, 100, 700);
        Assert.True(text.Box.Height > 100);
    }

    [Theory]
    [InlineData("Keep playing", true)]
    [InlineData("Tournament of the week", false)]
    public void Buttons_stand_side_by_side_while_all_their_words_are_seen(string text, bool isRow)
    {
        Button left, right;
        _layer.With(Popup(Heading("Title"), Buttons(left = Button("No"), right = PrimaryButton(text))));
        Host.Frame();
        // Equal heights in the world mean a row, different ones a column. In both cases the two
        // buttons must have the same width.
        Assert.Equal(isRow, left.Box.World.Y == right.Box.World.Y);
        Assert.Equal(left.Box.Width, right.Box.Width);
        Assert.InRange(left.Box.Width, 300, 800);
    }

    [Fact]
    public void A_double_click_presses_a_button_once_and_an_arrow_twice()
    {
        var presses = "";
        var (add, next) = (Button("Add", () => presses += "Add "), IconButton(Icons.Forward, () => presses += "> "));
        _layer.With(Column(0, add, next).Centred(400, 400));
        Host.Frame();
        // Four quick presses give "Add > > ": the second one on the text button is dropped, while
        // the arrow takes both. After half a second the text button accepts a press again, which
        // adds the last "Add ".
        Array.ForEach([add, add, next, next], PressBlindly);
        Host.Advance(0.5f);
        Host.Click(add);
        Assert.Equal("Add > > Add ", presses);
    }

    [Fact]
    public void A_press_on_a_switch_or_beside_it_turns_it_once()
    {
        var name = Name("Sound");
        var toggle = Switch();
        _layer.With(ListRow(null, name, null, toggle).AlongTop(128));
        Host.Click(name);
        Assert.True(toggle.IsOn);
        // A click on the switch itself also lies within the row. If both reacted, it would turn
        // twice and stay on.
        Host.Click(toggle);
        Assert.False(toggle.IsOn);
    }

    [Fact]
    public void A_click_or_an_arrow_key_selects_a_tab_once()
    {
        var selected = new List<int>();
        _layer.With(Tabs(selected.Add, "Found", "All words").Centred(600, 100));
        Host.Frame();

        // Two tabs share a width of 600 around the centre, so x = 100 and x = 200 both lie on tab
        // 1, and x = -100 on tab 0. The second click reports nothing, as tab 1 is already
        // selected.
        Click(new Vector2(100, 0));
        Click(new Vector2(200, 0));
        Click(new Vector2(-100, 0));
        // Key.Tab brings the focus to the tabs. The first arrow selects tab 1, and the second
        // finds no further tab, so a single 1 is added to the list.
        foreach (var key in (Key[])[Key.Tab, Key.Right, Key.Right])
        {
            Host.Keyboard.Press(key);
            Host.Keyboard.Release(key);
        }
        Host.Frame();

        Assert.Equal([1, 0, 1], selected);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(100, 0, 0)]
    [InlineData(85, -85, -1)]
    [InlineData(118, -118, -1)]
    [InlineData(236, -236, 5)]
    public void A_tile_catches_the_finger_in_a_circle_so_that_diagonals_are_free(float x, float y, int expected)
    {
        var board = Board();
        // The centre of tile 0. Tiles are 236 apart and four stand in a row, so (236, -236) leads
        // to tile 5. The point at 100 to the side still hits, but (85, -85) is about 120 from the
        // centre and misses. So a finger can pass between two tiles on its way to a diagonal
        // neighbour.
        var first = new Vector2(-354, 354);

        Assert.Equal(expected, board.TileAt(first + new Vector2(x, y)));
    }

    [Theory]
    [InlineData(TileState.Right)]
    [InlineData(TileState.Wrong)]
    [InlineData(TileState.Seen)]
    public void A_board_moves_while_it_answers_a_word_and_is_still_again_afterwards(TileState answer)
    {
        var board = Board();
        board.Show([0, 1, 2]);
        Host.Advance(0.5f);
        // The shown word has come to rest after half a second. Any movement found below therefore
        // comes from the answer.
        Assert.False(DrawsNextFrame());

        board.Answer(answer);
        Host.Advance(0.1f);
        Assert.True(DrawsNextFrame());

        Host.Advance(1);
        Assert.False(DrawsNextFrame());
    }

    [Fact]
    public void What_fades_away_has_no_line_where_that_begins()
    {
        // The fade begins at eight positions between two pixels, from 200 to 200.875, because a
        // seam may show at some of them and not at others.
        for (var part = 0f; part < 1; part += 0.125f)
        {
            _layer.With(Screen(new Plate { Colour = SKColors.White }.Fill(), new EndFade().AlongTop(100, 200 + part)).Named("Fade"));
            Host.Advance(0.5f);
            using var picture = Host.Renderer.Snapshot();
            using var pixels = picture.PeekPixels();
            var lights = Enumerable.Range(195, 30).Select(y => (int)pixels.GetPixelColor(540, y).Red).ToArray();
            // Going down, the rows may get darker or stay the same, but never brighter. The values
            // 255, 250, 252 would fail, since sorted they are 255, 252, 250.
            Assert.Equal(lights.OrderDescending(), lights);
            _layer.Object.Children[0].DestroyNow();
        }
    }

    [Fact]
    public void Every_screen_of_the_gallery_is_drawn_without_a_fault_and_neither_plays_nor_pays_twice_at_a_double_click()
    {
        // The handler reads the variable when a fault occurs, so each fault is listed with the
        // name of the screen that was being built or drawn then.
        var (screen, faults) = ("", new List<string>());
        Guard.ExceptionCaught += fault => faults.Add($"{screen}: {fault}");
        Host.Resize(270, 480);
        foreach (var (name, build) in SampleScreens.All)
        {
            screen = name;
            _layer.With(build().Named(name));
            Host.Advance(0.5f);
            // The picture itself isn't examined. Making it runs the drawing code, whose exceptions
            // Guard reports.
            using var picture = Host.Renderer.Snapshot();
            faults.AddRange(Host.Scenes.FindAll<Button>().Where(TakesTwo).Select(button => $"{name}: {button.Object.Name}"));
            _layer.Object.Children[0].DestroyNow();
        }
        Assert.Empty(faults);

        // A button counts as a fault if it takes every click and also plays or costs something.
        // Play buttons are known by their text or their icon.
        static bool TakesTwo(Button button) => button.Takes == TakenClicks.Every && button.Get<ButtonFace>() is { } face
            && (face.Text == LocalizationManager.Localize("Play") || face.Icon == Icons.Play || face.HasPrice);
    }

    private BoardPicture Board()
    {
        var board = new BoardPicture { Tiles = [.. Enumerable.Repeat(new BoardTile("A", 1), 16)] }.Centred(984, 984);
        _layer.With(board);
        Host.Frame();
        return board;
    }

    private bool DrawsNextFrame()
    {
        // Drawing comes before the frame, so that the answer is about what this frame changes.
        using var surface = SKSurface.Create(new SKImageInfo(1080, 1920));
        Host.Renderer.Draw(surface.Canvas);
        Host.Frame();
        return Host.Renderer.NeedsDrawing;
    }

    private void Click(Vector2 world)
    {
        var pixel = Host.Screen.WorldToPixel(world);
        // Press and release each get a frame of their own, so that the game sees them one after
        // the other.
        Host.Pointer.Press(pixel);
        Host.Frame();
        Host.Pointer.Release(pixel);
        Host.Frame();
    }
}
