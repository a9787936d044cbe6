namespace Worbix.Ui;

/// <summary>Locks this object's button until the player reaches the feature's level, and shows that level on a ribbon.</summary>
public sealed class FeatureButtonBlocker : BehaviourBase
{
    private readonly Tag _ribbon = new Tag { Tone = Tone.Dark, Icon = Icons.Locked, Side = SkiaSharp.SKTextAlign.Center }.AlongTop(46, -18);
    private IDisposable? _subscriptions;

    public FeatureButtonBlocker() => this.Fill().With(_ribbon);

    public required Button m_button { get; init; }

    public required GameFeature m_feature { get; init; }

    /// <summary>A part that is hidden while the feature is locked, such as a count.</summary>
    public Component? m_imageToHide { get; init; }

    protected override void OnEnabled() => _subscriptions = Backend.Player.OnUserProgressRefreshed.Subscribe(_ => UpdateState());

    protected override void OnDisabled() => _subscriptions?.Dispose();

    private void UpdateState()
    {
        var isReleased = Backend.Features.IsFeatureReleased(m_feature);
        var isOpen = isReleased && Backend.Features.IsFeatureAvailable(m_feature);

        m_button.IsInteractable = isOpen;
        m_imageToHide?.SetActive(isOpen);
        _ribbon.SetActive(!isOpen);
        _ribbon.Text = isReleased
            ? Localize("RIBBON_TEXT_LONG", Backend.Features.GetLevelForFeature(m_feature))
            : Localize("RIBBON_COMING_SOON");
    }
}
