using Worbix.Look;
using Worbix.Ui;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>The events that run, have ended, or are about to begin.</summary>
public sealed class EventListView : ViewBase
{
    public EventListView() => this.Fill().With(Screen(
        EmptyState("YET", Localize("EVENTS_NONE_TITLE"), Localize("EVENTS_NONE_NOTE")).AlongTop(208, 720)));
}
