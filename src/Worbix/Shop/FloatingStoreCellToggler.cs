using Worbix.Services;

namespace Worbix.Shop;

/// <summary>A screen that offers a feature while it is locked, and hears that it was bought there.</summary>
public interface IFeatureHost
{
    void FeatureUnlocked(GameFeature feature);
}

/// <summary>Offers a feature on the screen that needs it, for as long as it is locked.</summary>
public sealed class FloatingStoreCellToggler : BehaviourBase
{
    private bool forceHidden;

    public required GameFeature feature { get; init; }

    public bool IsLocked() => !GameConfigurationMethodsExtended.Instance.IsFeatureUnlocked(feature);

    public void UpdateState() => SetActive(IsLocked() && !forceHidden);

    public void SetForceHide(bool set)
    {
        forceHidden = set;
        UpdateState();
    }
}
