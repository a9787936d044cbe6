namespace Worbix.Engine;

/// <summary>A list whose items can be added and removed while a loop runs over it. The loop allocates no memory.</summary>
internal sealed class LiveList<T> where T : class
{
    private readonly List<T?> _items = [];
    private int _walkers;
    private bool _hasHoles;

    public void Add(T item) => _items.Add(item);

    public void Remove(T item)
    {
        var index = _items.IndexOf(item);
        if (index < 0)
        {
            return;
        }
        if (_walkers == 0)
        {
            _items.RemoveAt(index);
            return;
        }
        _items[index] = null;
        _hasHoles = true;
    }

    /// <summary>Calls each item that was in the list at the start and hasn't been removed. An exception doesn't stop the other calls.</summary>
    public void ForEach(Action<T> call)
    {
        _walkers++;
        for (int i = 0, count = _items.Count; i < count; i++)
        {
            if (_items[i] is { } item)
            {
                Guard.Run(item, call);
            }
        }
        if (--_walkers == 0 && _hasHoles)
        {
            _items.RemoveAll(static item => item is null);
            _hasHoles = false;
        }
    }
}
