/*
 * Lays out children in cells of one size, whatever sizes they ask for. Measure reports the room
 * needed and Arrange places the cells. Both rely on ColumnsIn and SizeOf, so the height measured
 * for a width matches the rows placed at it.
 */
using System.Numerics;

namespace Worbix.Engine;

/// <summary>Equal cells, row by row.</summary>
public sealed class Grid : LayoutGroup
{
    public Vector2 CellSize { get; set => Change(ref field, value); } = new(100);

    public Vector2 Gap { get; set => Change(ref field, value); }

    /// <summary>0 for as many columns as fit.</summary>
    public int Columns { get; set => Change(ref field, value); }

    internal override Extent Measure(bool isHeight, float width)
    {
        if (isHeight)
        {
            var height = SizeOf(ColumnsIn(width)).Y + Padding.Vertical;
            return new Extent(height, height);
        }
        var preferred = SizeOf(Columns > 0 ? Columns : Members.Length).X + Padding.Horizontal;
        // Without set columns the cells can wrap, so one column is enough as the minimum.
        return new Extent(Columns > 0 ? preferred : MathF.Min(preferred, CellSize.X + Padding.Horizontal), preferred);
    }

    internal override void Arrange()
    {
        var columns = ColumnsIn(Box.Width);
        var room = Box.Size - new Vector2(Padding.Horizontal, Padding.Vertical);
        // Two members in five columns count as two wide, so alignment shares out the space really
        // left.
        var start = new Vector2(Padding.Left, Padding.Top) + (room - SizeOf(Math.Min(columns, Members.Length))) * Alignment.Fraction;
        for (var i = 0; i < Members.Length; i++)
        {
            var cell = start + (CellSize + Gap) * new Vector2(i % columns, i / columns);
            Members[i].Place(cell.X, cell.Y, CellSize.X, CellSize.Y);
        }
    }

    /// <summary>
    /// The last cell needs no gap, so one is added: width 320, cell 100 and gap 10 give 330 / 110 =
    /// 3. The 0.01 absorbs rounding.
    /// </summary>
    private int ColumnsIn(float width) => Columns > 0
        ? Columns
        : Math.Max(1, (int)((width - Padding.Horizontal + Gap.X + 0.01f) / (CellSize.X + Gap.X)));

    private Vector2 SizeOf(int columns)
    {
        if (columns == 0)
        {
            return Vector2.Zero;
        }
        var rows = (Members.Length + columns - 1) / columns;
        return Vector2.Max(Vector2.Zero, (CellSize + Gap) * new Vector2(columns, rows) - Gap);
    }
}
