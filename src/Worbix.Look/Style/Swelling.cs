using System.Numerics;

namespace Worbix.Look;

/// <summary>Makes its object grow when it appears, as popups do.</summary>
internal sealed class Swelling : Component
{
    protected override void OnEnabled()
    {
        Box.Scale = new Vector2(0.92f);
        Object.ScaleTo(1, Motion.PopupOpen).With(Motion.Spring);
    }
}
