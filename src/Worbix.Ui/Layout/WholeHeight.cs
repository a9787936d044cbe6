namespace Worbix.Ui;

public static class WholeHeight
{
    /// <summary>Makes a short list as high as its view, so that its last row can stand at the foot.</summary>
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
