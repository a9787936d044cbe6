/*
 * Offers the tiered boosters for a round of an event and spends the chosen ones. Inject has to
 * come first, because it sets up the buttons for the event's mode and keeps the event that
 * ConsumeTieredBooster charges the boosters to. Closing only calls the Closed callback, so the
 * owner decides what happens to the view.
 */
using Worbix.Client.Rooms;
using Worbix.Round;

namespace Worbix.Events;

public sealed class EventBoostersView : ViewPartBase
{
    public const float Height = 516;

    private readonly TieredBoosterButton[] _buttons = TieredBoosterButton.CreateAll(BoosterPlacement.Events);
    private EventData? _eventData;

    /// <summary>
    /// The lambda reads Closed at the time of the click, so the owner can set it after
    /// construction.
    /// </summary>
    public EventBoostersView() => this.With(
        Name(Localize("EVENT_BOOSTERS")).AlongTop(96, 0, 8),
        Row(16, RoundButton(Icons.Help, OpenAboutBoostersPopup).Sized(88, 88), RoundButton(Icons.Close, () => Closed?.Invoke()).Sized(88, 88)).AtRight(0, 4, 192, 88),
        Row(Metrics.Gap, _buttons).AlongTop(396, 112));

    /// <summary>Called when the player closes the boosters without playing.</summary>
    public Action? Closed { get; set; }

    private TieredBoosterManager BoosterManager => field ??= Locator.Get<TieredBoosterManager>();

    public void Inject(EventData eventData)
    {
        _eventData = eventData;
        Array.ForEach(_buttons, button => button.Initialize($"{eventData.Mode}"));
    }

    /// <summary>Takes the player's boosters of all types, and passes them to the next round.</summary>
    public void ConsumeTieredBooster()
    {
        foreach (var button in _buttons)
        {
            // Without an injected event, the mode and the event's ID are passed as null.
            BoosterManager.ConsumeBoosters(BoosterPlacement.Events, button.m_BoosterType, _eventData?.Mode, _eventData is null ? null : EventUtils.GetEventId(_eventData));
        }
        // Saves once after the loop instead of once for each booster type.
        BoosterManager.SaveToCloud();
    }

    public void OpenAboutBoostersPopup() => Views.OpenModalOnClick("TournamentBoostersTutorialV2Popup");

    protected override void OnEnabled()
    {
        Object.MovePictureFrom(-96);
        Object.FadeIn(Motion.Screen).With(Motion.Out);
    }
}
