using SkiaSharp;

namespace Worbix.Help;

/// <summary>The name of the game's publisher. If the settings name no publisher, the name of the game.</summary>
public sealed class LogoElement : BaseElement
{
    private readonly Picture _logoImage;

    public LogoElement() : this(new Picture { KeepsAspect = true }.Sized(height: 64))
    {
    }

    private LogoElement(Picture logoImage) : base(logoImage)
    {
        _logoImage = logoImage;
        logoImage.Object.Add(new LogoSelector(logoImage));
        Get<Stack>()!.Alignment = Alignment.LowerCentre;
    }

    public SKColor Color
    {
        get => _logoImage.Colour;
        set => _logoImage.Colour = value;
    }

    protected override void ApplyTheme() => Color = Theme.LogoForegroundColor;
}

public sealed class LogoSelector(Picture logoImage) : Component
{
    protected override void OnCreated() =>
        logoImage.Sprite = Written((TovCenterSettings.Company is "" ? App.ProductName : TovCenterSettings.Company).ToUpperInvariant());

    private static Sprite Written(string name) => new(name, 60 * name.Length, 64, (canvas, size, colour) =>
        canvas.Write(name, size.Width / 2, size.Height / 2, new TextStyle(size.Height * 0.7f, FontWeight.ExtraBold, Tracking: 10), colour, SKTextAlign.Center));
}

/// <summary>Fills the area with one colour, by default the theme's, and blocks clicks on everything behind it.</summary>
public sealed class OverlayBackground : BehaviourBase
{
    private readonly Plate _overlay = Kit.Plate(TovCenterSettings.Theme.OverlayBackgroundColor, corner: 0);

    public OverlayBackground()
    {
        _overlay.TakesPointer = true;
        this.With(_overlay.Fill());
    }

    public SKColor Color { set => _overlay.Colour = value; }

    public Plate GetImage() => _overlay;

    public void ApplyTheme() => Color = TovCenterSettings.Theme.OverlayBackgroundColor;
}
