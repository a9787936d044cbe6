using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Round;

/// <summary>Three bars, one for each level of a booster that the player has.</summary>
public sealed class TieredBoosterSlideController : BehaviourBase, IInitializeViewPart<BoosterType>
{
    private const float Seconds = 0.3f;

    private readonly ProgressBar[] m_BoosterSliders = [Progress(), Progress(), Progress()];
    private BoosterType m_BoosterType;
    private TieredBoosterManager? m_BoosterManager;

    public TieredBoosterSlideController() => this.With(
        Row(8).With(Array.ConvertAll(m_BoosterSliders, static slider => slider.Sized(0, 16).Grow())).Fill());

    public void Initialize(BoosterType boosterType)
    {
        m_BoosterType = boosterType;
        m_BoosterManager ??= Locator.FindReference<TieredBoosterManager>();
    }

    public void ResetValues() => Array.ForEach(m_BoosterSliders, static slider => slider.Value = 0);

    public void UpdateState(BoosterSubtype currentBoosters) =>
        SetActive(m_BoosterManager!.GetAvailableTopIndexForBoosterSubtype(m_BoosterType, currentBoosters));

    /// <summary>The bar of the level fills while one looks; those below it are full.</summary>
    public void SetActive(int index)
    {
        for (var i = 0; i < index; i++)
        {
            m_BoosterSliders[i].Value = 1;
        }
        if (index >= 0)
        {
            AnimateSlider(m_BoosterSliders[index]);
        }
    }

    public void AnimateSlider(ProgressBar slider) =>
        Tweens.Value(slider, () => slider.Value, part => slider.Value = part, 1, Seconds).With(Motion.Both);
}
