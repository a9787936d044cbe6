namespace Worbix.Ui;

/// <summary>The bar above every full screen. It shows the screen's title, or the logo, and the buttons that the screen has chosen.</summary>
public class HeaderController : Singleton<HeaderController>
{
    private const float Disabled = 0.6f;

    public List<HeaderButtonConfiguration> m_buttons { get; } = [];

    public Component? m_logo { get; protected init; }

    public Label? m_title { get; protected init; }

    /// <summary>Shows the buttons of the given options and hides all others.</summary>
    public virtual void EnableButtons(HeaderButtonOption[] options)
    {
        foreach (var (option, button) in m_buttons)
        {
            Show(button, options.Contains(option), button.Get<Button>()?.IsInteractable == false ? Disabled : 1);
        }
    }

    /// <param name="title">The key of a translated text, or a name. Without a title, the logo is shown.</param>
    /// <param name="isName">True if the title is a name, which isn't translated.</param>
    public void SetLocalizedTitle(string? title, bool isName = false)
    {
        var hasTitle = !string.IsNullOrEmpty(title);
        if (hasTitle && m_title?.Text != (isName ? title : Localize(title!)))
        {
            SetTitle(title!, shouldLocalize: !isName);
            m_title?.SetActive(false);
        }
        Show(m_logo?.Object, !hasTitle);
        Show(m_title?.Object, hasTitle);
    }

    /// <summary>Fades parts of the header in and out, together with the screens below.</summary>
    protected static void Show(SceneObject? part, bool isShown, float alpha = 1)
    {
        if (part is null || (part.IsActive && part.GetOrAdd<Group>().IsInteractable) == isShown)
        {
            return;
        }
        var group = part.GetOrAdd<Group>();
        group.IsInteractable = isShown;
        part.KillTweens();
        if (isShown)
        {
            group.Alpha = part.IsActive ? group.Alpha : 0;
            part.SetActive(true);
            part.FadeWithScreen(alpha);
        }
        else
        {
            part.FadeWithScreen(0).Then(() => part.SetActive(false));
        }
    }

    public void SetTitle(string titleText, bool shouldLocalize) => m_title?.Text = shouldLocalize ? Localize(titleText) : titleText;

    public SceneObject? GetButton(HeaderButtonOption option) => m_buttons.LastOrDefault(button => button.Option == option)?.Button;

    public void SetButtonEnabled(bool enabled, HeaderButtonOption option)
    {
        if (GetButton(option) is not { } button)
        {
            return;
        }
        button.Get<Button>()?.IsInteractable = enabled;
        button.KillTweens();
        button.Get<Group>()?.Alpha = enabled ? 1 : Disabled;
    }

    public sealed record HeaderButtonConfiguration(HeaderButtonOption Option, SceneObject Button);
}
