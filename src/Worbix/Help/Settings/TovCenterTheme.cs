/*
 * Holds the default look of the centre as init-only values, mostly in pairs of a background and
 * the colour drawn on it. The initialisers read Palette, Tone and Styles when a theme is
 * constructed, so an existing theme keeps its values if those sources change later. To vary single
 * values, build a new theme, for example by a with expression, and assign it to
 * TovCenterSettings.Theme.
 */
using SkiaSharp;

namespace Worbix.Help;

/// <summary>The colours and fonts of the help and privacy centre. They are the same as in the game.</summary>
public sealed record TovCenterTheme
{
    public SKColor GenericElementBackgroundColor { get; init; } = Palette.Surface;
    public SKColor GenericElementForegroundColor { get; init; } = Palette.Text;
    /// <summary>
    /// Buttons take both colours from the same Tone, whose Face and Label belong together; change
    /// them as a pair to keep the label readable.
    /// </summary>
    public SKColor GenericButtonBackgroundColor { get; init; } = Tone.Second.Face;
    public SKColor GenericButtonForegroundColor { get; init; } = Tone.Second.Label;
    public SKColor CategoryBackgroundColor { get; init; } = Palette.Surface;
    public SKColor CategoryForegroundColor { get; init; } = Palette.Text;
    public SKColor ArticleBackgroundColor { get; init; } = Palette.Surface;
    public SKColor ArticleForegroundColor { get; init; } = Palette.Text;
    public SKColor TitleBackgroundColor { get; init; } = Palette.Ground;
    public SKColor TitleForegroundColor { get; init; } = Palette.Text;
    public SKColor TextBackgroundColor { get; init; } = Palette.Ground;
    public SKColor TextForegroundColor { get; init; } = Palette.Text2;
    public SKColor LogoBackgroundColor { get; init; } = Palette.Ground;
    public SKColor LogoForegroundColor { get; init; } = Palette.Text3;
    public SKColor NavbarForegroundColor { get; init; } = Palette.Text;
    public SKColor NavbarBackgroundColor { get; init; } = Palette.Ground;
    public SKColor PreloaderLoadingBackgroundColor { get; init; } = Tone.Ivory.Face;
    public SKColor PreloaderLoadingForegroundColor { get; init; } = Tone.Ivory.Label;
    /// <summary>
    /// Errors differ from loading only by the tone: Bad instead of Ivory.
    /// </summary>
    public SKColor PreloaderErrorBackgroundColor { get; init; } = Tone.Bad.Face;
    public SKColor PreloaderErrorForegroundColor { get; init; } = Tone.Bad.Label;
    public SKColor SearchBackgroundColor { get; init; } = Palette.Ground;
    public SKColor SearchInputBackgroundColor { get; init; } = Palette.Well;
    public SKColor SearchInputForegroundColor { get; init; } = Palette.Text;
    public SKColor SearchButtonBackgroundColor { get; init; } = Tone.Second.Face;
    public SKColor SearchButtonForegroundColor { get; init; } = Tone.Second.Label;
    public SKColor OverlayBackgroundColor { get; init; } = Palette.Ground;

    public float TitleFontSize { get; init; } = Styles.Title.Size;
    public float BodyFontSize { get; init; } = Styles.Body.Size;
    /// <summary>
    /// Button text follows the Name style, and there is no weight for it here, unlike for titles
    /// and body text.
    /// </summary>
    public float ButtonFontSize { get; init; } = Styles.Name.Size;
    public FontWeight TitleFont { get; init; } = Styles.Title.Weight;
    public FontWeight BodyFont { get; init; } = Styles.Body.Weight;
}
