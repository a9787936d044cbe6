/*
 * Builds a column with the logo and texts on top, a square kept free for the system's dialog in
 * the middle, and empty space below. UpdateUi fills in texts and colours from the config, and
 * OnEnabled sizes the square for the current screen; the dialog itself is opened elsewhere.
 */
namespace Worbix.Help;

/// <summary>Explains the operating system's dialog for tracking permission, with texts above the dialog.</summary>
public sealed class TrackingPlateContainer : BehaviourBase
{
    private const float NativeAlertApproxSizeInInches = 2;

    /// <summary>The height of the texts above the permission dialog. The same height stays free below the dialog.</summary>
    private const float TextHeight = 560;

    private readonly Area _nativeAlertSpace = Area();
    /// <summary>
    /// Its own theming is off because UpdateUi sets the colour from the config.
    /// </summary>
    private readonly LogoElement _logo = new() { AppliesThemeByItself = false };
    private readonly PlainLabel _title = Heading();
    private readonly RichLabel _description = Paragraph(alignment: Alignment.UpperCentre);
    private readonly Icon _arrow = Icon(Icons.Down);

    public TrackingPlateContainer()
    {
        _title.Wraps = true;
        var above = Column(Metrics.Gap, _logo, Space(), _title, _description, _arrow.Sized(104, 104));
        above.Alignment = Alignment.LowerCentre;
        this.With(Column(Metrics.Gap, Area(above.Fill(96, 64, 96)).Grow(), _nativeAlertSpace, Space()).Fill());
    }

    public void UpdateUi(IdfaOptInConfig idfaConfig, Language language)
    {
        var plate = idfaConfig.plateConfig;
        _logo.Color = idfaConfig.logo.GetColor();
        (_title.Text, _title.Colour) = (
            plate.plateTitle.GetText(language, Language.EN_US, IdfaPlateConfig.DefaultPlateTitleKey), plate.plateTitle.GetColor());
        (_description.Text, _description.Colour) = (
            plate.plateDescription.GetText(language, Language.EN_US, IdfaPlateConfig.DefaultPlateDescKey), plate.plateDescription.GetColor());
        _arrow.SetActive(plate.plateArrow.enabled);
        _arrow.Colour = plate.plateArrow.GetColor();
    }

    protected override void OnEnabled()
    {
        var screen = Host.Current.Screen;
        // Inches times DPI give pixels, and dividing by the scale gives layout units. The cap
        // keeps 560 units free above and below. At 400 DPI and scale 1 the dialog wants 800: a
        // height of 2400 allows 1280, so the side is 800, while a height of 1800 limits it to 680.
        var side = MathF.Min(NativeAlertApproxSizeInInches * screen.Dpi / screen.Scale, screen.Size.Y - 2 * TextHeight);
        _nativeAlertSpace.Sized(side, side);
    }
}
