using System.Numerics;

namespace Worbix.Ui;

/// <summary>When the layout changes, gives this object's box another place and size. Until then, the box stays as the scene has created it.</summary>
public sealed class ResponsiveRectTransform : BehaviourBase
{
    public ToggleVector2? m_anchorPos { get; init; }

    public ToggleVector2? m_sizeDelta { get; init; }

    public ToggleVector2? m_anchorMin { get; init; }

    public ToggleVector2? m_anchorMax { get; init; }

    public ToggleVector2? m_pivot { get; init; }

    public ToggleVector2? m_offsetMin { get; init; }

    public ToggleVector2? m_offsetMax { get; init; }

    protected override void OnCreated() => OrientationHelper.OnAspectRatioChange += DetermineLayout;

    protected override void OnDestroyed() => OrientationHelper.OnAspectRatioChange -= DetermineLayout;

    public void DetermineLayout() => SetLayout(OrientationHelper.IsLandscape);

    /// <summary>The order of these lines matters, because offsets are relative to the anchors.</summary>
    public void SetLayout(bool isLandscape)
    {
        Box.Anchored = m_anchorPos?.GetValue(isLandscape) ?? Box.Anchored;
        Box.ExtraSize = m_sizeDelta?.GetValue(isLandscape) ?? Box.ExtraSize;
        Box.OffsetMin = m_offsetMin?.GetValue(isLandscape) ?? Box.OffsetMin;
        Box.OffsetMax = m_offsetMax?.GetValue(isLandscape) ?? Box.OffsetMax;
        Box.AnchorMin = m_anchorMin?.GetValue(isLandscape) ?? Box.AnchorMin;
        Box.AnchorMax = m_anchorMax?.GetValue(isLandscape) ?? Box.AnchorMax;
        Box.Pivot = m_pivot?.GetValue(isLandscape) ?? Box.Pivot;
    }

    public sealed record ToggleVector2(Vector2 m_valueLandscape, Vector2 m_valuePortrait)
    {
        public Vector2 GetValue(bool isLandscape) => isLandscape ? m_valueLandscape : m_valuePortrait;
    }
}
