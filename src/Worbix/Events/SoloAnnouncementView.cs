using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Announces a solo event, once, with all that can be won in it.</summary>
public sealed class SoloAnnouncementView : ViewBase, IInitializeView
{
    private static EventData? _currentEvent;

    private readonly Picture _backgroundImage = new();
    private readonly Picture _featureImage = new() { KeepsAspect = true };
    private readonly RichLabel _titleText = Paragraph(alignment: Alignment.Centre);
    private readonly PlainLabel _eventNameText = Heading();
    private readonly Stack _rewards = Row(16);

    static SoloAnnouncementView() => Host.Resetting += static () => _currentEvent = null;

    public SoloAnnouncementView()
    {
        var picture = Area(_backgroundImage.Fill(), _featureImage.AlongBottom(250, margin: 120)).Sized(height: 300);
        picture.Object.Add(new Clip { Corner = Metrics.CardCorner });
        _rewards.Alignment = Alignment.Centre;
        this.With(
            Scrim(Close),
            Popup(
                picture, _titleText, _eventNameText.Sized(height: 84), _rewards.Sized(height: 64),
                Buttons(Button(Localize("Later"), Close), PrimaryButton(Localize("EVENT_SEE"), CloseAndGoToEvents))));
    }

    /// <summary>Whether there is a solo event to announce. <see cref="Initialize"/> then shows that event.</summary>
    public static bool IsAvailable()
    {
        if (!IsAnnounced())
        {
            return false;
        }
        var now = WallClock.UtcNow;
        if (EventScheduler.GetAllEvents().FirstOrDefault(data =>
            !data.IsRecurring && data.StartDate <= now && data.EndDate > now && !UserStateMethodsExtended.IsIntroduced(data.Name) && !IsEntered(data)) is not { } found)
        {
            return false;
        }
        _currentEvent = found;
        return true;
    }

    public void Initialize()
    {
        // Developers can open this popup when there is nothing to announce. It then shows any solo event.
        var data = _currentEvent ??= EventScheduler.GetAllEvents().First(static data => !data.IsRecurring);
        var config = EventUtils.GetVisualConfig(data.VisualConfigName);
        (_backgroundImage.Sprite, _featureImage.Sprite) = (config.Background, config.Characters);
        _titleText.Text = Localize("SOLO_ANNOUNCEMENT_POPUP_TITLE", App.ProductName);
        _eventNameText.Text = Localize(data.Title);
        _rewards.Clear();
        foreach (var reward in SumRewards(data))
        {
            var block = new RewardedProductBlock();
            block.Initialize(reward);
            block.SetBackgroundColor(config.AvatarBackgroundColor);
            block.SetTextColor(Palette.Text);
            _rewards.With(block);
        }
    }

    public void CloseAndGoToEvents()
    {
        Navigation.PopToRoot();
        Navigation.WhenFree(() => Views.OpenViewOnClick(typeof(EventListView)));
    }

    public void Close() => Navigation.Pop();

    protected override void OnCreated()
    {
        base.OnCreated();
        Controller.OnWillHide += static () => SetKnown(_currentEvent!);
    }

    /// <summary>Stores that the player has seen the event, so that it isn't announced any more.</summary>
    internal static void SetKnown(EventData data)
    {
        if (!data.IsRecurring)
        {
            Backend.States.IntroduceOnce(data.Name);
        }
        Preferences.SetInt(data.Name, 1);
    }

    /// <summary>The rewards of all stages, added up for each product, in the order in which the products first appear.</summary>
    internal static IEnumerable<Reward> SumRewards(EventData data) => (data.SoloStages ?? [])
        .SelectMany(static stage => stage.Rewards)
        .GroupBy(static reward => reward.Id)
        .Select(static same => new Reward(same.Key, same.Sum(static reward => reward.Amount)))
        .Where(static reward => reward.Amount > 0);

    /// <summary>
    /// Whether the player has entered the event, and so needs no announcement. The device also stores which events were announced, but it may forget
    /// them when others play on it.
    /// </summary>
    private static bool IsEntered(EventData data) =>
        Locator.FindReference<EventBackendBehaviour>()?.GetAllEvents().Exists(room => room.GetEventId() == EventUtils.GetEventId(data)) == true;

    private static bool IsAnnounced() =>
        Backend.Settings.GetSetting<AnnouncementConfig?>(ServerSettings.SoloAnnouncementActive, Worbix.Wire.Json.Read<AnnouncementConfig>, null) is { IsActive: true } config
        && WxCoreUserWrapper.Default.GetLevel() >= config.RequiredLevel;

    /// <summary>The remote setting "SoloAnnouncementActive": whether solo events are announced, and from which level on.</summary>
    public sealed record AnnouncementConfig(bool IsActive, int RequiredLevel);
}
