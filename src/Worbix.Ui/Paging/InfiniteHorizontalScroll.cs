using System.Numerics;

namespace Worbix.Ui;

/// <summary>Lets a row of cells be scrolled in both directions for ever: what leaves on one side comes back on the other.</summary>
public sealed class InfiniteHorizontalScroll : BehaviourBase
{
    private ScrollView? m_ScrollRect;
    private SceneObject[] m_Items = [];

    /// <summary>Between neighbouring cells; 0 until the first movement.</summary>
    private float m_OffsetX;

    private LayoutGroup? Row => m_ScrollRect?.Content?.Get<LayoutGroup>();

    public void Init(ScrollView scrollView, IEnumerable<SceneObject> cells)
    {
        Stop();
        (m_ScrollRect, m_Items) = (scrollView, [.. cells]);
        scrollView.Movement = ScrollMovement.Unrestricted;
        scrollView.Scrolled += Wrap;
    }

    public void Stop()
    {
        if (m_ScrollRect is null)
        {
            return;
        }
        m_ScrollRect.Scrolled -= Wrap;
        Row?.IsEnabled = true;
        (m_ScrollRect, m_OffsetX) = (null, 0);
    }

    protected override void OnDestroyed() => Stop();

    private void Wrap(Vector2 position)
    {
        if (m_Items.Length < 2)
        {
            return;
        }
        if (m_OffsetX == 0)
        {
            // From now on the cells keep the places that the row gave them, until they are moved one by one.
            m_OffsetX = MathF.Abs(m_Items[1].Box.Local.X - m_Items[0].Box.Local.X);
            Row?.IsEnabled = false;
        }
        var round = m_OffsetX * m_Items.Length;
        foreach (var item in m_Items)
        {
            var x = item.Box.WorldCentre.X - m_ScrollRect!.Box.WorldCentre.X;
            // Half a cell more on one side, so that no cell is ever sent to and fro.
            var rounds = x > (round + m_OffsetX) / 2 ? -1 : x < -round / 2 ? 1 : 0;
            if (rounds != 0)
            {
                item.Box.Anchored += new Vector2(rounds * round, 0);
                item.SiblingIndex = rounds < 0 ? 0 : int.MaxValue;
            }
        }
    }
}
