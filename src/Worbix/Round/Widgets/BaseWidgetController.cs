namespace Worbix.Round;

/// <summary>A small live display beside the board. Players own some, and choose two. All widgets follow the round, even hidden ones.</summary>
public abstract class BaseWidgetController : BehaviourBase
{
    public int ticksPassed { get; protected set; }

    /// <summary>True if the player has switched the widget on. Two widgets can be on, one in each slot.</summary>
    public bool IsWanted => GetFeature().ToString() is var name
        && (FilePersistantManager.GetWidgetSlot1() == name || FilePersistantManager.GetWidgetSlot2() == name);

    /// <summary>Called when a round is about to begin.</summary>
    public virtual void Begin() => ticksPassed = 0;

    public virtual void Tick()
    {
    }

    public virtual void WordFound(string word, int wordScore)
    {
    }

    /// <summary>The feature that the player must own to use the widget.</summary>
    public abstract GameFeature GetFeature();

    internal static BaseWidgetController[] CreateAll() =>
    [
        new WordcountWidgetController(), new SpeedometerWidgetController(), new FunkySpeedometerWidgetController(), new PeepingtomWidgetController(),
    ];
}
