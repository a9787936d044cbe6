namespace Worbix.Ui;

/// <summary>Shows its object only to players who have reached the level of a feature.</summary>
public sealed class FeatureViewToggler : BehaviourBase
{
    private IDisposable? _subscription;

    public required GameFeature feature { get; init; }

    public required SceneObject targetObject { get; init; }

    protected override void OnEnabled() => _subscription = Backend.Player.OnUserProgressRefreshed.Subscribe(_ => UpdateState());

    protected override void OnDisabled() => _subscription?.Dispose();

    private void UpdateState() =>
        targetObject.SetActive(Backend.Features.IsFeatureReleased(feature) && Backend.Features.IsFeatureAvailable(feature));
}
