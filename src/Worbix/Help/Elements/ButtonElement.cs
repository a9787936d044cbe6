using SkiaSharp;

namespace Worbix.Help;

/// <summary>A button with colours of its own, which the theme doesn't change. Only the server's settings can.</summary>
public class ButtonElement : TitleElement
{
    private readonly Button _button;

    public ButtonElement() : this(Button().Sized(height: Metrics.ButtonHeight))
    {
    }

    public ButtonElement(Button button) : base(null, button) => _button = button;

    /// <summary>A button in the form of a row: a text, and an icon that shows what a press does.</summary>
    protected ButtonElement(PlainLabel text, Icon actionIcon) : this(text, actionIcon, ListRow(null, text, null, actionIcon))
    {
    }

    private ButtonElement(PlainLabel text, Icon actionIcon, Card card) : base(text, card)
    {
        (_button, ActionIcon) = (card.Object.Add<Button>(), actionIcon);
        // Many questions need two lines. This height leaves some room above and below them.
        text.Sized(height: 96).Wraps = true;
        text.SmallestSize = Styles.Body.Size;
    }

    public event Action? OnClick
    {
        add => _button.Clicked += value;
        remove => _button.Clicked -= value;
    }

    /// <summary>The icon that shows what a press does.</summary>
    public Icon? ActionIcon { get; }

    /// <summary>The icon before the text.</summary>
    public Sprite? ButtonIcon
    {
        get => Face?.Icon;
        set => Face?.Icon = value;
    }

    public override string Text
    {
        get => Face?.Text ?? base.Text;
        set
        {
            Face?.Text = value;
            base.Text = value;
        }
    }

    public override SKColor TextColor
    {
        get => Face is { } face ? Colours(face).Label : base.TextColor;
        set
        {
            Face?.Tone = Colours(Face) with { Label = value };
            base.TextColor = value;
        }
    }

    public override SKColor BackgroundColor
    {
        set => Face?.Tone = Colours(Face) with { Top = value, Face = value, Edge = value.Luminance(-0.35f) };
    }

    private ButtonFace? Face => _button.Get<ButtonFace>();

    /// <summary>Does nothing, because the button has colours of its own.</summary>
    protected override void ApplyTheme()
    {
    }

    /// <summary>For buttons that look like a row of a list. Their text and icon have a colour of the theme.</summary>
    private protected void ApplyTheme(SKColor foreground)
    {
        Write(Styles.Name.Weight, Theme.ButtonFontSize, foreground);
        ActionIcon?.Colour = foreground;
    }

    private static Tone Colours(ButtonFace face) => face.Tone ?? Tone.Second;
}

public sealed class GenericButton(Sprite icon) : ButtonElement(IconButton(icon));

public sealed class LikeButton(Sprite icon) : ButtonElement(IconButton(icon));

/// <summary>Shows the player's id, which support asks for, and copies it.</summary>
public sealed class UserIdElement : ButtonElement
{
    protected override void UpdateTexts()
    {
        ButtonIcon = Icons.Copy;
        Text = $"Id:  {TovCenterSettings.UserId}";
    }

    protected override void OnStart() => OnClick += () =>
    {
        App.Clipboard = TovCenterSettings.UserId.ToString();
        ButtonIcon = Icons.Check;
    };
}
