/*
 * Builds the team form once, in the constructor: shirt, name, description, language and visibility
 * in a scrolling column, and the save button at the foot. The controls call the handlers of the
 * class, and the buttons start without text because OnWillShow names them each time the screen is
 * about to appear.
 */
using Worbix.Scenes;

namespace Worbix.Lobby;

public sealed partial class TeamCreateViewController
{
    /// <summary>
    /// These limits apply to the fields themselves. The shortest allowed name is checked only on
    /// saving, in OnClickCreateTeam.
    /// </summary>
    private const int LongestName = 20;
    private const int LongestDescription = 80;

    private readonly TextField _teamName = Input(Localize("TEAM_CREATE_NAME_PLACEHOLDER"));
    private readonly TextField _description = Input(Localize("TEAM_CREATE_DESCRIPTION_PLACEHOLDER"));
    private readonly Picture _icon = new() { KeepsAspect = true };
    private readonly Button _languageButton;
    private readonly Button _privacy;
    private readonly Button _saveButton;

    public TeamCreateViewController()
    {
        (_teamName.MaxLength, _description.MaxLength, _teamName.Next) = (LongestName, LongestDescription, _description);
        _languageButton = Button("", OnClickPickLanguage, Icons.Language);
        _privacy = Button("", OnClickPrivacy);
        // The save button is placed outside the scrolling column, so it keeps its place while the
        // form moves.
        this.With(Screen(
            Scroll(Metrics.Gap, new Insets(Metrics.Margin, 24, Metrics.Margin, 360),
                Area(
                    new Slab { Tone = Tone.Second, Corner = Metrics.PopupCorner }.With(
                        _icon.Centred(220, 220, y: 4),
                        Icon(Icons.Edit).AtRight(20, 20, 50, 50)).Centred(300, 300).OnClick(OnClickSelectShirt)).Sized(height: 320),
                Field(_teamName, Icons.Teams),
                Field(_description, Icons.Edit),
                Section(Localize("TEAM_CREATE_LANGUAGE").InCapitals()),
                _languageButton.Sized(height: 104),
                Section(Localize("TEAM_CREATE_VISIBILITY").InCapitals()),
                _privacy.Sized(height: 104)).Fill(top: WorbixHeaderController.Height),
            Foot(_saveButton = PrimaryButton("", OnClickCreateTeam))));
    }
}
