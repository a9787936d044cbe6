using Worbix.Services;

namespace Worbix.Ui;

/// <summary>Keeps a part of the header away until the player's progress is known.</summary>
public sealed class HeaderEnabler : BehaviourBase
{
    private IDisposable? m_Subscription;

    public required SceneObject m_header { get; init; }

    protected override void OnStarted()
    {
        m_header.SetActive(false);
        m_Subscription = UserMethodsExtended.Instance.OnUserProgressRefreshed.Subscribe(_ => m_header.CustomActivate(true));
    }

    protected override void OnDestroyed() => m_Subscription?.Dispose();
}
