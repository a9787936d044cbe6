/*
 * Gives the pages of the help browser a common life cycle. Show and Hide raise the OnWill events
 * themselves, before they switch the page on or off; OnShown and OnHidden come from OnEnabled and
 * OnDisabled. The model has to be set before Show is called, because Show reads its name.
 */
namespace Worbix.Help;

/// <summary>The article, category or search result that a page shows.</summary>
public interface IViewModel
{
    long Id { get; set; }

    string? Name { get; set; }

    string? Description { get; set; }
}

/// <summary>A page of the help browser: a list of elements.</summary>
public abstract class ViewController : BehaviourBase
{
    protected ViewController() => Object.Add(new Stack { Gap = Metrics.Gap });

    public event Action? OnWillShow;

    public event Action? OnShown;

    public event Action? OnWillHide;

    public event Action? OnHidden;

    public IViewModel Model { get; set; } = null!;

    public ElementCollection Collection { get; } = new();

    /// <summary>
    /// Made on first use and then kept, so the help center's element source isn't read while the
    /// page is constructed.
    /// </summary>
    public ElementFactory Factory => field ??= new ElementFactory(TovCenter.HelpCenter.ElementSource);

    public virtual void Show()
    {
        TovCenter.TriggerInteraction($"View_{Model.Name}");
        TriggerOnWillShow();
        Object.FadeIn(Motion.Screen).With(Motion.Out);
        SetActive(true);
    }

    public virtual void Hide()
    {
        TovCenter.HelpCenter.Navigation.HidePreloader();
        TriggerOnWillHide();
        SetActive(false);
    }

    public void TriggerOnWillShow() => OnWillShow?.Invoke();

    public void TriggerOnShown() => OnShown?.Invoke();

    public void TriggerOnWillHide() => OnWillHide?.Invoke();

    public void TriggerOnHidden() => OnHidden?.Invoke();

    protected override void OnEnabled() => TriggerOnShown();

    protected override void OnDisabled() => TriggerOnHidden();
}
