/*
 * Shows an amount with a plus sign, so that 5 reads "+5", and makes itself visible again if a
 * caller had hidden it.
 */
namespace Worbix.Shop;

/// <summary>Tells how many chips the player gets.</summary>
public sealed class FreeChipsRewardAmountController : BehaviourBase
{
    private readonly Tag m_Text = new() { Tone = Tone.Sky, Icon = Icons.Chips, TextSize = 32, Side = SkiaSharp.SKTextAlign.Right };

    public FreeChipsRewardAmountController() => this.With(m_Text.Fill());

    public void Initialise(int amount)
    {
        m_Text.Text = $"+{amount}";
        this.SetActive(true);
    }
}
