using System.Globalization;

namespace Worbix.Lobby;

/// <summary>Lets other classes find the tracker of finished games, as long as the main scene exists.</summary>
public sealed class PocoLocator : BehaviourBase
{
    protected override void OnCreated()
    {
        var tracker = new FinishedGamesPersistenceTracker(Backend.Player.GetUserId().ToString(CultureInfo.InvariantCulture));
        tracker.ReadFromFile();
        Locator.Add(typeof(FinishedGamesPersistenceTracker), tracker);
    }

    protected override void OnDestroyed() => Locator.Remove(typeof(FinishedGamesPersistenceTracker));
}
