using static Worbix.Look.Kit;

namespace Worbix.Help;

public class InputTextElement : BaseElement
{
    public InputTextElement() : this(Input())
    {
    }

    protected InputTextElement(TextField input, params ReadOnlySpan<Component?> content)
        : base(content is [] ? [Field(input)] : content) => InputField = input;

    public TextField InputField { get; }

    public virtual string Text
    {
        get => InputField.Text;
        set => InputField.Text = value;
    }

    public void SetAlignment(Alignment alignment) => InputField.Alignment = alignment;

    protected override void ApplyTheme()
    {
        InputField.Style = new TextStyle(Theme.BodyFontSize, Theme.BodyFont);
        InputField.Colour = Theme.SearchInputForegroundColor;
    }
}

/// <summary>A box to tick, with its text.</summary>
public sealed class ToggleElement : Worbix.Help.TextElement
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
