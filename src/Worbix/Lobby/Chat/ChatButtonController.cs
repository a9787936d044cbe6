using Worbix.Wire.Games;

namespace Worbix.Lobby;

/// <summary>Opens the chat of a game or a team, and tells how many messages wait there.</summary>
public sealed class ChatButtonController : BehaviourBase
{
    private readonly Badge m_messageNumber = Kit.Badge().AtRight(-22, -22, 58, 58);
    private readonly Button m_button;
    private Team? m_Team;
    private Game? m_Game;

    public ChatButtonController() => this.Sized(Metrics.Pressable, Metrics.Pressable).With(
        m_button = Kit.IconButton(Icons.Chat, OpenChat).Fill(),
        m_messageNumber);

    public void SetTeamChatNotification(int messageNumber, Team team) => (m_messageNumber.Count, m_Team, m_Game) = (messageNumber, team, null);

    public void SetGameChatNotification(int messageNumber, Game game) => (m_messageNumber.Count, m_Team, m_Game) = (messageNumber, null, game);

    public void SetInteractivity(bool isInteractable) => m_button.IsInteractable = isInteractable;

    public void OpenChat()
    {
        Locator.LocateFirst(out ChatController chat);
        if (m_Team is { } team)
        {
            Tracking.TrackTeamPlayClickChat();
            chat.Open(team);
        }
        else if (m_Game is { } game)
        {
            Tracking.TrackClickChat();
            chat.Open(game);
        }
    }
}
