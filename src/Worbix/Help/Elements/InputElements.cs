/*
 * A text input as a page element, which passes text and alignment straight to its field and takes
 * font and colour from the theme.
 */
namespace Worbix.Help;

public class InputTextElement : BaseElement
{
    public InputTextElement() : this(Input())
    {
    }

    /// <summary>
    /// Without content, the element consists of Field(input). A subclass that passes content has to
    /// include the input in it.
    /// </summary>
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
