namespace Worbix.Round;

/// <summary>A column of widgets beside the board. Only wide windows have room for it.</summary>
public sealed class VerticalWidgetView : ResponsiveView
{
    public required Component m_contentRect { get; init; }

    public required BaseWidgetController[] m_allWidgets { get; init; }

    public override void SetLayout(bool isLandscape)
    {
        m_contentRect.SetActive(isLandscape);
        if (isLandscape)
        {
            foreach (var widget in m_allWidgets)
            {
                widget.Object.CustomActivate(widget.IsWanted);
            }
        }
    }
}
