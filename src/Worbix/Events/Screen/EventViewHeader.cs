/*
 * Draws the banner of an event from layered pictures, texts, a tag and an avatar. The event screen
 * fills it through SetEventData and SetVisualConfig before each showing, and then uses the tag
 * alone for the countdown, the end of the event or a waiting reward. Place runs separately, driven
 * by the window's layout, and changes only positions and the title's style, so content and layout
 * can be updated in either order.
 */
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Announces an event with its name, its picture and the time that is left. In a wide window, the header is a poster.</summary>
public sealed class EventViewHeader : BehaviourBase
{
    /// <summary>
    /// EventViewControls derives the top of the list from this height, and Place measures from it
    /// too. It applies to the narrow layout; the poster is stretched instead.
    /// </summary>
    public const float Height = 312;

    private readonly Picture _background = new();
    private readonly Picture _midground = new() { KeepsAspect = true };
    private readonly Picture _foreground = new() { KeepsAspect = true, Stands = true };
    private readonly PlainLabel _titleText = Heading(alignment: Alignment.Left);
    private readonly RichLabel _descriptionText = Paragraph();
    private readonly Tag _timeText = Tag("", Tone.Dark, Icons.Clock);
    private readonly Avatar _avatar = new() { IsLeading = true };

    public EventViewHeader()
    {
        _descriptionText.Colour = Palette.Text;
        var banner = Area(_background.Fill(), _midground, _foreground, _titleText, _descriptionText, _timeText, _avatar);
        banner.Object.Add(new Clip { Corner = Metrics.LeadCorner });
        this.With(banner.Fill());
        Object.Add(new ResponsiveLayout(Place));
    }

    /// <param name="progress">The player's progress against the bots of a solo event; null for other events.</param>
    public void SetEventData(EventData eventData, List<StageProgress>? progress)
    {
        var beaten = progress?.Sum(static stage => stage.BotProgresses.Count(static bot => bot.IsBeat)) ?? 0;
        // The check for more than zero keeps an event without bots from counting as won, since 0
        // would equal 0. With two stages of three bots, all six must be beaten.
        var hasWon = beaten > 0 && beaten == eventData.SoloStages?.Sum(static stage => stage.Bots.Count);
        _titleText.Text = Localize(eventData.Title);
        _descriptionText.Text = Localize(hasWon ? "CHRISTMAS_EVENT_DESCRIPTION_COMPLETED" : eventData.Description);
        _avatar.Picture = GetAvatarSprite(GetAvatarNameFromEventData(eventData));
        // Without an avatar among the rewards, the name and then the picture are null, and the
        // avatar is hidden.
        _avatar.SetActive(_avatar.Picture is not null);
    }

    public void SetVisualConfig(EventVisualConfig config)
    {
        (_background.Sprite, _midground.Sprite, _foreground.Sprite) = (config.Background, config.Icon, config.Characters);
        // The characters and the icon exclude each other: the icon appears only if the event has
        // no characters.
        _foreground.SetActive(config.Characters is not null);
        _midground.SetActive(config.Characters is null);
    }

    /// <summary>
    /// Both branches position the same six elements, so nothing keeps its old place when the window
    /// changes shape. An element added here needs a position in both.
    /// </summary>
    private void Place(bool isPoster)
    {
        if (isPoster)
        {
            _midground.Fill(120, 296, 120, 64);
            // When boosters are shown below the poster, there is less room for the picture of the bots.
            _foreground.Fill(-16, 312, -16, 0);
            _titleText.AlongTop(88, 36, 48);
            _descriptionText.AlongTop(60, 132, 48);
            _timeText.At(48, 208, 600, 52);
            _avatar.AtRight(48, 208, 180, 180);
        }
        else
        {
            _midground.AtRight(36, 36, 200, 200);
            // The top of 124 and the height of 312 - 124 = 188 add up to the header's height, so
            // the characters stand on its lower edge.
            _foreground.AtRight(20, 124, 318, Height - 124);
            _titleText.Fill(36, 24, 300, Height - 100);
            _descriptionText.Fill(36, 104, 340, 92);
            _timeText.At(36, Height - 80, 600, 52);
            _avatar.AtRight(52, 32, 100, 100);
        }
        _titleText.Style = isPoster ? Styles.Score : Styles.Heading;
    }

    /// <summary>
    /// Icon and tone are set along with the text, because ShowReward changes all three and the tag
    /// would otherwise stay gold.
    /// </summary>
    public void SetTimeText(string text) => (_timeText.Text, _timeText.Icon, _timeText.Tone) = (text, Icons.Clock, Tone.Dark);

    public void ShowReward() => (_timeText.Text, _timeText.Icon, _timeText.Tone) = (Localize("TOURNAMENT_VIEW_REWARDS_EXCLAMATION"), Icons.Reward, Tone.Gold);

    /// <summary>The first avatar among the rewards; null when there is none.</summary>
    public static string? GetAvatarNameFromEventData(EventData? eventData) => eventData?.SoloStages?
        .SelectMany(static stage => stage.Rewards)
        .FirstOrDefault(static reward => reward.Description.Contains("avatar", StringComparison.OrdinalIgnoreCase))?.Id;

    public static Sprite? GetAvatarSprite(string? avatarId) => string.IsNullOrEmpty(avatarId) ? null : SpriteManager.GetRewardedAvatarByProductId(avatarId);
}
