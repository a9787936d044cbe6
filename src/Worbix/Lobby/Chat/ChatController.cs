using Worbix.Scenes;

namespace Worbix.Lobby;

/// <summary>The chat between the two players of a game, or between the members of a team.</summary>
public sealed class ChatController : ScreenBase, ITableSource
{
    private static readonly RefreshFrequency RefreshFrequency = new();

    private readonly TableView _tableView;
    private readonly TextField _inputField = Input(Localize("CHAT_PLACEHOLDER"));
    private readonly Area _nothing = EmptyState(Localize("CHAT_EMPTY_TILES"), Localize("CHAT_EMPTY_TITLE"), Localize("CHAT_EMPTY_NOTE"));
    private readonly List<ChatCellDescription> _cellsList = [];
    private readonly Dictionary<long, WorbixUser> _chatMembers = [];

    /// <summary>The player's own messages, from all chats, that the server hasn't received yet.</summary>
    private readonly List<(bool IsTeam, long Id, GameChatMessage Message)> _unsent = [];
    private long _id;
    private bool _teamChat;

    public ChatController()
    {
        var send = IconButton(Icons.Send, SendChatMessage, ButtonKind.Primary);
        send.Clicked += ShowKeyboard;
        send.IsInteractable = false;
        (_inputField.KeepsCaret, _inputField.MaxLength) = (true, GameChatMessage.Longest);
        _inputField.Submitted += _ => SendChatMessage();
        _inputField.Changed += text => send.IsInteractable = !string.IsNullOrWhiteSpace(text);
        _inputField.Changed += KeepDraft;
        this.With(Screen(
            (_tableView = Table(this)).Fill(top: WorbixHeaderController.Height, bottom: 196),
            _nothing.Centred(984, 208).Hidden(),
            Card(
                Field(_inputField).Fill(20, 20, 148, 20),
                send.AtRight(20, 20, 108, 108)).AlongBottom(148, 28, 28)));
        _tableView.HoldsEnd = true;
    }

    public enum CellKind
    {
        /// <summary>A message from somebody else.</summary>
        LeftCell,
        RightCell,
        DayStampCell,
    }

    public GameChatConversation ChatConversation { get; private set; } = new();

    int ITableSource.RowCount => _cellsList.Count;

    private static long OwnId => Backend.Player.GetUserId();

    private bool ShowsLatest => _cellsList.Count == 0 || _tableView.VisibleCell(_cellsList.Count - 1) is not null;

    private string DraftKey => $"{OwnId}chatDraft{(_teamChat ? "Team" : "Game")}{_id}";

    private List<GameChatMessage> Messages => ChatConversation.messages ??= [];

    public void Open(Game game)
    {
        SetGameChat(game);
        Open(game.Opponent?.usernameStripped);
    }

    public void Open(Team team)
    {
        SetTeamChat(team);
        Open(opponent: null);
    }

    public void SetGameChat(Game game) => Set(isTeam: false, game.id, game.chatConversation, [game.Opponent, game.Me]);

    public void SetTeamChat(Team team) => Set(isTeam: true, team.teamId, team.chatConversation, GetUsers(team));

    /// <summary>The message is shown before the server has it.</summary>
    public void SendChatMessage()
    {
        var text = _inputField.Text.Trim();
        _inputField.Text = "";
        if (text.Length == 0)
        {
            return;
        }
        Tracking.TrackChatMessageSend(_teamChat ? "TeamPlayChat" : "OneToOneChat");
        var message = new GameChatMessage { sender = OwnId, message = text, timeSent = CommonHelper.ToUnixTime(CommonHelper.GetCurrentServerTime()) };
        Messages.Add(message);
        Deliver(message).LogFailure();
        Show();
    }

    public void ShowKeyboard() => _inputField.Focus();

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnWillHide += OnWillHide;
        this.FollowTeam(TeamUpdated);
    }

    /// <summary>Waits for the next frame, because <see cref="Backend.IsWatched"/> changes in the same moment.</summary>
    protected override void OnFocusChanged(bool hasFocus) => Invoke(MarkRead, 0);

    float ITableSource.RowHeight(int row) => ChatCellController.GetHeightOfRow(_cellsList[row]);

    TableCell ITableSource.Cell(TableView table, int row)
    {
        var description = _cellsList[row];
        var cell = table.Reuse<ChatCellController>($"{description.cellKind}") ?? new ChatCellController(description.cellKind);
        if (description.message is { } message)
        {
            // A message has no time until the server has received it.
            var time = _unsent.Exists(entry => entry.Message == message) ? 0 : message.timeSent;
            cell.SetMessage(
                description.username, message.message, time, description.showAvatar, description.showUsername,
                _chatMembers.GetValueOrDefault(message.sender));
        }
        else
        {
            cell.SetDaystampMessage(description.timestamp);
        }
        return cell;
    }

    private static IEnumerable<WorbixUser?> GetUsers(Team team) =>
        [.. team.members?.Select(static member => member.user) ?? [], .. team.chatConversation?.formerMembers ?? []];

    private static bool IsSameDay(GameChatMessage one, GameChatMessage other) =>
        CommonHelper.TimestampInMilliSecondsToDateTime(one.timeSent).Date == CommonHelper.TimestampInMilliSecondsToDateTime(other.timeSent).Date;

    private void Set(bool isTeam, long id, GameChatConversation? conversation, IEnumerable<WorbixUser?> members)
    {
        if ((_teamChat, _id) != (isTeam, id))
        {
            (_teamChat, _id) = (isTeam, id);
            _inputField.Text = Preferences.GetText(DraftKey);
        }
        Take(conversation ?? new GameChatConversation());
        _chatMembers.Clear();
        AddMembers(members);
    }

    /// <summary>Stores what the player has written but not sent, for the next time that they open this chat.</summary>
    private void KeepDraft(string text)
    {
        if (text.Length > 0)
        {
            Preferences.SetText(DraftKey, text);
        }
        else
        {
            Preferences.Delete(DraftKey);
        }
    }

    private void Take(GameChatConversation conversation)
    {
        ChatConversation = conversation;
        Messages.AddRange(_unsent.Where(entry => (entry.IsTeam, entry.Id) == (_teamChat, _id)).Select(static entry => entry.Message).Except(Messages));
    }

    private void AddMembers(IEnumerable<WorbixUser?> members)
    {
        foreach (var member in members)
        {
            if (member is not null)
            {
                _chatMembers[member.userId] = member;
            }
        }
    }

    private void Open(string? opponent)
    {
        Controller.IsTitleName = opponent is not null;
        Controller.HeaderTitle = opponent ?? "OPPONENT_STATS_CHAT_BUTTON";
        Navigation.Push(Controller);
    }

    private void OnWillShow()
    {
        RefreshFrequency.Follow(Backend.Settings.ChatRefreshTime);
        Show();
        InvokeRepeating(RefreshChat, 1, RefreshFrequency.Seconds);
        MarkRead();
    }

    private void OnWillHide()
    {
        CancelInvoke();
        MarkRead();
    }

    /// <summary>
    /// Marks the messages as read if the player sees the latest one. Messages that the server has received since then stay unread until they are shown.
    /// </summary>
    private void MarkRead()
    {
        if (!ShowsLatest || !Backend.IsWatched || !Messages.Exists(static message => !message.read && message.sender != OwnId))
        {
            return;
        }
        foreach (var message in Messages)
        {
            message.read |= message.sender != OwnId;
        }
        if (_teamChat)
        {
            Backend.Teams.MarkTeamChatRead(GetLatest(Messages));
        }
        else
        {
            Backend.Games.MarkChatRead(_id, GetLatest(Messages));
        }
    }

    /// <summary>Sends the message. If the server refuses it, the message disappears again, and the player sees an error message.</summary>
    private async Task Deliver(GameChatMessage message)
    {
        var entry = (_teamChat, _id, message);
        _unsent.Add(entry);
        var sent = _teamChat ? (Task)Backend.Teams.SendTeamChatMessage(_id, message.message!) : Backend.Games.SendChatMessage(_id, message.message!);
        var isSent = await sent.OrConnectionError();
        _unsent.Remove(entry);
        if (isSent || Messages.Remove(message))
        {
            Show(scrollsToEnd: false);
        }
    }

    // ---- keeping up to date

    private void RefreshChat()
    {
        if (_teamChat)
        {
            // TeamUpdated receives the answer.
            Backend.Teams.ReadMyTeam().LogFailure();
        }
        else
        {
            Backend.Games.GetGame(_id).Then(WhileHere<Game>(GameUpdated));
        }
    }

    private void GameUpdated(Game game) => ChatRefreshed(game.chatConversation);

    private void TeamUpdated(Team? team)
    {
        if (_teamChat && team?.teamId == _id)
        {
            // New members are added first, because the chat may already contain messages from them.
            AddMembers(GetUsers(team));
            ChatRefreshed(team.chatConversation);
        }
    }

    /// <summary>
    /// Shows the chat again if it has more messages than before, or later ones. Their number alone isn't enough, because the server only sends the
    /// last messages of a long chat.
    /// </summary>
    private void ChatRefreshed(GameChatConversation? conversation)
    {
        if (conversation?.messages?.Count > Messages.Count || GetLatest(conversation?.messages) > GetLatest(Messages))
        {
            // A player who is reading older messages is not moved to the new messages.
            Take(conversation!);
            Show(scrollsToEnd: ShowsLatest);
        }
        MarkRead();
    }

    /// <summary>The time of the last message from somebody else. The player's own messages are shown already.</summary>
    private static long GetLatest(List<GameChatMessage>? messages) =>
        messages?.Max(static message => message.sender == OwnId ? 0 : (long?)message.timeSent) ?? 0;

    // ---- the rows

    private void Show(bool scrollsToEnd = true)
    {
        _cellsList.Clear();
        for (var i = 0; i < Messages.Count; i++)
        {
            var (message, before, next) = (Messages[i], Messages.ElementAtOrDefault(i - 1), Messages.ElementAtOrDefault(i + 1));
            if (before is null || !IsSameDay(before, message))
            {
                _cellsList.Add(new ChatCellDescription(message.timeSent));
            }
            var isNamed = before?.sender != message.sender && message.sender != OwnId;
            _cellsList.Add(new ChatCellDescription(
                isNamed ? _chatMembers.GetValueOrDefault(message.sender)?.username ?? "" : "", message,
                message.sender == OwnId ? CellKind.RightCell : CellKind.LeftCell,
                showAvatar: next?.sender != message.sender, showUsername: _teamChat));
        }
        _nothing.SetActive(_cellsList.Count == 0);
        _tableView.Reload();
        if (scrollsToEnd)
        {
            _tableView.ScrollTo(_cellsList.Count);
        }
    }

    /// <summary>A row: a message, or the date above the messages of a day.</summary>
    public sealed record ChatCellDescription(
        string username, GameChatMessage? message, CellKind cellKind, bool showAvatar, bool showUsername)
    {
        public ChatCellDescription(long timestamp)
            : this("", null, CellKind.DayStampCell, false, false) => this.timestamp = timestamp;

        public long timestamp { get; }

        public bool isDaystamp => message is null;
    }
}
