using Worbix.Scenes;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

public sealed partial class TeamCreateViewController
{
    private const int LongestName = 20;
    private const int LongestDescription = 80;

    private readonly TextField m_teamName = Input(Localize("TEAM_CREATE_NAME_PLACEHOLDER"));
    private readonly TextField m_description = Input(Localize("TEAM_CREATE_DESCRIPTION_PLACEHOLDER"));
    private readonly Picture m_icon = new() { KeepsAspect = true };
    private readonly Button m_languageButton;
    private readonly Button m_privacy;
    private readonly Button m_saveButton;

    public TeamCreateViewController()
    {
        (m_teamName.MaxLength, m_description.MaxLength, m_teamName.Next) = (LongestName, LongestDescription, m_description);
        m_languageButton = Button("", OnClickPickLanguage, Icons.Language);
        m_privacy = Button("", OnClickPrivacy);
        this.With(Screen(
            Scroll(Metrics.Gap, new Insets(Metrics.Margin, 24, Metrics.Margin, 360),
                Area(
                    new Slab { Tone = Tone.Second, Corner = Metrics.PopupCorner }.With(
                        m_icon.Centred(220, 220, y: 4),
                        Icon(Icons.Edit).AtRight(20, 20, 50, 50)).Centred(300, 300).OnClick(OnClickSelectShirt)).Sized(height: 320),
                Field(m_teamName, Icons.Teams),
                Field(m_description, Icons.Edit),
                Section(Localize("TEAM_CREATE_LANGUAGE").InCapitals()),
                m_languageButton.Sized(height: 104),
                Section(Localize("TEAM_CREATE_VISIBILITY").InCapitals()),
                m_privacy.Sized(height: 104)).Fill(top: WorbixHeaderController.Height),
            Foot(m_saveButton = PrimaryButton("", OnClickCreateTeam))));
    }
}
