namespace Worbix.Look;

/// <summary>A press beside a switch counts as a press on the switch.</summary>
internal sealed class SwitchGround(Toggle toggle) : Component, IPointerClick
{
    void IPointerClick.PointerClick(PointerEvent pointer) => toggle.Click();
}
