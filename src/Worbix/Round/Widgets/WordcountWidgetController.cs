/*
 * Shows the number of found words as a figure and as a share of all words on the board. It reads
 * both from the shared round result.
 */
namespace Worbix.Round;

/// <summary>How many of the board's words are found.</summary>
public sealed class WordcountWidgetController : BaseWidgetController
{
    private readonly PlainLabel _wordcountText;
    private readonly ProgressBar _bar;

    public WordcountWidgetController() => this.With(Card(
        Caption(Localize("WIDGET_WORDS_FOUND")).At(36, 30, 408, 40),
        _wordcountText = Text("0", Styles.Figure).At(36, 66, 408, 100),
        _bar = Progress().At(36, 186, 408, 16)).Fill());

    public override GameFeature GetFeature() => GameFeature.WidgetWordCount;

    /// <summary>
    /// The arguments aren't needed, because the total is read from the result.
    /// </summary>
    public override void WordFound(string word, int wordScore) => Show(GameResultData.Instance!.numberOfRightWords);

    public override void Begin()
    {
        ticksPassed = 0;
        Show(0);
    }

    private void Show(int found)
    {
        _wordcountText.Text = Numbers.Text(found);
        // With 15 of 60 words the bar is at 0.25. The minimum of 1 avoids dividing by zero on a
        // board without words.
        _bar.FillTo((float)found / Math.Max(1, GameResultData.Instance!.allWords.Count));
    }
}
