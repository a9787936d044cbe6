/*
 * Paints one animal from simple shapes, layered from back to front, so the order of the calls in
 * Paint decides what covers what. The character's Ears, Marking and Nose choose the branches, and
 * each of them can also affect other parts: the ears move the head, and the marking changes the
 * eyes and clothes. Most face parts are placed relative to the head's centre, while others have
 * fixed coordinates. The caller scales the canvas to 100 units beforehand.
 */
namespace Worbix.Look;

/// <summary>Draws an animal's head and shoulders with its clothes, on an area of 100 × 100 units.</summary>
internal readonly ref struct CharacterDrawing(SKCanvas canvas, Character character)
{
    /// <summary>
    /// Measured from the middle to each eye, so the eyes are at 37.5 and 62.5.
    /// </summary>
    private const float EyeDistance = 12.5f;
    private static readonly SKColor Dark = Palette.Rgb(0x24303A);
    private static readonly SKColor Brown = Palette.Rgb(0xA8683F);
    private static readonly SKColor Yellow = Palette.Rgb(0xF7B733);
    private static readonly SKColor Blush = Palette.Rgb(0xF0646E).WithAlpha(82);
    private static readonly SKColor Moss = Palette.Rgb(0x2E6B3B);

    /// <summary>
    /// The shapes named Left lie left of x = 50, and Mirrored adds the right side.
    /// </summary>
    private static readonly SKPath LeftPoint = Path("M23.5 49 L20.5 17 Q21 12 26 15 L48 32 Z");
    private static readonly SKPath LeftInside = Path("M24 38 L25.5 23 L37 32 Z");
    private static readonly SKPath LeftTuft = Path("M23.5 49 L20 22 Q20 17 24.5 19 L46 32 Z");
    private static readonly SKPath LeftHanging = Path("M27 36 Q12 36 13 58 Q14 72 22 70 Q30 66 32 46 Z");
    private static readonly SKPath LightFace = Path("M19.5 61 Q33 56 50 69 Q67 56 80.5 61 Q77 84 50 86.2 Q23 84 19.5 61 Z");
    /// <summary>
    /// The beak, the nose tip and the mouth are drawn near y = 0 and moved down to the face when
    /// painted.
    /// </summary>
    private static readonly SKPath Beak = Path("M43.5 0 Q50 -5 56.5 0 Q53 8 50 8.5 Q47 8 43.5 0 Z");
    private static readonly SKPath NoseTip = Path("M45.5 0 Q50 -2.5 54.5 0 Q54 5 50 5.5 Q46 5 45.5 0 Z");
    private static readonly SKPath Mouth = Path("M43 8 Q46.5 12 50 8 Q53.5 12 57 8");
    /// <summary>
    /// This smile, the next one, the scarf and the light face have fixed places that fit a head
    /// centred at 58. They would not follow the lower head of an animal with long ears.
    /// </summary>
    private static readonly SKPath WideSmile = Path("M35 62 Q50 75 65 62");
    private static readonly SKPath Smile = Path("M44 75 Q50 79 56 75");
    private static readonly SKPath Scarf = Path("M27 80 Q50 93 73 80");

    private readonly SKColor _fur = Palette.Rgb(character.Fur);
    private readonly SKColor _soft = Palette.Rgb(character.Soft);
    private readonly SKColor _shirt = Palette.Rgb(character.Shirt);

    // Long ears need room above the head, so this head is lower.
    private readonly float _head = character.Ears == Ears.Long ? 62 : 58;

    /// <summary>
    /// 55 for most animals, and 59 with long ears.
    /// </summary>
    private float Eyes => _head - 3;

    public void Paint(Headwear wear)
    {
        // The top of the shirt is at 82, and the usual head reaches down to about 86, so the head
        // overlaps the shoulders and leaves no gap.
        canvas.Oval(50, 110, 36, 28, _shirt);
        // Painted before the head, which hides the lower ends of the ears.
        PaintEars();
        // The lion's face is narrower, so that more of the mane shows around it.
        var half = character.Ears == Ears.Mane ? 26 : 31;
        canvas.Oval(50, _head, half, half * 0.9f, _fur);
        // Hanging ears lie over the sides of the head, so they are painted after it and have no
        // case in PaintEars.
        if (character.Ears == Ears.Hanging)
        {
            Mirrored(LeftHanging, Brown);
        }
        PaintMarking();
        PaintEyes();
        // A new marking gets blush on its cheeks unless it is listed here.
        if (character.Marking is not (Marking.EyeDiscs or Marking.Glasses or Marking.HeartFace))
        {
            Pair(20.5f, _head + 7, 5, 3.6f, Blush);
        }
        PaintNose();
        PaintClothes();
        if (character.Ears == Ears.Frog && wear != Headwear.None)
        {
            // A frog's hat rests on its eyes. The forehead fills the gap below.
            canvas.Oval(50, 33, 10, 11, _fur);
            // The frog's eye bumps are centred at 33 with a radius of 12.5, so their tops are at
            // 20.5. If the bumps move, this number must follow. Other heads give the height of
            // their own top, for example 58 - 27.9 = 30.1.
            HeadwearDrawing.Draw(canvas, wear, 20.5f, 0.72f);
            return;
        }
        // A lion's hat rests on its mane.
        HeadwearDrawing.Draw(canvas, wear, character.Ears == Ears.Mane ? 28 : _head - half * 0.9f, 1);
    }

    private void PaintEars()
    {
        switch (character.Ears)
        {
            case Ears.Fox or Ears.Cat:
                Mirrored(LeftPoint, _fur);
                Mirrored(LeftInside, Palette.Rgb(character.Ears == Ears.Fox ? 0x5A3226u : 0xF0A9A8u));
                break;
            case Ears.Panda:
                Pair(25, 32, 12, 12, Dark);
                break;
            case Ears.Bear:
                Pair(25, 32, 12, 12, _fur);
                Pair(25, 33, 6.5f, 6.5f, _soft);
                break;
            case Ears.Koala:
                Pair(30, 44, 17, 17, _fur);
                Pair(30, 45, 10, 10, Palette.Rgb(0xF3C6CC));
                break;
            case Ears.Frog:
                Pair(17, 33, 12.5f, 12.5f, _fur);
                break;
            case Ears.Tufts:
                Mirrored(LeftTuft, Darker(_fur, 0.82f));
                break;
            case Ears.Long:
                // The ears turn around a point near their lower ends and lean outwards, the right
                // one a little more.
                PaintLongEar(38, -9);
                PaintLongEar(62, 12);
                break;
            case Ears.Mane:
                // Twelve discs, 30 degrees apart, form a ring. Neighbouring centres are about 15
                // units apart and each radius is 12, so the discs overlap without gaps.
                for (var tuft = 0; tuft < 12; tuft++)
                {
                    var (sin, cos) = MathF.SinCos(tuft * MathF.PI / 6);
                    canvas.Disc(50 + cos * 29, 56 + sin * 28, 12, Palette.Rgb(0xC9682E));
                }
                Pair(21, 34, 8, 8, _fur);
                break;
            case Ears.Crest:
                canvas.Oval(45, 24, 4, 9, Yellow);
                canvas.Oval(52, 21, 4, 11, Yellow);
                canvas.Oval(58, 25, 4, 8, Yellow);
                break;
        }
    }

    private void PaintLongEar(float x, float tilt)
    {
        canvas.Save();
        canvas.RotateDegrees(tilt, x, 40);
        canvas.Oval(x, 24, 8.5f, 23, _fur);
        canvas.Oval(x, 25, 4, 16, _soft);
        canvas.Restore();
    }

    /// <summary>
    /// Runs before PaintEyes, so that the eyes lie on top of patches and discs. Glasses have no
    /// case here, because they belong in front of the eyes and are painted with the clothes.
    /// </summary>
    private void PaintMarking()
    {
        switch (character.Marking)
        {
            case Marking.LightFace:
                canvas.Fill(LightFace, _soft);
                break;
            case Marking.EyePatches:
                // The opposite tilts make the patches slope down and outwards.
                PaintEyePatch(37, 28);
                PaintEyePatch(63, -28);
                break;
            case Marking.EyeDiscs:
                Pair(12, Eyes, 13.5f, 13.5f, _soft);
                break;
            case Marking.HeartFace:
                Pair(11, Eyes + 1, 13, 13, _soft);
                canvas.Oval(50, _head + 9, 21, 15, _soft);
                break;
            case Marking.OnePatch:
                // Centred on the right eye, since 50 + 12.5 = 62.5.
                canvas.Oval(62.5f, Eyes, 10, 11, Brown);
                break;
        }
    }

    private void PaintEyePatch(float x, float tilt)
    {
        canvas.Save();
        canvas.RotateDegrees(tilt, x, Eyes + 1);
        canvas.Oval(x, Eyes + 1, 7.5f, 9.5f, Dark);
        canvas.Restore();
    }

    private void PaintEyes()
    {
        if (character.Ears == Ears.Frog)
        {
            // A frog's eyes sit in the bumps that PaintEars drew above the head, so they ignore
            // the usual eye height.
            Pair(17, 32, 8, 8, SKColors.White);
            Pair(16, 33, 4.6f, 4.6f, Dark);
            // Both highlights are 1.5 units right of their pupils, as if lit from one side. Pair
            // would mirror them instead.
            canvas.Disc(35.5f, 31, 1.5f, SKColors.White);
            canvas.Disc(67.5f, 31, 1.5f, SKColors.White);
            return;
        }
        var radius = character.Marking == Marking.EyeDiscs ? 6.5f : 4.3f;
        // A dark eye would vanish on the equally dark patch, so a white disc goes beneath a
        // smaller pupil.
        if (character.Marking == Marking.EyePatches)
        {
            Pair(EyeDistance, Eyes, 4.2f, 4.2f, SKColors.White);
            radius = 2.9f;
        }
        Pair(EyeDistance, Eyes, radius, radius, Dark);
        // The highlight scales with the eye: a radius of 4.3 puts it about 1.5 units right of and
        // above the centre.
        canvas.Disc(50 - EyeDistance + radius * 0.35f, Eyes - radius * 0.35f, radius * 0.34f, SKColors.White);
        canvas.Disc(50 + EyeDistance + radius * 0.35f, Eyes - radius * 0.35f, radius * 0.34f, SKColors.White);
    }

    private void PaintNose()
    {
        switch (character.Nose)
        {
            case Nose.Beak:
                FillAt(Beak, _head + 4, Palette.Rgb(0xF28A2E));
                break;
            case Nose.Tall:
                canvas.Oval(50, _head + 4, 6, 8.5f, Dark);
                canvas.Trace(Smile, Dark, 2);
                break;
            case Nose.WideSmile:
                canvas.Trace(WideSmile, Moss, 2.6f);
                Pair(3.5f, 53, 1.1f, 1.1f, Moss);
                break;
            // Muzzle, Small and Pink share the nose tip and mouth. They differ in the pale muzzle
            // behind and the tip's colour.
            default:
                if (character.Nose == Nose.Muzzle)
                {
                    canvas.Oval(50, _head + 11, 12.5f, 9.5f, _soft);
                }
                FillAt(NoseTip, _head + 5, character.Nose == Nose.Pink ? Palette.Rgb(0xE0737A) : Dark);
                canvas.Save();
                canvas.Translate(0, _head + 5);
                canvas.Trace(Mouth, Dark, 1.9f);
                canvas.Restore();
                break;
        }
    }

    /// <summary>
    /// Comes after the eyes and nose, so that the glasses and the scarf lie in front of the face.
    /// </summary>
    private void PaintClothes()
    {
        if (character.Marking == Marking.Glasses)
        {
            canvas.Ring(50 - EyeDistance, Eyes, 9, Palette.Gold, 2.6f);
            canvas.Ring(50 + EyeDistance, Eyes, 9, Palette.Gold, 2.6f);
            // The bridge joins the inner sides of the rings: 37.5 + 9 = 46.5 and 62.5 - 9 = 53.5.
            canvas.Line(new SKPoint(46.5f, Eyes - 1), new SKPoint(53.5f, Eyes - 1), Palette.Gold, 2.6f);
        }
        if (character.Marking == Marking.HeartFace)
        {
            canvas.Trace(Scarf, _shirt, 9);
            canvas.Fill(SKRect.Create(60, 84, 10, 22), 4, Darker(_shirt, 0.88f));
        }
    }

    /// <summary>Draws the same oval on both sides of the middle.</summary>
    private void Pair(float distance, float y, float halfWidth, float halfHeight, SKColor colour)
    {
        canvas.Oval(50 - distance, y, halfWidth, halfHeight, colour);
        canvas.Oval(50 + distance, y, halfWidth, halfHeight, colour);
    }

    /// <summary>Draws a shape on the left side, and its mirror image on the right.</summary>
    private void Mirrored(SKPath left, SKColor colour)
    {
        canvas.Fill(left, colour);
        canvas.Save();
        // Flips around x = 50, so a point at 20.5 lands at 79.5.
        canvas.Scale(-1, 1, 50, 0);
        canvas.Fill(left, colour);
        canvas.Restore();
    }

    /// <summary>
    /// The path must be drawn around y = 0, because y is added to its own coordinates.
    /// </summary>
    private void FillAt(SKPath path, float y, SKColor colour)
    {
        canvas.Save();
        canvas.Translate(0, y);
        canvas.Fill(path, colour);
        canvas.Restore();
    }

    /// <summary>
    /// The part must be between 0 and 1, since a larger product may not fit in a byte. The result
    /// is opaque, whatever the alpha of the given colour.
    /// </summary>
    private static SKColor Darker(SKColor colour, float part) =>
        new((byte)(colour.Red * part), (byte)(colour.Green * part), (byte)(colour.Blue * part));

    private static SKPath Path(string data) => SKPath.ParseSvgPathData(data);
}
