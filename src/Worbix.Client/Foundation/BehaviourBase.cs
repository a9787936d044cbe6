namespace Worbix;

/// <summary>The base of the game's scene components.</summary>
public abstract class BehaviourBase : Component;
