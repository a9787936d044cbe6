/*
 * Runs the end-of-game popup as a chain of timed steps. Each Open method fills the texts through
 * the matching Set method and then pushes the screen. OnWillShow puts the winner's layout back to
 * its starting state, and OnShown starts the counting if there are winnings. After that each step
 * schedules the next with Invoke: first the team's share, then the player's, then the claim button
 * is enabled. A press on it leads to ClaimFinished, which closes the popup. The shared field
 * _winnings decides between the winner's layout and the plain one.
 */
namespace Worbix.Lobby;

/// <summary>Shows the result of a team game, and how the winnings are split between the team and the player.</summary>
public sealed class TeamGameWonPopup : ScreenBase
{
    /// <summary>
    /// Serves both as the length of a count and as the delay before the next step, so one count
    /// ends as the next begins. Three steps follow OnShown, so the claim button becomes usable
    /// after 3 × 1.5 = 4.5.
    /// </summary>
    private const float Step = 1.5f;
    private const float ClaimTime = 1;

    private readonly Crest _crest = Crest(Icons.Won, Tone.Gold);
    private readonly PlainLabel _title = Heading();
    private readonly RichLabel _text = Paragraph(alignment: Alignment.Centre);
    private readonly Area _winPopup;
    private readonly PlainLabel _splittingWinningsText = Note(Localize("TEAM_GAME_SHARING"), Alignment.Centre);
    private readonly PlainLabel _claimedAmountText = Text("", Styles.Heading, Alignment.Centre);
    private readonly PlainLabel _totalEarningAmount = Text("0", Styles.Total);
    private readonly PlainLabel _teamEarningAmount = Text("0", Styles.Score, Alignment.Centre);
    private readonly PlainLabel _userEarningAmount = Text("0", Styles.Score, Alignment.Centre);
    private readonly PlainLabel _teamname = Text("", Styles.Count, Alignment.Centre);
    private readonly Picture _teamIcon = new() { KeepsAspect = true };
    private readonly Avatar _userImage = new();
    private readonly PathParticleSystem _chipParticlesTeam;
    private readonly PathParticleSystem _chipParticlesUser;
    private readonly Button _claimButton;
    private readonly Button _close;
    /// <summary>
    /// Null after a defeat or a draw, set after a win. The timed steps and the claim read its value
    /// without a check, so it must stay set while any of them is pending.
    /// </summary>
    private Winnings? _winnings;

    public TeamGameWonPopup()
    {
        _claimButton = PrimaryButton("", ClaimPressed);
        _close = PrimaryButton(Localize("OK"), () => Navigation.Pop());
        _chipParticlesTeam = Chips(_teamIcon);
        _chipParticlesUser = Chips(_userImage);
        // The claimed amount and the note about sharing lie almost on top of each other, at 260
        // and 265, so only one of them should be visible at a time. Both particle systems sit at
        // the big chip's place, -90 and 160.
        _winPopup = Area(
            _claimedAmountText.Centred(600, 80, 0, 260).Hidden(),
            _splittingWinningsText.Centred(700, 60, 0, 265),
            new Chip().Centred(120, 120, -90, 160),
            _totalEarningAmount.Centred(260, 130, 124, 160),
            Share(_teamIcon, _teamname, _teamEarningAmount).At(0, 220, 384, 360),
            Share(_userImage, Text(Localize("STATS_YOU"), Styles.Count, Alignment.Centre), _userEarningAmount).AtRight(0, 220, 384, 360),
            _chipParticlesTeam.Centred(0, 0, -90, 160),
            _chipParticlesUser.Centred(0, 0, -90, 160)).Sized(height: 590);
        this.With(ResultScrim(_close.Click), Popup(_crest, _title.Sized(height: 76), _text, _winPopup, Buttons(_claimButton, _close)));
    }

    public void OpenWin(TeamGame game)
    {
        SetWin(game);
        Open();
    }

    public void OpenDefeat(TeamGame game)
    {
        SetDefeat(game);
        Open();
    }

    public void OpenDraw(TeamGame game)
    {
        SetDraw(game);
        Open();
    }

    public void SetWin(TeamGame game)
    {
        Show(Icons.Won, Tone.Gold, Localize("TEAM_GAME_WON_POPUP_VICTORY"), "");
        // Must come after Show, which sets _winnings to null. In the other order a win would open
        // with the plain layout of a defeat.
        _winnings = new Winnings(game.odds, game.betAmount);
        var team = game.player1User?.teamDetails;
        _teamIcon.Sprite = team is null ? SpriteManager.GetDefaultTeamShirt() : SpriteManager.GetTeamShirtFromId(team.icon);
        _teamname.DoEmojiText(team?.name);
        _userImage.Picture = SpriteManager.GetAvatarFromId(Backend.Player.corePlayerData.GetAvatarId());
    }

    public void SetDefeat(TeamGame game) => Show(
        Icons.Resign, Tone.Bad, Localize("TEAM_GAME_DEFEAT_POPUP_VICTORY"), Localize("TEAM_GAME_DEFEAT_DESCRIPTION_POPUP_VICTORY", game.betAmount));

    public void SetDraw(TeamGame game) => Show(
        Icons.Chips, Tone.Sky, Localize("IT'S A DRAW"), Localize("TEAM_GAME_DRAW_DESCRIPTION_POPUP_VICTORY", game.betAmount));

    public void ClaimPressed()
    {
        var won = _winnings!.Value.ForPlayer;
        // Disabling the button here keeps a second press from scheduling ClaimFinished twice,
        // which would track the chips twice and pop one more screen.
        ShowClaim("TEAM_GAME_WON_POPUP_CLAIMING", isReady: false);
        _claimedAmountText.Text = $"+{Numbers.Text(won)}";
        _claimedAmountText.SetActive(true);
        _chipParticlesUser.Emit(16);
        Invoke(ClaimFinished, ClaimTime);
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnShown += OnShown;
        // Drops the steps still pending when the popup goes away. Otherwise a late ClaimFinished
        // could pop whatever screen is then on top.
        Controller.OnWillHide += CancelInvoke;
    }

    private static PathParticleSystem Chips(Component target) =>
        new() { Sprite = new Sprite("Chip", 100, 100, static (canvas, size) => Chip.Draw(canvas, size.Width / 2, size.Height / 2, size.Width / 2)), target1 = target.Object };

    private static Card Share(Component picture, Component name, PlainLabel amount) => Card(
        picture.Centred(140, 140, y: 80),
        name.AlongTop(52, 186, 16),
        amount.AlongBottom(100, 16));

    private void Open() => Navigation.Push(Controller);

    private void Show(Sprite icon, Tone tone, string title, string text)
    {
        _winnings = null;
        (_crest.Shape, _crest.Tone, _title.Text, _text.Text) = (icon, tone, title, text);
        _text.SetActive(text.Length > 0);
    }

    private void OnWillShow()
    {
        // One instance can be opened again and again, so what an earlier win left behind is undone
        // from here on: texts, visibility and the enabled button.
        _winPopup.SetActive(_winnings is not null);
        _close.SetActive(_winnings is null);
        _claimButton.SetActive(_winnings is not null);
        ShowClaim("TEAM_GAME_WON_POPUP_CLAIM", isReady: false);
        _claimedAmountText.SetActive(false);
        _splittingWinningsText.SetActive(true);
        (_totalEarningAmount.Text, _teamEarningAmount.Text, _userEarningAmount.Text) = ("0", "0", "0");
    }

    private void OnShown()
    {
        if (_winnings is { } winnings)
        {
            _totalEarningAmount.Count(0, winnings.Total, Step);
            Invoke(AnimateSplittingTeam, Step);
        }
    }

    private void AnimateSplittingTeam()
    {
        var winnings = _winnings!.Value;
        _chipParticlesTeam.Emit(12);
        _teamEarningAmount.Count(0, winnings.ForTeam, Step);
        // Lets the total shrink as the shares leave it. With a Total of 300 and a ForPlayer of
        // 100, it falls from 300 to 100 here and from 100 to 0 in the next step.
        _totalEarningAmount.Count(winnings.Total, winnings.ForPlayer, Step);
        Invoke(AnimateSplittingUser, Step);
    }

    private void AnimateSplittingUser()
    {
        var winnings = _winnings!.Value;
        _chipParticlesUser.Emit(12);
        _userEarningAmount.Count(0, winnings.ForPlayer, Step);
        _totalEarningAmount.Count(winnings.ForPlayer, 0, Step);
        Invoke(SplittingFinished, Step);
    }

    private void SplittingFinished()
    {
        _splittingWinningsText.SetActive(false);
        ShowClaim("TEAM_GAME_WON_POPUP_CLAIM", isReady: true);
    }

    private void ShowClaim(string key, bool isReady) => (_claimButton.Face.Text, _claimButton.IsInteractable) = (Localize(key), isReady);

    /// <summary>The player already received the chips at the end of the game. So this only closes the popup.</summary>
    private void ClaimFinished()
    {
        var (commerce, won) = (Backend.Commerce, _winnings!.Value.ForPlayer);
        Tracking.TrackCurrencyEarned(CurrencyMethods.Chips, won, (int)commerce.AvailableChips, Object.Name, "Claim chips", "TeamPlay");
        Navigation.Pop();
    }
}
