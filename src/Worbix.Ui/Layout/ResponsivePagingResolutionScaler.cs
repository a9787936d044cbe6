namespace Worbix.Ui;

/// <summary>Beside a scroll view whose content is a row of pages: makes every page as wide as the view.</summary>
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
        }
    }
}

/// <summary>Makes every part with a say in its size, anywhere in some contents, as wide as this object.</summary>
public sealed class PagingResolutionScaler : BehaviourBase
{
    public required IReadOnlyList<SceneObject> content { get; init; }

    protected override void OnEnabled()
    {
        foreach (var item in content.SelectMany(static part => part.GetAllInChildren<LayoutItem>(includeInactive: true)))
        {
            item.PreferredWidth = Box.Width;
        }
    }
}
