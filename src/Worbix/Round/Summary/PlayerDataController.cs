using Worbix.Account;
using Worbix.Look;
using Worbix.Services;
using Worbix.Ui;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;
using static Worbix.Round.AbstractGameController;

namespace Worbix.Round;

/// <summary>A panel with a player's picture, name and score. A tap shows more of the player.</summary>
public sealed class PlayerDataController : BehaviourBase
{
    private readonly Avatar avatarImage = Avatar(0);
    private readonly PlainLabel username = Name();
    private readonly PlainLabel score = Heading(alignment: Alignment.Left);
    private IWxUser? m_User;

    public PlayerDataController() => this.With(Card(
        avatarImage.At(24, 32, 120, 120),
        username.Fill(168, 34, 24, 92),
        score.Fill(168, 90, 24, 22)).Fill().OnClick(ShowOpponentStats));

    public Sprite? Picture => avatarImage.Picture;

    public void SetPlayerData(IWxUser user)
    {
        m_User = user;
        username.Text = Localize(user.GetUserNameStripped());
        avatarImage.Picture = SpriteManager.GetAvatarFromId(user.GetAvatarId());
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
        : string.Format(Localize("X WORDS"), (opponent ? gameRound.OpponentMoves : gameRound.MyMoves).Count);

    /// <summary>Opens nothing for bots and for opponents who are still being looked for.</summary>
    public void ShowOpponentStats()
    {
        if (m_User is { } user && user.GetUserId() >= 0)
        {
            Locator.FindReference<PlayerDetailControllerV2>()?.Open(user);
        }
    }

    public void SetPracticeModeScore(GameResultData gameResult) => score.Text =
        $"{string.Format(Localize("X POINTS"), gameResult.totalScore)} {string.Format(Localize("X WORDS"), gameResult.numberOfRightWords)}";
}
