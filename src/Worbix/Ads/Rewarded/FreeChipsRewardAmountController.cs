/*
 * Shows an amount of chips as a tag, such as "+25" for 25, and becomes visible again whenever
 * Initialise sets a new amount.
 */
namespace Worbix.Ads;

public sealed class FreeChipsRewardAmountController : BehaviourBase
{
    private readonly Tag _text = new() { Tone = Tone.Sky, Icon = Icons.Chips, TextSize = 32, Side = SkiaSharp.SKTextAlign.Right };

    public FreeChipsRewardAmountController() => this.With(_text.Fill());

    public void Initialise(int amount)
    {
        _text.Text = $"+{amount}";
        this.SetActive(true);
    }
}
