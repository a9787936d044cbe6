namespace Worbix.Ui;

public static class WholeHeight
{
    /// <summary>Makes a short list as high as its view, so that the last row can be at the bottom of the view.</summary>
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
