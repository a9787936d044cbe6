using Worbix.Look;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Round;

/// <summary>The chips earned so far. Practice earns none.</summary>
public sealed class InkGainedController : BehaviourBase
{
    private readonly Counter _inkCount;

    public InkGainedController() => this.With(
        Caption(Localize("ROUND_CHIPS"), Alignment.Right).At(0, 22, 210, 40),
        _inkCount = ChipCounter().At(10, 64, 200, 64));

    public void SetInkOrChips(int amount) => _inkCount.Amount = amount;
}
