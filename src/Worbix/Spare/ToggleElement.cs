/*
 * Wraps a single checkbox: the public constructor creates it, and the private one gives it to both
 * the base class and _toggle, so the text, the state and the event all concern the same control.
 */
namespace Worbix.Help;

/// <summary>A box to tick, with its text.</summary>
public sealed class ToggleElement : TextElement
{
    private readonly Toggle _toggle;

    public ToggleElement() : this(Checkbox(""))
    {
    }

    private ToggleElement(Toggle toggle) : base(null, toggle) => _toggle = toggle;

    public event Action<bool>? onToggleValueChanged
    {
        add => _toggle.Changed += value;
        remove => _toggle.Changed -= value;
    }

    public bool IsOn
    {
        get => _toggle.IsOn;
        set => _toggle.IsOn = value;
    }

    public override string Text
    {
        get => _toggle.Face.Text;
        set => _toggle.Face.Text = value;
    }
}
