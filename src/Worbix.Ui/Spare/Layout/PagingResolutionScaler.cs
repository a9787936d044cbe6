namespace Worbix.Ui;

/// <summary>Makes all layout elements in <see cref="content"/> as wide as this object.</summary>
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
