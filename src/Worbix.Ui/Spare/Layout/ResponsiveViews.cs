using System.Numerics;

namespace Worbix.Ui;

/// <summary>Changes its object's distances from the edges of the parent when the window is wide.</summary>
public sealed class ResponsiveStretchOffsets : ResponsiveView
{
    public Insets Portrait { get; init; }

    public Insets Landscape { get; init; }

    public override void SetLayout(bool isLandscape)
    {
        var insets = isLandscape ? Landscape : Portrait;
        (Box.OffsetMin, Box.OffsetMax) = (new Vector2(insets.Left, insets.Bottom), new Vector2(-insets.Right, -insets.Top));
    }
}

/// <summary>Gives the cells of this object's grid another size in a wide window.</summary>
public sealed class ResponsiveGridScaler : ResponsiveView
{
    public required Vector2 m_portraitGridSize { get; init; }

    public required Vector2 m_tabletLandscapeGridSize { get; init; }

    public required Vector2 m_phoneLandscapeGridSize { get; init; }

    public override void SetLayout(bool isLandscape) => Get<Grid>()!.CellSize =
        !isLandscape ? m_portraitGridSize
        : OrientationHelper.IsTablet ? m_tabletLandscapeGridSize
        : m_phoneLandscapeGridSize;
}
