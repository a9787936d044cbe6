/*
 * Checks what the renderer draws, and that it neither draws nor paints without need. The window
 * has 540 by 960 pixels for 1080 by 1920 units, so a pixel is two units wide; world coordinates
 * start in the middle with y up, pixels in the upper left corner with y down. ColourAt looks at
 * single pixels of a snapshot, while DrawIfNeeded runs a frame and draws only when the renderer
 * asks for it. Plain counts its paintings, which shows whether an earlier one was used again.
 */
using System.Numerics;
using SkiaSharp;

namespace Worbix.Engine.Tests;

public sealed class RendererTests : EngineTest
{
    private readonly Layer _layer;

    public RendererTests() : base(540, 960) => _layer = Host.Scenes.Active.Add(new Layer());

    [Fact]
    public void Boxes_are_drawn_where_they_lie_in_the_world()
    {
        var parent = _layer.Object.AddChild(new Area().Centred(400, 400, x: 100, y: 300));
        parent.Box.Rotation = 90;
        parent.Box.Scale = new Vector2(0.5f);
        // The parent turns the shift of 160 upwards and halves it, so the dot lies at 100, 300 +
        // 80 in the world. In pixels that is (540 + 100) / 2 = 320 and (960 - 380) / 2 = 290.
        var dot = parent.Object.AddChild(new Plain { Colour = SKColors.Red }.Centred(40, 40, x: 160));

        var pixel = Host.Screen.WorldToPixel(dot.Box.World);

        Assert.Equal(new Vector2(320, 290), pixel, (a, b) => Vector2.Distance(a, b) < 0.01f);
        Assert.Equal(SKColors.Red, ColourAt(pixel));
        // The dot is scaled to 20 units or 10 pixels, so it ends 5 pixels from its middle and 8
        // are outside.
        Assert.Equal(SKColors.Black, ColourAt(pixel + new Vector2(8, 0)));
    }

    [Fact]
    public void Later_siblings_and_higher_layers_cover_and_groups_fade_as_one()
    {
        // Added after the other layer but still below it, because its order is lower.
        Host.Scenes.Active.Add(new Layer { Order = -1 }).With(new Plain { Colour = SKColors.Blue }.Fill());
        // The group has no size, but its children have.
        var group = _layer.Object.AddChild(new Group()).Centred(0, 0).With(
            new Plain { Colour = SKColors.Red }.Centred(500, 500),
            new Plain { Colour = SKColors.Lime }.Centred(500, 500));
        // Lies 5 pixels inside the corner of the squares, which begin at 145, 355. The group
        // itself has no size there, so this also shows that children outside its box aren't lost.
        var corner = new Vector2(150, 360);
        Assert.Equal(SKColors.Lime, ColourAt(corner));

        group.Alpha = 0.5f;

        var mixed = ColourAt(corner);
        // The group is blended as one finished picture, in which lime hides the red completely. If
        // each child faded by itself, red would shine through.
        Assert.Equal(0, mixed.Red);
        Assert.InRange(mixed.Green, 126, 129);
        Assert.InRange(mixed.Blue, 126, 129);
    }

    [Fact]
    public void A_clip_cuts_children_at_its_rounded_corners()
    {
        _layer.With(new Clip { Corner = 200 }.Centred(400, 400).With(new Plain { Colour = SKColors.Red }.Centred(2000, 2000)));

        Assert.Equal(SKColors.Red, ColourAt(new Vector2(270, 385)));
        // This point is 5 pixels from both edges of the clip, so it is inside the square but
        // outside the corner with its radius of 100 pixels. The red child alone would cover it.
        Assert.Equal(SKColors.Black, ColourAt(new Vector2(175, 385)));
    }

    [Fact]
    public void A_sprite_repeats_beyond_its_edges()
    {
        using var paint = new SKPaint { Color = SKColors.Red };
        var halfRed = new Sprite("half red", 20, 20, (canvas, size) => canvas.DrawRect(0, 0, size.Width / 2, size.Height, paint));
        // The crop counts in sprite widths: it starts at a quarter and is two long, so 200 pixels
        // show two copies of 100 pixels each.
        _layer.With(new Picture { Sprite = halfRed, Crop = SKRect.Create(0.25f, 0, 2, 1) }.Centred(400, 400));

        // The red and black stripes are 50 pixels wide, and the crop cuts the first stripe in half.
        Assert.Equal(
            [SKColors.Red, SKColors.Black, SKColors.Red, SKColors.Black, SKColors.Red],
            new[] { 10, 50, 100, 150, 195 }.Select(x => ColourAt(new Vector2(170 + x, 480))));
    }

    [Fact]
    public void The_same_picture_is_not_drawn_twice()
    {
        var plain = _layer.Object.AddChild(new Plain().Centred(10, 10));
        var hidden = _layer.Object.AddChild(new Plain().Centred(10, 10).Hidden());
        Assert.True(DrawIfNeeded());
        Assert.False(DrawIfNeeded());

        // Nobody sees a hidden graphic, so its change is no reason to draw.
        hidden.Colour = SKColors.Red;
        Assert.False(DrawIfNeeded());

        (string, Action)[] changes =
        [
            ("colour", () => plain.Colour = SKColors.Red),
            ("place", () => plain.Box.Anchored = Vector2.One),
            ("activity", () => hidden.SetActive(true)),
            ("order", () => plain.Object.MoveToFront()),
            ("removal", () => plain.Object.DestroyNow()),
            ("window", () => Host.Screen.Resize(600, 900)),
        ];
        // The changes build on each other, so their order matters: the hidden graphic must be
        // active before the other can move in front of it, and the removal comes after everything
        // that uses the removed one.
        foreach (var (name, change) in changes)
        {
            change();
            Assert.True(DrawIfNeeded(), name);
            Assert.False(DrawIfNeeded(), name);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_graphic_that_only_moves_is_not_painted_again_and_looks_the_same(bool isCostly)
    {
        var plain = _layer.Object.AddChild(new Plain { Colour = SKColors.Red, Costs = isCostly }.Centred(40, 40));
        for (var i = 0; i < 10; i++)
        {
            // Moves by 5 pixels to the right and 3 up. Ten steps lead from the middle, 270, 480,
            // to 320, 450.
            plain.Box.Anchored += new Vector2(10, 6);
            DrawIfNeeded();
        }
        // Ten frames at ten places cost two paintings, and the turned and enlarged picture below
        // must do with the same two.
        Assert.Equal(2, plain.Paints);
        AssertCovers(new SKRectI(310, 440, 330, 460));

        plain.Box.Rotation = 45;
        DrawIfNeeded();
        // A square of 20 pixels has half a diagonal of about 14, so the tips lie 14 pixels from
        // the middle.
        AssertCovers(new SKRectI(306, 436, 334, 464));

        plain.Box.Rotation = 0;
        plain.Box.Scale = new Vector2(2);
        DrawIfNeeded();
        DrawIfNeeded();
        AssertCovers(new SKRectI(300, 430, 340, 470));
        Assert.Equal(2, plain.Paints);

        plain.Colour = SKColors.Lime;
        DrawIfNeeded();
        Assert.Equal(SKColors.Lime, ColourAt(new Vector2(320, 450)));

        // Probes just inside and just outside the middle of the upper and the right edge. These
        // points also fit a square that stands on its tip.
        void AssertCovers(SKRectI area)
        {
            Assert.Equal(SKColors.Red, ColourAt(new Vector2(area.MidX, area.Top + 1)));
            Assert.Equal(SKColors.Red, ColourAt(new Vector2(area.Right - 2, area.MidY)));
            Assert.Equal(SKColors.Black, ColourAt(new Vector2(area.MidX, area.Top - 2)));
            Assert.Equal(SKColors.Black, ColourAt(new Vector2(area.Right + 1, area.MidY)));
        }
    }

    [Fact]
    public void Spare_time_prepares_what_would_hold_up_the_next_picture()
    {
        var plain = _layer.Object.AddChild(new Plain { Colour = SKColors.Red, Costs = true }.Centred(40, 40));
        DrawIfNeeded();
        plain.Colour = SKColors.Lime;
        DrawIfNeeded();
        // Does the third painting ahead of time, so that the move below needs none and still shows
        // the new colour.
        Host.Renderer.UseSpareTime();
        Assert.Equal(3, plain.Paints);

        plain.Box.Anchored += new Vector2(10, 6);
        DrawIfNeeded();
        Assert.Equal(3, plain.Paints);
        Assert.Equal(SKColors.Lime, ColourAt(new Vector2(275, 477)));
    }

    /// <summary>
    /// Returns whether a picture was due. The bitmap is thrown away: what matters is that drawing
    /// settles the renderer, so that a second call without a change returns false.
    /// </summary>
    private bool DrawIfNeeded()
    {
        Host.Frame();
        if (!Host.Renderer.NeedsDrawing)
        {
            return false;
        }
        using var bitmap = new SKBitmap(Host.Screen.PixelWidth, Host.Screen.PixelHeight);
        using var canvas = new SKCanvas(bitmap);
        Host.Renderer.Draw(canvas);
        return true;
    }

    private SKColor ColourAt(Vector2 pixel)
    {
        // Takes a new picture for each probe, so it shows changes made since the last drawing
        // without running a frame.
        using var picture = Host.Renderer.Snapshot();
        using var bitmap = SKBitmap.FromImage(picture);
        return bitmap.GetPixel((int)pixel.X, (int)pixel.Y);
    }

    private sealed class Plain : Graphic
    {
        public bool Costs { get; init; }

        public int Paints { get; private set; }

        protected internal override bool IsCostly => Costs;

        protected internal override void Paint(SKCanvas canvas, SKSize size)
        {
            Paints++;
            using var paint = new SKPaint { Color = Colour };
            canvas.DrawRect(0, 0, size.Width, size.Height, paint);
        }
    }
}
