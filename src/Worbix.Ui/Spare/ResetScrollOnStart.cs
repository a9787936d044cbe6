using System.Numerics;

namespace Worbix.Ui;

/// <summary>Scrolls this object's scroll view to its top, or its left end, whenever it appears.</summary>
public sealed class ResetScrollOnStart : BehaviourBase
{
    protected override void OnEnabled() => Get<ScrollView>()!.NormalisedPosition = Vector2.UnitY;
}
