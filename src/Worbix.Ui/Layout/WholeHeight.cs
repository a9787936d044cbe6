namespace Worbix.Ui;

public static class WholeHeight
{
    /// <summary>
    /// If a list is shorter than its view, this makes the list's content as high as the view. A row can then be placed at the bottom of the view.
    /// </summary>
    public static ScrollView ReachesItsFoot(this ScrollView view)
    {
        view.Object.Add(new Stretch(view));
        return view;
    }

    private sealed class Stretch(ScrollView view) : Component
    {
        protected override void OnResized() => view.Content!.GetOrAdd<LayoutItem>().MinHeight = Box.Height;
    }
}
