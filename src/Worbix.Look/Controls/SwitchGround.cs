namespace Worbix.Look;

/// <summary>Who misses a switch and presses what stands beside it means the switch.</summary>
internal sealed class SwitchGround(Toggle toggle) : Component, IPointerClick
{
    void IPointerClick.PointerClick(PointerEvent pointer) => toggle.Click();
}
