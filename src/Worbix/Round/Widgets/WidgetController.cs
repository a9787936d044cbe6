namespace Worbix.Round;

/// <summary>
/// Passes the clock and the found words to the widgets of a layout. Upright and wide windows have widgets of their own. Both are always updated,
/// because the window can change at any moment.
/// </summary>
public sealed class WidgetController : BehaviourBase
{
    public required BaseWidgetController[] widgets { get; init; }

    /// <summary>Called when a round is about to begin.</summary>
    public void Begin() => Array.ForEach(widgets, static widget => widget.Begin());

    /// <summary>Called thirty times a second while the clock runs.</summary>
    public void Tick() => Array.ForEach(widgets, static widget => widget.Tick());

    public void WordFound(string word, int wordScore)
    {
        foreach (var widget in widgets)
        {
            widget.WordFound(word, wordScore);
        }
    }
}
