namespace Worbix.Round;

/// <summary>Marks a screen whose board comes in several sizes.</summary>
public sealed class BoardScaleController : BehaviourBase;
