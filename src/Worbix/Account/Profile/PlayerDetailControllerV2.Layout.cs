using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Account;

public sealed partial class PlayerDetailControllerV2
{
    private readonly ProfileViewPlayerInfo m_portraitPlayerInfo = new ProfileViewPlayerInfo(isWide: true).Fill();
    private readonly ProfileViewPlayerInfo m_landscapePlayerInfo = new ProfileViewPlayerInfo(isWide: false).Fill();
    private readonly StatContentControllerV2 m_StatsContent = new();

    public PlayerDetailControllerV2()
    {
        var info = Area(
            m_portraitPlayerInfo,
            m_landscapePlayerInfo,
            IconButton(Icons.Best, ViewBadges).AtRight(Metrics.Margin, 0, 96, 96)).Fill();
        var actions = Area(Actions().AlongTop(112, 0, Metrics.Margin)).Fill();
        this.With(Screen(Area(info, actions, m_StatsContent.Fill(), m_Spinner.Centred(320, 110)).Fill(top: 208)));
        Object.Add(new PlayerDetailsV2Layout
        {
            m_portraitPlayerInfo = m_portraitPlayerInfo,
            m_landscapePlayerInfo = m_landscapePlayerInfo,
            m_playerInfoHolder = new(info.Box, new(0, 0.86f), new(1, 1), new(0, 0), new(0.35f, 1)),
            m_actionButtons = new(actions.Box, new(0, 0.76f), new(1, 0.85f), new(0.35f, 0.85f), new(1, 1)),
            m_statsContent = new(m_StatsContent.Box, new(0, 0), new(1, 0.76f), new(0.35f, 0), new(1, 0.83f)),
        });
    }
}
