using System.Numerics;

namespace Worbix.Ui;

/// <summary>Lets a row of cells be scrolled endlessly in both directions. Cells that disappear on one side come back on the other side.</summary>
public sealed class InfiniteHorizontalScroll : BehaviourBase
{
    private ScrollView? _scrollRect;
    private SceneObject[] _items = [];

    /// <summary>The distance between neighbouring cells. 0 until the first movement.</summary>
    private float _offsetX;

    private LayoutGroup? Row => _scrollRect?.Content?.Get<LayoutGroup>();

    public void Init(ScrollView scrollView, IEnumerable<SceneObject> cells)
    {
        Stop();
        (_scrollRect, _items) = (scrollView, [.. cells]);
        scrollView.IsEndless = true;
        scrollView.Scrolled += Wrap;
    }

    public void Stop()
    {
        if (_scrollRect is null)
        {
            return;
        }
        _scrollRect.Scrolled -= Wrap;
        Row?.IsEnabled = true;
        (_scrollRect, _offsetX) = (null, 0);
    }

    protected override void OnDestroyed() => Stop();

    private void Wrap(Vector2 position)
    {
        if (_items.Length < 2)
        {
            return;
        }
        if (_offsetX == 0)
        {
            _offsetX = MathF.Abs(_items[1].Box.Local.X - _items[0].Box.Local.X);
            // From now on, this class places the cells, and the row mustn't move them.
            Row?.IsEnabled = false;
        }
        var round = _offsetX * _items.Length;
        foreach (var item in _items)
        {
            var x = item.Box.WorldCentre.X - _scrollRect!.Box.WorldCentre.X;
            // A cell beyond a limit moves to the other end of the row. With equal limits, a cell at a limit would jump back and forth.
            var rounds = x > (round + _offsetX) / 2 ? -1 : x < -round / 2 ? 1 : 0;
            if (rounds != 0)
            {
                item.Box.Anchored += new Vector2(rounds * round, 0);
                item.SiblingIndex = rounds < 0 ? 0 : int.MaxValue;
            }
        }
    }
}
