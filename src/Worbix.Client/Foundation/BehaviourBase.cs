/*
 * Gives components such as Singleton a common base without added behaviour.
 */
namespace Worbix;

public abstract class BehaviourBase : Component;
