/*
 * Builds one row of a ranking table and fills it for a given user. The constructor lays out the
 * card once; after that, SetCellData replaces the texts, the avatar and the click state. Both
 * overloads end in the WorbixUser one, which also stores the user for CellClicked, so a row needs
 * data before it can be clicked.
 */
namespace Worbix.Account;

/// <summary>A player's place in a ranking. A click opens the player's details.</summary>
public sealed class TopListCellController : TableCell
{
    public const float Height = 144;

    private readonly PlainLabel _playerPosition = Text("", Styles.Count, Alignment.Centre);
    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel _username = Name();
    private readonly PlainLabel _playerRanking = Text("", Styles.Count, Alignment.Right);
    private readonly Card _card;
    private WorbixUser? _user;

    public TopListCellController()
    {
        _card = ListRow(_avatarImage, _username, null, _playerRanking).AlongTop(128, 0, Metrics.Margin).OnClick(CellClicked);
        _playerPosition.Sized(72);
        // ListRow has no place for the position, so the label is added to the row's stack
        // afterwards. Index 0 then moves it in front of the avatar.
        _card.GetInChildren<Stack>()!.With(_playerPosition);
        _playerPosition.Object.SiblingIndex = 0;
        this.With(_card);
    }

    public void SetCellData(WorbixUser user, int position)
    {
        _user = user;
        var shown = IWxUser.Of(user);
        _playerPosition.Text = Numbers.Text(position);
        _avatarImage.SetAvatar(shown, 0, -1);
        _username.DoEmojiText(shown.GetUserNameStripped());
        _playerRanking.Text = user.ranking == 0 ? Localize("RANKING_LABEL_NOT_RANKED") : Numbers.Text(user.ranking);
        // The player's own row is marked, and its button is off, as it is for users without an id
        // (-1).
        _card.IsLive = IsPlayer(user);
        _card.Get<Button>()!.IsInteractable = user.userId != -1 && !IsPlayer(user);
    }

    /// <summary>
    /// A missing ranking becomes userId -1 and ranking 0, so the row says "not ranked" and can't be
    /// clicked.
    /// </summary>
    public void SetCellData(RankUser user, int position) => SetCellData(
        new WorbixUser
        {
            userId = user.ranking?.userId ?? -1,
            username = user.userName,
            avatarId = user.avatarId,
            facebookId = user.facebookid,
            useFacebookImage = user.useFacebookImage,
            ranking = user.ranking?.ranking ?? 0,
        },
        position);

    public void CellClicked()
    {
        Locator.Get<ProfileControllerV2>().SaveActiveContent();
        Locator.Get<PlayerDetailControllerV2>().Open(new WxUserWrapper(_user!));
    }

    private static bool IsPlayer(WorbixUser user) => user.userId == Backend.Player.GetUserId();
}
