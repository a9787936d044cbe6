/*
 * Lays out an event's cell and fills it with the pictures and texts of the event. The constructor
 * only prepares the content; SetVisuals puts it into a flat card or a clickable slab, depending on
 * whether there is an action to open. Each Init calls SetVisuals first and then sets the time tag,
 * through a countdown, a fixed text or ShowReward.
 */
using Worbix.Client.Rooms;

namespace Worbix.Events;

public sealed partial class EventCellController
{
    public const float Height = 252;

    private readonly Picture _background = new();
    private readonly Picture _icon = new() { KeepsAspect = true };
    private readonly Picture _iconForeground = new() { KeepsAspect = true };
    private readonly PlainLabel _titleText = Text("", Styles.Title);
    private readonly PlainLabel _summaryText = Caption();
    private readonly PlainLabel _descriptionText = Note();
    private readonly Tag _timeText = Tag("", Tone.Dark, Icons.Clock);
    private readonly EventBreadcrumb _breadcrumb = new();
    private readonly Area _content;

    public EventCellController()
    {
        _descriptionText.Colour = _summaryText.Colour = Palette.Text;
        _content = Area(
            _background.Fill(),
            _icon.AtRight(32, 36, 160, 160),
            _iconForeground.AtRight(16, 78, 278, 164),
            _summaryText.Fill(36, 22, 220, 184),
            _titleText.Fill(36, 54, 220, 122),
            _descriptionText.Fill(36, 116, 300, 76),
            _timeText.At(36, 176, 600, 48));
        _content.Object.Add(new Clip { Corner = Metrics.CardCorner });
        this.Sized(height: Height);
    }

    private void SetVisuals(EventData eventData, Action? open)
    {
        // The tournament has no EventData, so its Init calls the other overload directly and sets
        // the texts itself.
        SetVisuals(eventData.VisualConfigName, open);
        (_titleText.Text, _summaryText.Text) = (Localize(eventData.Title), Localize(eventData.Summary).InCapitals());
        _descriptionText.Text = Localize(eventData.Description);
    }

    /// <summary>Only a cell that can be opened has a thick lower edge.</summary>
    private void SetVisuals(string visualConfig, Action? open)
    {
        _open = open;
        var config = EventUtils.GetVisualConfig(visualConfig);
        (_background.Sprite, _icon.Sprite, _iconForeground.Sprite) = (config.Background, config.Icon, config.Characters);
        // An event with characters shows them in the larger foreground picture, and the plain icon
        // gives way to them.
        _icon.SetActive(config.Characters is null);
        if (open is null)
        {
            // Alpha 110 of 255 fades the background of a cell that can't be opened.
            _background.Colour = _background.Colour.WithAlpha(110);
            this.With(Card(_content.Fill()).Fill());
        }
        else
        {
            var rim = Tone.Second with { Edge = config.RimTint, TopLight = 0 };
            // The content ends above the slab's thick edge, so the tinted rim stays visible.
            this.With(new Slab { Tone = rim, Edge = Metrics.ThickEdge }.With(_content.Fill(bottom: Metrics.ThickEdge)).Fill().OnClick(FireOnClick));
        }
        // Belongs to the cell and not to the clipped content, because it sticks out 14 beyond the
        // corner.
        this.With(_breadcrumb.AtRight(-14, -14, 58, 58));
    }

    private void ShowReward() => (_timeText.Text, _timeText.Icon, _timeText.Tone) = (Localize("TOURNAMENT_VIEW_REWARDS_EXCLAMATION"), Icons.Reward, Tone.Gold);
}
