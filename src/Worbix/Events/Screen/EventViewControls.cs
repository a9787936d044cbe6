namespace Worbix.Events;

/// <summary>The layout of the event's screen. The button at the bottom changes with what the player can do.</summary>
public sealed class EventViewControls : ViewControls<EventView, EventViewControls>
{
    private const float HeaderTop = 208;

    /// <summary>The list begins a little above the header's lower edge, so that its rows disappear behind the header.</summary>
    private const float ListTop = HeaderTop + EventViewHeader.Height - Metrics.LeadCorner;

    /// <summary>The height of the area below the header in which rows fade. The first row begins below this area.</summary>
    private const float HeadRoom = Metrics.LeadCorner + Metrics.Gap;

    /// <summary>The height of the area above the foot in which rows fade.</summary>
    private const float Fade = 150;

    /// <summary>The boosters are just above the main button.</summary>
    private const float BoosterBottom = 224;

    private readonly HeadFade _headFade = new();
    private readonly FootFade _fade = new();
    private readonly PlayButton _playPanel;
    private readonly Button _claimPanel;
    private readonly Button _backToEventsPanel;
    private float _footHeight;

    public EventViewControls(EventView view)
    {
        ScrollRectGrid = Scroll(12, default);
        ScrollRectTargetMover = ScrollRectGrid.Object.Add<VerticalScrollRectTargetMover>();
        view.With(Screen(
            Area(ScrollRectGrid, _headFade.AlongTop(HeadRoom, ListTop), _fade).Fill().WideRight(top: HeaderTop - ListTop - HeadRoom),
            Area(EventHeader).Fill(Metrics.Margin, HeaderTop, Metrics.Margin, 0).WideLeft(top: HeaderTop, margin: Metrics.Margin),
            EventBoostersView.AlongBottom(EventBoostersView.Height, BoosterBottom, Metrics.Margin).WideLeft(),
            _playPanel = Main(new PlayButton(view.OnPlay)),
            _claimPanel = Main(PrimaryButton(Localize("TOURNAMENT_CLAIM_PRICE_BUTTON"), view.OnClaim, Icons.Reward)),
            _backToEventsPanel = Main(PrimaryButton(Localize("EVENT_BACK_TO_EVENTS"), view.OnBackToEventsWithoutRewards))));
        _playPanel.Button.Takes = TakenClicks.Careful;
        EventBoostersView.Closed = view.CloseBoosterPanel;
        view.Object.Add(new ResponsiveLayout(Place));
    }

    public EventViewHeader EventHeader { get; } = new();

    public RichLabel PlayButtonText => _playPanel.Text;

    public ScrollView ScrollRectGrid { get; }

    public VerticalScrollRectTargetMover ScrollRectTargetMover { get; }

    public EventBoostersView EventBoostersView { get; } = new();

    internal Button PlayButton => _playPanel.Button;

    /// <summary>The price of a round, in chips.</summary>
    internal int Ticket { set => _playPanel.Cost = value; }

    internal Stack Rows => ScrollRectGrid.Content!.Get<Stack>()!;

    /// <summary>Solo events have no button at the foot, because each bot has its own. The list reaches down to the screen's edge.</summary>
    public void ToSoloModeConfig() => Show(null, footHeight: 0);

    public void ToClaimConfig() => Show(_claimPanel);

    public void ToBackToEventConfig() => Show(_backToEventsPanel);

    public void ToPlayEventConfig() => Show(_playPanel);

    public void ToPlayEventConfigWithBoosters() => Show(_playPanel, BoosterBottom + EventBoostersView.Height);

    private static T Main<T>(T button) where T : Component => button.AlongBottom(152, 48, Metrics.Margin).WideLeft();

    /// <summary>In a wide window, the header and the foot are beside the list, one above the other.</summary>
    private void Place(bool isLandscape)
    {
        Host.Current.Tweens.Kill(EventHeader);
        ScrollRectGrid.Fill(top: ListTop, bottom: isLandscape ? Metrics.Margin : _footHeight);
        Rows.Padding = new Insets(Metrics.Margin, HeadRoom, Metrics.Margin, isLandscape ? 0 : _footHeight > 0 ? Fade : 60);
        _ = isLandscape
            ? EventHeader.Fill(bottom: MathF.Max(_footHeight + Metrics.Gap, Metrics.Margin))
            : EventHeader.AlongTop(EventViewHeader.Height);
    }

    private void Show(Component? foot, float footHeight = 200)
    {
        var posterBottom = EventHeader.Box.OffsetMin.Y;
        _footHeight = footHeight;
        Place(OrientationHelper.IsLandscape);
        if (OrientationHelper.IsLandscape && EventHeader.IsActiveAndEnabled)
        {
            // The header shrinks or grows when boosters appear or disappear below it.
            Tweens.Value(EventHeader, () => posterBottom, bottom => EventHeader.Fill(bottom: bottom), EventHeader.Box.OffsetMin.Y, Motion.Screen).With(Motion.Out);
        }
        _fade.AlongBottom(footHeight + Fade).SetActive(foot is not null);
        EventBoostersView.SetActive(footHeight > BoosterBottom);
        ShowOnly(foot, _playPanel, _claimPanel, _backToEventsPanel);
    }
}
