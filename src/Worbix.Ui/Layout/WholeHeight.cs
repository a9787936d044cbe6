namespace Worbix.Ui;

public static class WholeHeight
{
    /// <summary>Makes a list's content at least as high as its view, so that a row can be placed at the bottom of the view.</summary>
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
