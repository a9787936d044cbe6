namespace Worbix.Look;

/// <summary>Distances, corners and thicknesses that every screen shares.</summary>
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

    /// <summary>The smallest side of something to press.</summary>
    public const float Pressable = 96;

    /// <summary>A normal button.</summary>
    public const float ButtonHeight = 128;

    /// <summary>The heights of lower edges. The taller a thing is, the thicker is its edge.</summary>
    public const float ThinEdge = 6;
    public const float Edge = 8;
    public const float ThickEdge = 10;
    public const float PopupEdge = 12;
}
