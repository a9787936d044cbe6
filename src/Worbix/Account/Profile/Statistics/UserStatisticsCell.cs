using Worbix.Wire.Games;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>An opponent, and the games that the player won, drew and lost against him. Leads to his details.</summary>
public sealed class UserStatisticsCell : TableCell
{
    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel username = Name();
    private readonly PlainLabel wins = Number(Palette.Text);
    private readonly PlainLabel draws = Number(Palette.Text2);
    private readonly PlainLabel losses = Number(Palette.Text2);
    private PlayerDetailControllerV2 m_PlayerDetailController = null!;
    private WorbixUser? m_User;

    public UserStatisticsCell() => this.With(
        ListRow(_avatarImage, username, null, wins, Dash(), draws, Dash(), losses, Chevron()).AlongTop(128, 0, Metrics.Margin).OnClick(OnClick));

    public void SetCellData(OpponentStats stats)
    {
        m_User = stats.opponent ?? new WorbixUser { userId = -1 };
        var user = new WxUserWrapper(m_User);
        _avatarImage.SetAvatar(user, 0, -1);
        username.DoEmojiText(user.GetUserNameStripped());
        (wins.Text, draws.Text, losses.Text) = (Numbers.Text(stats.won), Numbers.Text(stats.draw), Numbers.Text(stats.lost));
    }

    public void OnClick()
    {
        if (m_User is { userId: not -1 } user)
        {
            m_PlayerDetailController.Open(new WxUserWrapper(user));
        }
    }

    protected override void OnCreated() => Locator.LocateFirst(out m_PlayerDetailController);

    private static PlainLabel Dash() => Number(Palette.Text3, "–");

    private static PlainLabel Number(SkiaSharp.SKColor colour, string text = "")
    {
        var label = Text(text, Styles.Count, Alignment.Centre);
        label.Colour = colour;
        return label.Sized(text.Length > 0 ? 16 : 60);
    }
}
