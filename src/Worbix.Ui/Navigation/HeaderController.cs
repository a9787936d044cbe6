namespace Worbix.Ui;

/// <summary>The bar above every full screen: its title, or the logo, and the buttons it asks for.</summary>
public class HeaderController : Worbix.Client.Singleton<HeaderController>
{
    public List<HeaderButtonConfiguration> m_buttons { get; } = [];

    public Component? m_logo { get; protected init; }

    public Label? m_title { get; protected init; }

    /// <summary>Shows the buttons of the given options and hides all others.</summary>
    public virtual void EnableButtons(HeaderButtonOption[] options)
    {
        foreach (var button in m_buttons.Where(button => options.Contains(button.Option)))
        {
            button.Button.SetActive(true);
        }
        foreach (var button in m_buttons.Where(button => !options.Contains(button.Option)))
        {
            button.Button.SetActive(false);
        }
    }

    /// <param name="title">A key; without one the logo is shown.</param>
    public void SetLocalizedTitle(string? title)
    {
        var hasTitle = !string.IsNullOrEmpty(title);
        if (hasTitle)
        {
            SetTitle(title!, shouldLocalize: true);
        }
        m_logo?.SetActive(!hasTitle);
        m_title?.SetActive(hasTitle);
    }

    public void SetTitle(string titleText, bool shouldLocalize) =>
        m_title?.Text = shouldLocalize ? LocalizationManager.Localize(titleText) : titleText;

    public SceneObject? GetButton(HeaderButtonOption option) => m_buttons.LastOrDefault(button => button.Option == option)?.Button;

    public void SetButtonEnabled(bool enabled, HeaderButtonOption option)
    {
        if (GetButton(option) is not { } button)
        {
            return;
        }
        button.Get<Button>()?.IsInteractable = enabled;
        button.Get<Group>()?.Alpha = enabled ? 1 : 0.6f;
    }

    public sealed record HeaderButtonConfiguration(HeaderButtonOption Option, SceneObject Button);
}
