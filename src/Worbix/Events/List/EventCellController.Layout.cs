using Worbix.Client.Rooms;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

public sealed partial class EventCellController
{
    public const float Height = 252;

    private readonly Picture m_background = new();
    private readonly Picture m_icon = new() { KeepsAspect = true };
    private readonly Picture m_iconForeground = new() { KeepsAspect = true };
    private readonly PlainLabel m_TitleText = Text("", Styles.Title);
    private readonly PlainLabel m_SummaryText = Caption();
    private readonly PlainLabel m_DescriptionText = Note();
    private readonly Tag m_TimeText = Tag("", Tone.Dark, Icons.Clock);
    private readonly EventBreadcrumb m_Breadcrumb = new();
    private readonly Area _content;

    public EventCellController()
    {
        m_DescriptionText.Colour = m_SummaryText.Colour = Palette.Text;
        _content = Area(
            m_background.Fill(),
            m_icon.AtRight(32, 36, 160, 160),
            m_iconForeground.AtRight(16, 78, 278, 164),
            m_SummaryText.Fill(36, 22, 220, 184),
            m_TitleText.Fill(36, 54, 220, 122),
            m_DescriptionText.Fill(36, 116, 300, 76),
            m_TimeText.At(36, 176, 600, 48));
        _content.Object.Add(new Clip { Corner = Metrics.CardCorner });
        this.Sized(height: Height);
    }

    private void Draw(EventData eventData, Action? open)
    {
        Draw(eventData.VisualConfigName, open);
        (m_TitleText.Text, m_SummaryText.Text) = (Localize(eventData.Title), Localize(eventData.Summary).InCapitals());
        m_DescriptionText.Text = Localize(eventData.Description);
    }

    /// <summary>Only what can be opened is thick.</summary>
    private void Draw(string visualConfig, Action? open)
    {
        _open = open;
        var config = EventUtils.GetVisualConfig(visualConfig);
        (m_background.Sprite, m_icon.Sprite, m_iconForeground.Sprite) = (config.Background, config.Icon, config.Characters);
        m_icon.SetActive(config.Characters is null);
        if (open is null)
        {
            m_background.Colour = m_background.Colour.WithAlpha(110);
            this.With(Card(_content.Fill()).Fill());
        }
        else
        {
            var rim = Tone.Second with { Edge = config.RimTint, TopLight = 0 };
            this.With(new Slab { Tone = rim, Edge = Metrics.ThickEdge }.With(_content.Fill(bottom: Metrics.ThickEdge)).Fill().OnClick(FireOnClick));
        }
        this.With(m_Breadcrumb.AtRight(-14, -14, 58, 58));
    }

    private void ShowReward() => (m_TimeText.Text, m_TimeText.Icon, m_TimeText.Tone) = (Localize("TOURNAMENT_VIEW_REWARDS_EXCLAMATION"), Icons.Reward, Tone.Gold);
}
