namespace Worbix.Engine;

/// <summary>Builders for layouts: <c>using static Worbix.Engine.Ui;</c></summary>
public static class Ui
{
    /// <summary>A plain area whose children place themselves.</summary>
    public static Area Area(params ReadOnlySpan<Component?> children) => new Area().With(children);

    public static Stack Row(float gap, params ReadOnlySpan<Component?> children) =>
        new Stack { IsHorizontal = true, Gap = gap, Alignment = Alignment.Left }.With(children);

    public static Stack Column(float gap, params ReadOnlySpan<Component?> children) =>
        new Stack { Gap = gap }.With(children);

    /// <summary>A column that scrolls when it is too long for its box.</summary>
    public static ScrollView Scroll(float gap, Insets padding, params ReadOnlySpan<Component?> children)
    {
        var list = Column(gap, children);
        list.Padding = padding;
        return Scroll(list);
    }

    /// <summary>A list of any length. Only its visible rows exist as objects.</summary>
    public static TableView Table(ITableSource source) => new() { Source = source };

    public static Area Space(float size = 0) => size > 0 ? new Area().Sized(size, size) : new Area().Grow();

    /// <summary>Shows one of several parts that share a place, and hides the others. If the shown part is null, all are hidden.</summary>
    public static void ShowOnly(Component? shown, params ReadOnlySpan<Component> parts)
    {
        foreach (var part in parts)
        {
            part.SetActive(part == shown);
        }
    }

    /// <summary>Scrolls a row sideways, or a column up and down. A row is as high as the view, and a column is as wide.</summary>
    public static ScrollView Scroll(LayoutGroup list)
    {
        var isSideways = list is Stack { IsHorizontal: true };
        _ = isSideways ? list.AlongLeft(0) : list.AlongTop(0);
        list.Object.Add(new FitContent { Width = isSideways, Height = !isSideways });
        return new ScrollView { IsHorizontal = isSideways, IsVertical = !isSideways, Content = list.Object };
    }
}

/// <summary>An object that only groups its children.</summary>
public sealed class Area : Component;
