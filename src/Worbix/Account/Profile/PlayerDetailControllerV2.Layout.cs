/*
 * Builds the component tree of the player details screen in the constructor and hands its movable
 * parts to a PlayerDetailsV2Layout, which places them for tall or wide windows. Both player info
 * panels stay in the tree, and the layout activates one of them.
 */
namespace Worbix.Account;

public sealed partial class PlayerDetailControllerV2
{
    private readonly ProfileViewPlayerInfo _portraitPlayerInfo = new ProfileViewPlayerInfo(isWide: true).Fill();
    private readonly ProfileViewPlayerInfo _landscapePlayerInfo = new ProfileViewPlayerInfo(isWide: false).Fill();
    private readonly StatContentControllerV2 _statsContent = new();

    public PlayerDetailControllerV2()
    {
        var info = Area(
            _portraitPlayerInfo,
            _landscapePlayerInfo,
            IconButton(Icons.Best, ViewBadges).AtRight(Metrics.Margin, 0, 96, 96).Wide(static part => part.Centred(96, 96, y: -380))).Fill();
        // In a wide window, info and actions get the same rectangle, so only the centred offsets,
        // -380 and -550, keep the badge button and the action row apart.
        var actions = Area(Actions().AlongTop(112, 0, Metrics.Margin).Wide(static part => part.Centred(984, 112, y: -550))).Fill();
        this.With(Screen(Area(info, actions, _statsContent.Fill(), m_Spinner.Centred(320, 110).WideRight()).Fill(top: 208).WideAcross(top: 208)));
        Object.Add(new PlayerDetailsV2Layout
        {
            m_portraitPlayerInfo = _portraitPlayerInfo,
            m_landscapePlayerInfo = _landscapePlayerInfo,
            m_playerInfoHolder = new(info.Box, new(0, 0.86f), new(1, 1), new(0, 0.3f), new(0.5f, 1)),
            m_actionButtons = new(actions.Box, new(0, 0.76f), new(1, 0.85f), new(0, 0.3f), new(0.5f, 1)),
            m_statsContent = new(_statsContent.Box, new(0, 0), new(1, 0.76f), new(0.5f, 0), new(1, 1)),
        });
    }
}
