using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>A player's place in a ranking. Leads to his details.</summary>
public sealed class TopListCellController : TableCell
{
    public const float Height = 144;

    private readonly PlainLabel playerPosition = Text("", Styles.Count, Alignment.Centre);
    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel username = Name();
    private readonly PlainLabel playerRanking = Text("", Styles.Count, Alignment.Right);
    private readonly Card _card;
    private ProfileControllerV2 m_Profile = null!;
    private PlayerDetailControllerV2 m_PlayerDetailController = null!;
    private WorbixUser? m_User;

    public TopListCellController()
    {
        _card = ListRow(_avatarImage, username, null, playerRanking).AlongTop(128, 0, Metrics.Margin).OnClick(CellClicked);
        playerPosition.Sized(72);
        _card.GetInChildren<Stack>()!.With(playerPosition);
        playerPosition.Object.SiblingIndex = 0;
        this.With(_card);
    }

    public void SetCellData(WorbixUser user, int position)
    {
        m_User = user;
        var shown = new WxUserWrapper(user);
        playerPosition.Text = Numbers.Text(position);
        _avatarImage.SetAvatar(shown, 0, -1);
        username.DoEmojiText(shown.GetUserNameStripped());
        playerRanking.Text = user.ranking == 0 ? Localize("RANKING_LABEL_NOT_RANKED") : Numbers.Text(user.ranking);
        _card.IsLive = IsPlayer(user);
    }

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
        if (m_User is { userId: not -1 } user && !IsPlayer(user))
        {
            m_Profile.SaveActiveContent();
            m_PlayerDetailController.Open(new WxUserWrapper(user));
        }
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_Profile);
        Locator.LocateFirst(out m_PlayerDetailController);
    }

    private static bool IsPlayer(WorbixUser user) => user.userId == CoreSessionPlayerPersistedData.Instance.GetUserId();
}
