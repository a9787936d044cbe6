/*
 * Builds the bar from a title between a back and a close button, and connects both buttons to the
 * help centre. The handlers look up TovCenter.HelpCenter at each press, so the bar keeps no
 * reference to the browser. Other code decides through HideBackButton and ShowBackButton whether
 * the player can go back.
 */
namespace Worbix.Help;

/// <summary>The top of the help browser.</summary>
public sealed class NavBarElement : TitleElement
{
    private readonly GenericButton _backButton;
    private readonly GenericButton _doneButton;

    public NavBarElement() : this(Title(), new GenericButton(Icons.Back), new GenericButton(Icons.Close))
    {
    }

    /// <summary>
    /// Takes the buttons as parameters so that the same objects reach both the layout and the
    /// fields.
    /// </summary>
    private NavBarElement(PlainLabel title, GenericButton back, GenericButton done) : base(title, Area(
        back.At(48, 60, 96, 96),
        title.AlongTop(64, 76, margin: 168),
        done.AtRight(48, 60, 96, 96)).Sized(height: 192)) =>
        (_backButton, _doneButton) = (back, done);

    public void HideBackButton() => _backButton.Hide();

    public void ShowBackButton() => _backButton.Show();

    protected override void UpdateTexts() => Text = Localisation.GetString("tov_help_center");

    protected override void OnStart()
    {
        _doneButton.OnClick += static () => TovCenter.HelpCenter.Close();
        _backButton.OnClick += static () => TovCenter.HelpCenter.Navigation.Pop();
    }

    protected override void ApplyTheme() => Write(Theme.TitleFont, Theme.TitleFontSize, Theme.NavbarForegroundColor);
}
