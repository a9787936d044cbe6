using Worbix.Look;
using Worbix.Ui;
using static Worbix.Engine.Ui;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>What the event's screen looks like. At its foot stands what can be done now.</summary>
public sealed class EventViewControls : ViewControls<EventView, EventViewControls>
{
    private const float ListTop = 208 + EventViewHeader.Height + Metrics.Gap;

    /// <summary>Above the main button's upper edge.</summary>
    private const float BoosterBottom = 224;

    private readonly FootFade _fade = new();
    private readonly Button m_PlayPanel;
    private readonly Button m_ClaimPanel;
    private readonly Button m_BackToEventsPanel;

    public EventViewControls(EventView view)
    {
        ScrollRectGrid = Scroll(12, new Insets(Metrics.Margin, 8, Metrics.Margin, 60));
        ScrollRectTargetMover = ScrollRectGrid.Object.Add<VerticalScrollRectTargetMover>();
        view.With(Screen(
            ScrollRectGrid,
            EventHeader.AlongTop(EventViewHeader.Height, 208, Metrics.Margin),
            _fade,
            EventBoostersView.AlongBottom(EventBoostersView.Height, BoosterBottom, Metrics.Margin),
            m_PlayPanel = Main(PrimaryButton("", view.OnPlay).With(PlayButtonText.Fill(bottom: Metrics.ThickEdge))),
            m_ClaimPanel = Main(PrimaryButton(Localize("TOURNAMENT_CLAIM_PRICE_BUTTON"), view.OnClaim, Icons.Reward)),
            m_BackToEventsPanel = Main(PrimaryButton(Localize("EVENT_BACK_TO_EVENTS"), view.OnBackToEventsWithoutRewards))));
        EventBoostersView.Closed = view.CloseBoosterPanel;
    }

    public EventViewHeader EventHeader { get; } = new();

    public RichLabel PlayButtonText { get; } = new()
    {
        Style = new TextStyle(48, FontWeight.Bold),
        Colour = Tone.Accent.Label,
        Alignment = Alignment.Centre,
    };

    public ScrollView ScrollRectGrid { get; }

    public VerticalScrollRectTargetMover ScrollRectTargetMover { get; }

    public EventBoostersView EventBoostersView { get; } = new();

    internal Stack Rows => ScrollRectGrid.Content!.Get<Stack>()!;

    /// <summary>Players of solo events press the buttons of their rivals; the list reaches down to the screen's edge.</summary>
    public void ToSoloModeConfig() => Show(foot: null, listBottom: 0);

    public void ToClaimConfig() => Show(m_ClaimPanel);

    public void ToBackToEventConfig() => Show(m_BackToEventsPanel);

    public void ToPlayEventConfig() => Show(m_PlayPanel);

    public void ToPlayEventConfigWithBoosters() => Show(m_PlayPanel, withBoosters: true);

    private static Button Main(Button button) => button.AlongBottom(152, 48, Metrics.Margin);

    private void Show(Button? foot, bool withBoosters = false, float listBottom = 200)
    {
        ScrollRectGrid.Fill(top: ListTop, bottom: listBottom);
        _fade.AlongBottom(withBoosters ? BoosterBottom + EventBoostersView.Height + 148 : 350).SetActive(foot is not null);
        EventBoostersView.SetActive(withBoosters);
        foreach (var panel in new[] { m_PlayPanel, m_ClaimPanel, m_BackToEventsPanel })
        {
            panel.SetActive(panel == foot);
        }
    }
}
