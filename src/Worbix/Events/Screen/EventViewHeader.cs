using Worbix.Client.Rooms;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>Announces an event: what it is about, what it looks like, how long it goes on.</summary>
public sealed class EventViewHeader : BehaviourBase
{
    public const float Height = 312;

    private readonly Picture m_Background = new();
    private readonly Picture m_Midground = new() { KeepsAspect = true };
    private readonly Picture m_Foreground = new() { KeepsAspect = true };
    private readonly PlainLabel m_TitleText = Heading(alignment: Alignment.Left);
    private readonly RichLabel m_DescriptionText = Paragraph();
    private readonly Tag m_TimeText = Tag("", Tone.Dark, Icons.Clock);
    private readonly Avatar m_Avatar = new() { IsLeading = true };

    public EventViewHeader()
    {
        m_DescriptionText.Colour = Palette.Text;
        var banner = Area(
            m_Background.Fill(),
            m_Midground.AtRight(36, 36, 200, 200),
            m_Foreground.AtRight(20, 124, 318, Height - 124),
            m_TitleText.Fill(36, 24, 300, Height - 100),
            m_DescriptionText.Fill(36, 104, 340, 92),
            m_TimeText.At(36, Height - 80, 600, 52),
            m_Avatar.AtRight(52, 32, 100, 100));
        banner.Object.Add(new Clip { Corner = Metrics.LeadCorner });
        this.With(banner.Fill());
    }

    public void SetEventData(EventData eventData)
    {
        m_TitleText.Text = Localize(eventData.Title);
        m_DescriptionText.Text = Localize(eventData.Description);
        m_Avatar.Picture = GetAvatarSprite(GetAvatarNameFromEventData(eventData));
        m_Avatar.SetActive(m_Avatar.Picture is not null);
    }

    public void SetVisualConfig(EventVisualConfig config)
    {
        (m_Background.Sprite, m_Midground.Sprite, m_Foreground.Sprite) = (config.Background, config.Icon, config.Characters);
        m_Foreground.SetActive(config.Characters is not null);
        m_Midground.SetActive(config.Characters is null);
    }

    public void SetTimeText(string text) => (m_TimeText.Text, m_TimeText.Icon, m_TimeText.Tone) = (text, Icons.Clock, Tone.Dark);

    public void ShowReward() => (m_TimeText.Text, m_TimeText.Icon, m_TimeText.Tone) = (Localize("TOURNAMENT_VIEW_REWARDS_EXCLAMATION"), Icons.Reward, Tone.Gold);

    /// <summary>The first avatar among the rewards; null when there is none.</summary>
    public static string? GetAvatarNameFromEventData(EventData? eventData) => eventData?.SoloStages?
        .SelectMany(static stage => stage.Rewards)
        .FirstOrDefault(static reward => reward.Description.Contains("avatar", StringComparison.OrdinalIgnoreCase))?.Id;

    public static Sprite? GetAvatarSprite(string? avatarId) => string.IsNullOrEmpty(avatarId) ? null : SpriteManager.GetRewardedAvatarByProductId(avatarId);
}
