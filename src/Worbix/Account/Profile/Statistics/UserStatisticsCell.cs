/*
 * Draws one row of the opponents table that GameStatisticsController fills. SetCellData puts an
 * opponent's name, avatar and results into the row and remembers the user, whom OnClick needs to
 * open the details.
 */
namespace Worbix.Account;

/// <summary>An opponent, and the games that the player won, drew and lost against them. A click opens the opponent's details.</summary>
public sealed class UserStatisticsCell : TableCell
{
    public const float Height = 144;

    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel _username = Name();
    private readonly PlainLabel _wins = Number(Palette.Text);
    private readonly PlainLabel _draws = Number(Palette.Text2);
    private readonly PlainLabel _losses = Number(Palette.Text2);
    private WorbixUser? _user;

    public UserStatisticsCell() => this.With(
        ListRow(_avatarImage, _username, null, _wins, Dash(), _draws, Dash(), _losses, Chevron()).AlongTop(128, 0, Metrics.Margin).OnClick(OnClick));

    public void SetCellData(OpponentStats stats)
    {
        // A missing opponent is replaced by a user with the id -1, so that the avatar and name
        // code still has a user to work with. OnClick ignores this id.
        _user = stats.opponent ?? new WorbixUser { userId = -1 };
        var user = new WxUserWrapper(_user);
        _avatarImage.SetAvatar(user, 0, -1);
        _username.DoEmojiText(user.GetUserNameStripped());
        (_wins.Text, _draws.Text, _losses.Text) = (Numbers.Text(stats.won), Numbers.Text(stats.draw), Numbers.Text(stats.lost));
    }

    public void OnClick()
    {
        // This also fails while the user is null, which is the case until SetCellData has run.
        if (_user is { userId: not -1 } user)
        {
            Locator.Get<PlayerDetailControllerV2>().Open(new WxUserWrapper(user));
        }
    }

    private static PlainLabel Dash() => Number(Palette.Text3, "–");

    /// <summary>
    /// Fixed widths keep the columns aligned from row to row: 16 for a dash, whose text is given
    /// here, and 60 for a count, whose text comes later.
    /// </summary>
    private static PlainLabel Number(SkiaSharp.SKColor colour, string text = "")
    {
        var label = Text(text, Styles.Count, Alignment.Centre);
        label.Colour = colour;
        return label.Sized(text.Length > 0 ? 16 : 60);
    }
}
