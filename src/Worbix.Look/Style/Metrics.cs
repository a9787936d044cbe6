namespace Worbix.Look;

/// <summary>Distances, corners and thicknesses that all screens use.</summary>
public static class Metrics
{
    public const float Margin = 48;
    public const float Gap = 24;
    public const float CardPadding = 28;
    public const float SectionGap = 56;

    public const float PlateCorner = 24;
    public const float CellCorner = 36;
    public const float CardCorner = 40;
    public const float LeadCorner = 48;
    public const float PopupCorner = 56;

    /// <summary>The smallest width and height of something that can be pressed.</summary>
    public const float Pressable = 96;

    public const float ButtonHeight = 128;

    /// <summary>How thick the visible lower edge of buttons and other raised shapes is. Taller shapes have thicker edges.</summary>
    public const float ThinEdge = 6;
    public const float Edge = 8;
    public const float ThickEdge = 10;
    public const float PopupEdge = 12;
}
