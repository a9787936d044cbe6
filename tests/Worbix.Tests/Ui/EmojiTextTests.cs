/*
 * Tests how a label treats emoji and other signs in texts that players type. InlineSprites must be
 * installed first, which the constructor does for each test. One test compares the cleaned text,
 * the other looks for the colour of an emoji in the rendered picture.
 */
using SkiaSharp;

namespace Worbix.Tests.Ui;

public sealed class EmojiTextTests : GameTest
{
    public EmojiTextTests() => InlineSprites.Install();

    [Theory]
    [InlineData("Anouk von der Höhe, Ωμέγα", "Anouk von der Höhe, Ωμέγα")]
    [InlineData("gg 😀 well played", "gg 😀 well played")]
    [InlineData("❤️1️⃣🇳🇱", "❤1\u20E3🇳🇱")]
    [InlineData("👍🏽 👩🏽‍🚀", "👍 👩‍🚀")] // All skin tones have the same picture.
    [InlineData("so funny 🤣🦄🫠", "so funny 🤣🦄🫠")]
    [InlineData("a𝒳b", "ab")]
    [InlineData("© 2020", " 2020")]
    [InlineData("« Привет », №1, 1ª", "« Привет », №1, 1ª")]
    [InlineData("佐々木　健「たけ」、。", "佐々木　健「たけ」、。")]
    [InlineData("★★★", "★★★")] // A name that consists of signs.
    [InlineData("", "")]
    public void Known_emoji_stay_and_others_go(string typed, string shown)
    {
        var label = new PlainLabel();
        // The label already has a text, so the empty input also proves that the old one is
        // replaced.
        label.DoEmojiText("An earlier text");
        label.DoEmojiText(typed);
        Assert.Equal(shown, label.Text);
    }

    [Fact]
    public void An_emoji_stands_among_the_letters_in_its_own_colours()
    {
        var label = new PlainLabel { Colour = SKColors.Black }.Fill();
        Host.Scenes.Active.Add(new Layer()).With(new Plate { Colour = SKColors.White }.Fill(), label);
        label.DoEmojiText("I 💚 it");
        Host.Frame();

        using var pixels = SKBitmap.FromImage(Host.Renderer.Snapshot());
        // Black letters on white give only greys, whose three channels are equal, even at smooth
        // edges. A pixel with 40 more green than red and blue can therefore only come from the
        // heart.
        Assert.Contains(pixels.Pixels, pixel => pixel.Green > pixel.Red + 40 && pixel.Green > pixel.Blue + 40);
    }
}
