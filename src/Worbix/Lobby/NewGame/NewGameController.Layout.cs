/*
 * Builds the screen for starting a game: a scrolling list of rows, a side column and a bar of
 * share buttons at the bottom. The rows get their actions from the class's own methods. The rows
 * for events and team play are created without a lock state, which LockableController sets once it
 * is enabled. The carousel, the language button and the random opponent's row are fields, because
 * they are also used after the layout is built.
 */
using Worbix.Events;
using Worbix.Scenes;

namespace Worbix.Lobby;

public sealed partial class NewGameController
{
    private readonly Carousel _carousel = new() { m_TimeBetweenAnimations = 5, m_ResetAnimationOnDrag = true };
    private readonly RandomOpponentCellController _randomOpponentCellController = new();
    private readonly LanguageButtonController _language = new();

    public NewGameController()
    {
        var events = new LockableCellController(
            SpriteManager.GetEventSprite(), Localize("FEATURE_EVENTS_NAME"), Localize("FEATURE_EVENTS_SUBTEXT"), OpenEvents);
        var teamPlay = new LockableCellController(
            SpriteManager.GetDefaultTeamShirt(), Localize("TEAM_MAIN_CELL_TITLE"), Localize("TEAM_MAIN_CELL_SUBTITLE"), OpenTeamPlay);
        // Listens to this row's OnVisualUpdate. Once team play is unlocked, the team's shirt and
        // note replace the default ones given above.
        teamPlay.Object.Add(new TeamPlayCellController(teamPlay));
        var later = Column(Metrics.Gap, Section(Localize("NEW_GAME_LOCKED").InCapitals()));
        // Created before the list, because three of the list's entries refer to it.
        var side = Column(Metrics.Gap);
        var list = Column(
            Metrics.Gap,
            _language.WideIn(side),
            _carousel.WideIn(side),
            _randomOpponentCellController,
            new NewGameCellController(Icons.Friends, Tone.Sky, Localize("NEW_GAME_FRIENDS"), Localize("NEW_GAME_FRIENDS_NOTE"), FriendsClicked),
            new NewGameCellController(Icons.Practice, Tone.Good, Localize("Practice"), Localize("NEW_GAME_PRACTICE_NOTE"), PracticeModeClicked),
            events,
            teamPlay,
            later.WideIn(side));
        // The bottom padding of 260 equals the height of the area with the share buttons, so the
        // last row can be scrolled clear of them.
        list.Padding = new Insets(Metrics.Margin, Metrics.Gap, Metrics.Margin, 260);
        // Has to sit on the list's own object, since it makes unlocked rows children of the object
        // it belongs to.
        list.Object.Add(new LockableController
        {
            m_EventCell = events, m_TeamPlayCell = teamPlay, m_RandomOpponentCell = _randomOpponentCellController,
            m_Locked = later, m_Carousel = _carousel,
        });
        var friends = Buttons(
            GameInvitation.ShareButton(),
            SocialManager.Instance!.IsTwitterAvailable()
                ? GameInvitation.ShareButton("NEW_GAME_POST", Icons.Send, TwitterFollowersClicked)
                : null).AlongBottom(168, 48, Metrics.Margin);
        // Languages is looked up on the first press, not here, so the language screen needn't be
        // registered while this constructor runs.
        _language.Clicked += () => Languages.Open(_language);
        this.Fill().With(Screen(
            Scroll(list).Fill(top: WorbixHeaderController.Height).WideLeft(),
            side.WideRight(WorbixHeaderController.Height + Metrics.Gap, height: 1380, margin: Metrics.Margin),
            Area(new FootFade().Fill(), friends).AlongBottom(260).WideLeft()));
    }
}
