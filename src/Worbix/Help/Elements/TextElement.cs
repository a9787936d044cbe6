using SkiaSharp;

namespace Worbix.Help;

public class TextElement : BaseElement
{
    private readonly Label? _textField;

    public TextElement() : this(Kit.Paragraph())
    {
    }

    protected TextElement(Label textField) : this(textField, textField)
    {
    }

    /// <param name="textField">The label that shows the text. Null if the content shows its text in another way.</param>
    protected TextElement(Label? textField, params ReadOnlySpan<Component?> content) : base(content) => _textField = textField;

    public virtual string Text
    {
        get => _textField?.Text ?? "";
        set => _textField?.Text = value;
    }

    public virtual SKColor TextColor
    {
        get => _textField?.Colour ?? default;
        set => _textField?.Colour = value;
    }

    protected override void ApplyTheme()
    {
        Write(Theme.BodyFont, Theme.BodyFontSize, Theme.TextForegroundColor);
        BackgroundColor = Theme.TextBackgroundColor;
    }

    /// <summary>The theme's colours are made for a green background. So a text on an ivory card gets the card's text colour.</summary>
    private protected void Write(FontWeight font, float size, SKColor colour)
    {
        if (_textField is { } label)
        {
            (label.Style, label.Colour) = (new TextStyle(size, font), colour);
            label.GetInParents<Surface>()?.InkContent();
        }
    }
}

/// <summary>A text on a card that is as high as the text needs.</summary>
public sealed class ArticleTextElement : TextElement
{
    public ArticleTextElement() : this(Kit.Paragraph())
    {
    }

    private ArticleTextElement(Label text) : base(text, Ground(text))
    {
    }

    private static Card Ground(Label text)
    {
        var card = Kit.LiveCard(text);
        card.Object.Add(new Stack { Padding = new Insets(Metrics.CardPadding + 8, Metrics.CardPadding, Metrics.CardPadding + 8, Metrics.CardPadding + Metrics.Edge) });
        return card;
    }
}

public class TitleElement : TextElement
{
    public TitleElement() : base(Kit.Title(alignment: Alignment.Left))
    {
    }

    protected TitleElement(Label? textField, params ReadOnlySpan<Component?> content) : base(textField, content)
    {
    }

    protected override void ApplyTheme()
    {
        Write(Theme.TitleFont, Theme.TitleFontSize, Theme.TitleForegroundColor);
        BackgroundColor = Theme.TitleBackgroundColor;
    }
}
