/*
 * Builds the parts of the full-screen advertisement and places them for a tall screen and, through
 * WideLeft and WideRight, for a wide one. The buttons have no handlers until SetupForShowing
 * connects them and sets the texts.
 */
namespace Worbix.Ads.CrossPromo;

public sealed partial class Interstitial
{
    /// <summary>
    /// The margins (1080 - 216) / 2 = 432 centre the icon on a width of 1080. On a tall screen its
    /// bottom is at 512, so its middle is at 512 + 108 = 620, the lower edge of the frame.
    /// </summary>
    private const float IconSide = 216;

    /// <summary>
    /// The general pictures must be set before the first SetupForShowing, which keeps the sprites
    /// it finds as fallbacks for later calls.
    /// </summary>
    private readonly Picture _creativeImage = new Picture { Sprite = SisterGames.AnyPicture }.Centred(0, 0);
    private readonly Picture _overlayImage = new() { Sprite = SisterGames.AnyIcon };
    private readonly PlainLabel _titleText = Heading();
    private readonly RichLabel _descriptionText = Paragraph(alignment: Alignment.UpperCentre);
    private readonly Button _closeButton = RoundButton(Icons.Close);
    private readonly Button _ctaButton = PrimaryButton();

    public Interstitial()
    {
        _creativeImage.Object.Add<ResizeRawImageToParent>();
        var frame = Plate(Palette.Well, Metrics.PopupCorner).AlongBottom(1128, 620, Metrics.Margin).WideRight(top: 246, height: 1128, margin: Metrics.Margin).With(_creativeImage);
        frame.Object.Add(new Clip { Corner = Metrics.PopupCorner });
        this.With(StillScreen(
            CrossPromotionRow.Header(Alignment.Centre).AlongTop(88, 52, 168),
            frame,
            _overlayImage.AlongBottom(IconSide, 512, (1080 - IconSide) / 2).WideLeft(top: 694, height: IconSide, margin: (1080 - IconSide) / 2),
            _titleText.AlongBottom(84, 408, Metrics.Margin).WideLeft(top: 930, height: 84, margin: Metrics.Margin),
            _descriptionText.AlongBottom(150, 240, 96).WideLeft(top: 1032, height: 150, margin: 96),
            _ctaButton.AlongBottom(152, 48, Metrics.Margin).WideLeft(top: 1222, height: 152, margin: Metrics.Margin),
            _closeButton.AtRight(48, 52, 88, 92).WideRight()));
    }
}
