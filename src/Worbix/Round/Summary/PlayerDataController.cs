using Worbix.Account;
using Worbix.Events;
using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;
using static Worbix.Round.AbstractGameController;

namespace Worbix.Round;

/// <summary>A panel with a player's picture, name and score. A tap shows more of the player.</summary>
public sealed class PlayerDataController : BehaviourBase
{
    private readonly Avatar avatarImage = Avatar(0);
    private readonly PlainLabel username = Name();
    private readonly PlainLabel score = Heading(alignment: Alignment.Left);
    private readonly bool _isLarge;
    private IWxUser? m_User;

    public PlayerDataController() : this(isLarge: false)
    {
    }

    /// <param name="isLarge">The picture stands above name and score, for the screen of a game.</param>
    public PlayerDataController(bool isLarge)
    {
        _isLarge = isLarge;
        if (!isLarge)
        {
            score.SmallestSize = Styles.Name.Size;
            this.With(Card(
                avatarImage.At(24, 32, 120, 120),
                username.Fill(168, 34, 24, 92),
                score.Fill(168, 90, 24, 22)).Fill().OnClick(ShowOpponentStats));
            return;
        }
        (username.Alignment, score.Alignment, score.Style) = (Alignment.Centre, Alignment.Centre, Styles.Total);
        this.With(
            avatarImage.At(100, 24, 212, 212).OnClick(ShowOpponentStats),
            username.AlongTop(60, 268),
            score.AlongTop(120, 320));
    }

    /// <summary>Framed in gold.</summary>
    public bool IsLeading { set => avatarImage.IsLeading = value; }

    /// <summary>False for players who only have the name that the server made up.</summary>
    private static bool HasOwnName =>
        CoreSessionPlayerPersistedData.Instance.HasUsername() && !CoreSessionPlayerPersistedData.Instance.IsUnnamedGuest();

    public Sprite? Picture => avatarImage.Picture;

    public void SetPlayerData(IWxUser user)
    {
        m_User = user;
        username.Text = user is WxCoreUserWrapper && !HasOwnName ? Localize("STATS_YOU")
            : Locator.FindReference<CampaignManager>()?.GetBotName(user.GetUserId()) ?? Localize(user.GetUserNameStripped());
        avatarImage.Picture = SpriteManager.GetAvatarFromId(user.GetAvatarId());
        avatarImage.Level = _isLarge ? user.GetLevel() : 0;
    }

    /// <param name="botConfigName">The list with its picture.</param>
    /// <param name="avatarId">Its product there.</param>
    /// <param name="botName">As it is shown.</param>
    public void SetBotAvatar(string botConfigName, string avatarId, string botName)
    {
        m_User = null;
        username.Text = botName;
        var sprites = SoloBotUtils.GetSpriteDataList(botConfigName);
        avatarImage.Picture = sprites?.GetSpriteDataFromProductId(avatarId)?.Sprite ?? sprites?.DefaultSprite ?? SpriteManager.GetDefaultAvatar();
        avatarImage.Level = 0;
    }

    public void SetSoloScore(long scoreLong) => score.Text = Numbers.Text(scoreLong);

    /// <summary>Points mean nothing once somebody has given up.</summary>
    public void SetScoreGameSummaryView(long scoreLong, bool isGameResigned)
    {
        SetSoloScore(scoreLong);
        score.SetActive(!isGameResigned);
    }

    /// <summary>What the opponent found stays hidden while he plays.</summary>
    public void SetScoreStatsView(GameRound gameRound, bool opponent) => score.Text = opponent && !gameRound.OpponentDone && !isTeamPlayMode
        ? Localize("WAITING")
        : Count("X WORDS", (opponent ? gameRound.OpponentMoves : gameRound.MyMoves).Count);

    /// <summary>Opens nothing for bots and for opponents who are still being looked for.</summary>
    public void ShowOpponentStats()
    {
        if (m_User is { } user && user.GetUserId() >= 0)
        {
            Locator.FindReference<PlayerDetailControllerV2>()?.Open(user);
        }
    }

    public void SetPracticeModeScore(GameResultData gameResult) => score.Text =
        $"{Count("X POINTS", gameResult.totalScore)} · {Count("X WORDS", gameResult.numberOfRightWords)}";
}
