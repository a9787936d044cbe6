namespace Worbix;

/// <summary>The base class of the game's components.</summary>
public abstract class BehaviourBase : Component;
