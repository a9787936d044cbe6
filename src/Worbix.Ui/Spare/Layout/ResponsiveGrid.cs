using System.Numerics;

namespace Worbix.Ui;

/// <summary>Gives this object's grid another number of columns in a wide window, and changes the width of the cells to fill the columns.</summary>
public sealed class ResponsiveGrid : BehaviourBase
{
    /// <summary>The cells fill only this fraction of the width. Otherwise, the last column might not fit, because widths are rounded.</summary>
    private const float Filled = 0.95f;

    private int _columnCountPortrait = 1;
    private int _columnCountLandscape = 1;

    public void Init(int portraitColumns, int landscapeColumns)
    {
        (_columnCountPortrait, _columnCountLandscape) = (portraitColumns, landscapeColumns);
        SetLayout(OrientationHelper.IsLandscape);
    }

    protected override void OnResized() => SetLayout(OrientationHelper.IsLandscape);

    public void SetLayout(bool isLandscape)
    {
        var grid = Get<Grid>()!;
        grid.Columns = isLandscape ? _columnCountLandscape : _columnCountPortrait;
        var width = (Box.Width - grid.Gap.X - grid.Padding.Horizontal) * Filled / grid.Columns;
        grid.CellSize = new Vector2(width, grid.CellSize.Y);
    }
}
