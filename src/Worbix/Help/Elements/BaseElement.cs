using SkiaSharp;

namespace Worbix.Help;

/// <summary>A part of a page. A page is a list of elements, one below the other. The colours come from the theme.</summary>
public abstract class BaseElement : BehaviourBase
{
    protected BaseElement(params ReadOnlySpan<Component?> content)
    {
        Object.Add(new Stack { Gap = Metrics.Gap });
        this.With(content);
    }

    /// <summary>False if the code that makes this element also sets its colours.</summary>
    public bool AppliesThemeByItself { get; init; } = true;

    public static TovCenterTheme Theme => TovCenterSettings.Theme;

    /// <summary>Colours the element's background. Elements on the game's own cards and buttons have no such background.</summary>
    public virtual SKColor BackgroundColor { set => Background?.Colour = value; }

    protected Plate? Background { get; init; }

    public void Init() => ApplyTheme();

    public virtual void Show() => SetActive(true);

    public virtual void Hide() => SetActive(false);

    protected override void OnEnabled()
    {
        UpdateTexts();
        Localisation.OnLocalisationChanged += LanguageChanged;
    }

    protected override void OnDisabled() => Localisation.OnLocalisationChanged -= LanguageChanged;

    protected override void OnStarted()
    {
        OnStart();
        if (AppliesThemeByItself)
        {
            ApplyTheme();
        }
    }

    /// <summary>Writes the element's own texts in the language of the help and privacy centre.</summary>
    protected virtual void UpdateTexts()
    {
    }

    protected virtual void OnStart()
    {
    }

    protected virtual void ApplyTheme()
    {
    }

    private void LanguageChanged(Language language) => UpdateTexts();
}

public sealed class SpaceElement() : BaseElement(Worbix.Engine.Ui.Space(Metrics.Gap));
