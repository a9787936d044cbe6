/*
 * Remembers the team or game that the button was last given, so that a press opens the chat
 * belonging to it.
 */
namespace Worbix.Lobby;

/// <summary>Opens the chat of a game or a team, and shows the number of unread messages.</summary>
public sealed class ChatButtonController : BehaviourBase
{
    private readonly Badge _messageNumber = Kit.Badge().AtRight(-22, -22, 58, 58);
    private readonly Button _button;
    private Team? _team;
    private Game? _game;

    public ChatButtonController() => this.Sized(Metrics.Pressable, Metrics.Pressable).With(
        _button = Kit.IconButton(Icons.Chat, OpenChat).Fill(),
        _messageNumber);

    public void SetTeamChatNotification(int messageNumber, Team team) => (_messageNumber.Count, _team, _game) = (messageNumber, team, null);

    /// <summary>
    /// The team has to be cleared here: OpenChat tries the team first, so a leftover team would
    /// open in place of the game.
    /// </summary>
    public void SetGameChatNotification(int messageNumber, Game game) => (_messageNumber.Count, _team, _game) = (messageNumber, null, game);

    public void SetInteractivity(bool isInteractable) => _button.IsInteractable = isInteractable;

    /// <summary>
    /// Does nothing until one of the two Set methods has been given a team or a game.
    /// </summary>
    public void OpenChat()
    {
        var chat = Locator.Get<ChatController>();
        if (_team is { } team)
        {
            Tracking.TrackTeamPlayClickChat();
            chat.Open(team);
        }
        else if (_game is { } game)
        {
            Tracking.TrackClickChat();
            chat.Open(game);
        }
    }
}
