namespace Worbix.Round;

/// <summary>Shows the chips that the player has earned in this round. The class is named after ink, an older currency.</summary>
public sealed class InkGainedController : BehaviourBase
{
    private readonly PlainLabel _inkCount = Score();

    public InkGainedController()
    {
        var count = Row(16, new Chip().Sized(60, 60), _inkCount);
        count.StretchesAcross = false;
        count.Alignment = Alignment.Right;
        this.With(Caption(Localize("ROUND_CHIPS"), Alignment.Right).AlongTop(40, 20), count.AlongTop(84, 54));
    }

    public void SetInkOrChips(int amount) => _inkCount.Text = Numbers.Text(amount);

    protected override void OnEnabled()
    {
        SetInkOrChips(0);
        if (AbstractGameController.currentGameMode.Kind.IsTraining)
        {
            SetActive(false);
        }
    }
}
