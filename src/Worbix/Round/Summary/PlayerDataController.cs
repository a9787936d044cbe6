using Worbix.Account;
using Worbix.Events;
using static Worbix.Round.AbstractGameController;

namespace Worbix.Round;

/// <summary>A panel with a player's picture, name and score. A tap shows more of the player.</summary>
public sealed class PlayerDataController : BehaviourBase
{
    private readonly Avatar _avatarImage = Avatar(0);
    private readonly PlainLabel _username = Name();
    private readonly PlainLabel _score = Heading(alignment: Alignment.Left);
    private readonly PlainLabel _words = Note();
    private readonly Plate _trophy = Plate(Palette.Gold);
    private readonly Card _card = Card();
    private readonly bool _isLarge;
    private readonly Button _button;
    private IWxUser? _user;

    public PlayerDataController() : this(isLarge: false)
    {
    }

    /// <param name="isLarge">True for a large picture above name and score, for the screen of a game.</param>
    public PlayerDataController(bool isLarge)
    {
        _isLarge = isLarge;
        if (!isLarge)
        {
            _score.SmallestSize = Styles.Name.Size;
            _username.SmallestSize = Styles.StepBelow(Styles.Note.Size);
            this.With(_card.With(
                _avatarImage.At(24, 32, 120, 120),
                _username, _score, _words.Fill(168, 130, 24, 18)).Fill().OnClick(ShowOpponentStats));
            _button = _card.Get<Button>()!;
            PlaceLines();
            return;
        }
        (_username.Alignment, _score.Alignment, _words.Alignment, _score.Style) = (Alignment.Centre, Alignment.Centre, Alignment.Centre, Styles.Total);
        this.With(
            _avatarImage.At(100, 24, 212, 212).OnClick(ShowOpponentStats),
            _trophy.At(276, -8, 68, 68).With(new Icon { Shape = Icons.Won, Colour = Tone.Gold.Label }.Centred(44, 44)).Hidden(),
            _username.AlongTop(60, 268),
            _score.AlongTop(120, 320),
            _words.AlongTop(44, 434));
        _button = _avatarImage.Get<Button>()!;
    }

    /// <summary>More than 0 if this player leads, less than 0 if the other player leads. The leader has a gold frame and a trophy.</summary>
    public int Lead
    {
        set
        {
            _card.IsLeading = value > 0;
            _avatarImage.IsLeading = _isLarge && value > 0;
            _trophy.SetActive(value > 0);
            _score.Colour = value < 0 ? Palette.Text2 : Palette.Text;
        }
    }

    /// <summary>False for players who only have the name that the server made up.</summary>
    internal static bool HasOwnName => Backend.Player.corePlayerData.HasUsername() && !Backend.Player.corePlayerData.IsUnnamedGuest();

    public Sprite? Picture => _avatarImage.Picture;

    public void SetPlayerData(IWxUser user)
    {
        SetUser(user);
        _username.Text = user is WxCoreUserWrapper && !HasOwnName ? Localize("STATS_YOU")
            : Locator.FindReference<CampaignManager>()?.GetBotName(user.GetUserId()) ?? user.GetUserNameStripped();
        _avatarImage.Picture = SpriteManager.GetAvatarFromId(user.GetAvatarId());
        _avatarImage.Level = _isLarge ? user.GetLevel() : 0;
    }

    /// <param name="botConfigName">The name of the list with the bot's picture.</param>
    /// <param name="avatarId">The picture's id in that list.</param>
    public void SetBotAvatar(string botConfigName, string avatarId, string botName)
    {
        SetUser(null);
        _username.Text = botName;
        var sprites = SoloBotUtils.GetSpriteDataList(botConfigName);
        _avatarImage.Picture = sprites?.GetSpriteDataFromProductId(avatarId)?.Sprite ?? sprites?.DefaultSprite ?? SpriteManager.GetDefaultAvatar();
        _avatarImage.Level = 0;
    }

    public void SetSoloScore(long scoreLong) => Show(Numbers.Text(scoreLong));

    /// <summary>Shows "?" in place of a score that the player may not see yet.</summary>
    public void HideScore() => (_score.Text, _score.Colour) = ("?", Palette.Text2);

    /// <summary>Hides the score if somebody has given up, because it means nothing then.</summary>
    public void SetScoreGameSummaryView(long scoreLong, bool isGameResigned)
    {
        SetSoloScore(scoreLong);
        _score.SetActive(!isGameResigned);
    }

    /// <summary>The opponent's score stays hidden until they have finished the round.</summary>
    public void SetScoreStatsView(GameRound gameRound, bool opponent)
    {
        if (opponent && !gameRound.OpponentDone && !currentGameMode.Kind.OpponentIsFirst)
        {
            var isOver = gameRound.Game?.IsGameResigned == true;
            Show(isOver ? "–" : "?", isOver ? "" : Localize("WAITING_FOR_OPPONENT"));
        }
        else
        {
            SetScoreOfWords(opponent ? gameRound.OpponentScore : gameRound.MyScore, (opponent ? gameRound.OpponentMoves : gameRound.MyMoves).Count);
        }
    }

    public void SetScoreOfWords(long score, int words) => Show(Numbers.Text(score), Count("X WORDS", words));

    public void ShowOpponentStats()
    {
        if (_button.IsInteractable)
        {
            Locator.FindReference<PlayerDetailControllerV2>()?.Open(_user!);
        }
    }

    public void SetPracticeModeScore(GameResultData gameResult) =>
        Show($"{Count("X POINTS", gameResult.totalScore)} · {Count("X WORDS", gameResult.numberOfRightWords)}");

    /// <summary>The rivals of the tutorial and the campaign have no profile to look at, and can't be invited. So they can't be pressed.</summary>
    private void SetUser(IWxUser? user)
    {
        _user = user;
        _button.IsInteractable = user?.GetUserId() is > 0 and not TutorialBotGame.BotUserId and var id && !Backend.Games.IsCampaignOpponent(id);
    }

    private void Show(string score, string words = "")
    {
        (_score.Text, _words.Text) = (score, words);
        if (!_isLarge)
        {
            PlaceLines();
        }
    }

    private void PlaceLines()
    {
        var hasWords = _words.Text.Length > 0;
        _username.Fill(168, hasWords ? 18 : 34, 24, hasWords ? 126 : 92);
        _score.Fill(168, hasWords ? 64 : 90, 24, hasWords ? 60 : 22);
    }
}
