/*
 * Draws one row of the chat table and works out how high that row must be. ChatController fills a
 * new or reused cell through SetMessage or SetDaystampMessage, depending on its kind. The row's
 * height and the layout of the bubble both come from SizeOf, so they stay in step when its
 * measures change.
 */
using System.Globalization;
using static Worbix.Lobby.ChatController;

namespace Worbix.Lobby;

/// <summary>A message in its bubble, or the date above the messages of a day.</summary>
public sealed class ChatCellController : TableCell
{
    private const float MostWidth = 700;
    private const float LeastWidth = 150;
    private const float AvatarSide = 76;
    private const float NameHeight = 48;
    private const float TimeHeight = 40;
    private const float Gap = 10;
    private const float DaystampHeight = 104;

    /// <summary>For this many days, the date of a message names its weekday, too.</summary>
    private const int DaysWithName = 7;

    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel _username = Caption();
    private readonly PlainLabel _chatMessage = Words();
    private readonly PlainLabel _time = Text("", Styles.Tag with { Weight = FontWeight.SemiBold, Tracking = 0 }, Alignment.Right);
    private readonly SpeechBubble _bubbleImage;

    public ChatCellController(CellKind kind)
    {
        cellKind = kind;
        _bubbleImage = new SpeechBubble { IsOwn = kind == CellKind.RightCell };
        _time.Colour = Palette.Text2;
        if (kind == CellKind.DayStampCell)
        {
            _time.Alignment = Alignment.Centre;
            this.With(_time.Fill());
            return;
        }
        this.With(
            _avatarImage,
            _username,
            _bubbleImage.With(_chatMessage.Fill(28, 14, 28, TimeHeight), _time.AlongBottom(TimeHeight, 6, 28)));
    }

    public CellKind cellKind { get; }

    /// <summary>
    /// ChatController asks the table for a cell by this same text, so a reused cell already has the
    /// layout of its kind.
    /// </summary>
    public override string ReuseIdentifier => $"{cellKind}";

    /// <summary>
    /// A message whose text is 40 high needs 40 + 40 + 14 = 94 for the bubble and 10 for the gap:
    /// 104, or 152 with a name.
    /// </summary>
    public static float GetHeightOfRow(ChatCellDescription row) => row.isDaystamp
        ? DaystampHeight
        : SizeOf(row.message!.message).Height + Gap + (HasName(row) ? NameHeight : 0);

    public void SetMessage(string username, string? message, long timestamp, bool showAvatar, bool showUsername, WorbixUser? user)
    {
        // Has to follow the same rule as HasName, or the row's height wouldn't match what Arrange
        // places in it.
        var hasName = showUsername && username.Length > 0;
        _username.SetActive(hasName);
        _username.DoEmojiText(username);
        _chatMessage.DoEmojiText(message);
        _time.Text = timestamp > 0 ? GetTimestampString(timestamp) : "…";
        // A sender who has left the team may be unknown.
        _avatarImage.SetActive(showAvatar && user is not null);
        _bubbleImage.IsClosing = showAvatar;
        if (showAvatar && user is not null)
        {
            _avatarImage.SetAvatar(IWxUser.Of(user), 0, -1);
        }
        Arrange(SizeOf(message), hasName ? NameHeight : 0);
    }

    public void SetDaystampMessage(long timestamp) => _time.Text = GetDaystampString(timestamp);

    public static string GetTimestampString(long timestamp) =>
        CommonHelper.TimestampInMilliSecondsToDateTime(timestamp).ToString("HH:mm", CultureInfo.InvariantCulture);

    public static string GetDaystampString(long timestamp)
    {
        var day = CommonHelper.TimestampInMilliSecondsToDateTime(timestamp).Date;
        // The localized text is the date format. The limit is inclusive: on the 20th, the 13th
        // still gets the recent format, but the 12th doesn't.
        return day.ToString(Localize(day >= WallClock.Today.AddDays(-DaysWithName) ? "CHAT_DATE_RECENT" : "CHAT_DATE"), CultureInfo.InvariantCulture);
    }

    private static bool HasName(ChatCellDescription row) => row.showUsername && row.username.Length > 0;

    private static PlainLabel Words() => new()
    {
        Style = Styles.Body with { LineHeight = 1.3f, IsTyped = true }, Colour = Palette.Text, Alignment = Alignment.UpperLeft, Wraps = true,
    };

    /// <summary>
    /// Measures the text on a label of its own, made by Words() like the visible one, so that both
    /// have the same style. The 56 is the bubble's inner margin of 28 on either side, so a bubble
    /// is 206 to 756 wide.
    /// </summary>
    private static (float Width, float Height) SizeOf(string? message)
    {
        var words = Words();
        words.DoEmojiText(message);
        var width = Math.Clamp(MathF.Ceiling(words.PreferredWidth) + 1, LeastWidth, MostWidth);
        return (width + 56, MathF.Ceiling(words.PreferredHeight(width)) + TimeHeight + 14);
    }

    private void Arrange((float Width, float Height) bubble, float top)
    {
        const float side = Metrics.Margin + AvatarSide + 16;
        // Lines up the lower edges of avatar and bubble: with top 48 and height 94, the avatar
        // starts at 66 and ends at 142, where the bubble ends.
        var avatarTop = top + bubble.Height - AvatarSide;
        // ChatController gives the player's own messages no name, so this side doesn't place the
        // label.
        if (cellKind == CellKind.RightCell)
        {
            _avatarImage.AtRight(Metrics.Margin, avatarTop, AvatarSide, AvatarSide);
            _bubbleImage.AtRight(side, top, bubble.Width, bubble.Height);
        }
        else
        {
            _avatarImage.At(Metrics.Margin, avatarTop, AvatarSide, AvatarSide);
            _bubbleImage.At(side, top, bubble.Width, bubble.Height);
            _username.At(side + 12, 0, MostWidth, NameHeight);
        }
    }
}
