namespace Worbix.Round;

/// <summary>Three bars for the three levels of a booster. They are full up to the player's level.</summary>
public sealed class TieredBoosterSlideController : BehaviourBase, IInitializeViewPart<BoosterType>
{
    private const float Seconds = 0.3f;

    private readonly ProgressBar[] _boosterSliders = [Progress(), Progress(), Progress()];
    private BoosterType _boosterType;
    private TieredBoosterManager? _boosterManager;

    public TieredBoosterSlideController() => this.With(
        Row(8).With(Array.ConvertAll(_boosterSliders, static slider => slider.Sized(0, 16).Grow())).Fill());

    public void Initialize(BoosterType boosterType)
    {
        _boosterType = boosterType;
        _boosterManager ??= Locator.FindReference<TieredBoosterManager>();
    }

    public void ResetValues() => Array.ForEach(_boosterSliders, static slider => slider.Value = 0);

    public void UpdateState(BoosterSubtype currentBoosters) =>
        SetActive(_boosterManager!.GetAvailableTopIndexForBoosterSubtype(_boosterType, currentBoosters));

    /// <summary>The bar of the level fills slowly. The bars of the lower levels are full at once.</summary>
    public void SetActive(int index)
    {
        for (var i = 0; i < index; i++)
        {
            _boosterSliders[i].Value = 1;
        }
        if (index >= 0)
        {
            AnimateSlider(_boosterSliders[index]);
        }
    }

    public void AnimateSlider(ProgressBar slider) =>
        Tweens.Value(slider, () => slider.Value, part => slider.Value = part, 1, Seconds).With(Motion.Both);
}
