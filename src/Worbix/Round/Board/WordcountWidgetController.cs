/*
 * Shows the number of found words on a card, with a bar for their share of the board. Enabling the
 * widget shows 0, and WordFound reads the new count from the shared game result, not from its
 * arguments.
 */
using Worbix.Look;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Round;

/// <summary>How many of the board's words are found.</summary>
public sealed class WordcountWidgetController : BaseWidgetController
{
    private readonly PlainLabel _count;
    private readonly ProgressBar _bar;

    public WordcountWidgetController() => this.With(Card(
        Caption(Localize("WIDGET_WORDS_FOUND")).At(36, 30, 408, 40),
        _count = Text("0", Styles.Figure).At(36, 66, 408, 100),
        _bar = Progress().At(36, 186, 408, 16)).Fill());

    /// <summary>All words of the board.</summary>
    public int Total { get; set; }

    protected override void OnEnabled() => Show(0);

    public override void WordFound(string word, int wordScore) => Show(GameResultData.Instance!.numberOfRightWords);

    private void Show(int found)
    {
        _count.Text = Numbers.Text(found);
        // The cast prevents whole-number division: 5 of 20 words give 0.25. While Total is 0, the
        // bar stays empty.
        _bar.FillTo(Total > 0 ? (float)found / Total : 0);
    }
}
