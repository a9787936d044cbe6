namespace Worbix.Ui;

/// <summary>Makes every page in this object's scroll view as wide as the view.</summary>
public sealed class ResponsivePagingResolutionScaler : BehaviourBase
{
    protected override void OnEnabled() => DetermineSizes();

    protected override void OnResized() => DetermineSizes();

    public void DetermineSizes()
    {
        foreach (var page in Get<ScrollView>()?.Content?.Children ?? [])
        {
            var item = page.GetOrAdd<LayoutItem>();
            item.MinWidth = item.PreferredWidth = Box.Width;
            item.MinHeight = 0;
        }
    }
}
