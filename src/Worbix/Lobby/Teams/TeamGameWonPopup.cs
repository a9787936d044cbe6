using Worbix.Wire.Games;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;
using CurrencyId = Worbix.Client.SkylanceConfig.CurrencyId;

namespace Worbix.Lobby;

/// <summary>Tells how a team game has ended. What was won is shared between the team and the player before his eyes.</summary>
public sealed class TeamGameWonPopup : BehaviourBase
{
    private const float Step = 1.5f;
    private const float ClaimTime = 1;

    private readonly Crest _crest = Crest(Icons.Won, Tone.Gold);
    private readonly PlainLabel _title = Heading();
    private readonly RichLabel _text = Paragraph(alignment: Alignment.Centre);
    private readonly Area m_winPopup;
    private readonly PlainLabel splittingWinningsText = Note(Localize("TEAM_GAME_SHARING"), Alignment.Centre);
    private readonly PlainLabel claimedAmountText = Text("", Styles.Heading, Alignment.Centre);
    private readonly PlainLabel totalEarningAmount = Text("0", Styles.Total);
    private readonly PlainLabel teamEarningAmount = Text("0", Styles.Score, Alignment.Centre);
    private readonly PlainLabel userEarningAmount = Text("0", Styles.Score, Alignment.Centre);
    private readonly PlainLabel teamname = Text("", Styles.Count, Alignment.Centre);
    private readonly Picture teamIcon = new() { KeepsAspect = true };
    private readonly Avatar userImage = new();
    private readonly PathParticleSystem chipParticlesTeam;
    private readonly PathParticleSystem chipParticlesUser;
    private readonly Button claimButton;
    private readonly Button _close;
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private Winnings? _winnings;

    public TeamGameWonPopup()
    {
        claimButton = PrimaryButton("", ClaimPressed);
        _close = PrimaryButton(Localize("OK"), () => m_NavigationManager.Pop());
        chipParticlesTeam = Chips(teamIcon);
        chipParticlesUser = Chips(userImage);
        m_winPopup = Area(
            claimedAmountText.Centred(600, 80, 0, 260).Hidden(),
            splittingWinningsText.Centred(700, 60, 0, 265),
            new Chip().Centred(120, 120, -90, 160),
            totalEarningAmount.Centred(260, 130, 124, 160),
            Share(teamIcon, teamname, teamEarningAmount).At(0, 220, 384, 360),
            Share(userImage, Text(Localize("STATS_YOU"), Styles.Count, Alignment.Centre), userEarningAmount).AtRight(0, 220, 384, 360),
            chipParticlesTeam.Centred(0, 0, -90, 160),
            chipParticlesUser.Centred(0, 0, -90, 160)).Sized(height: 590);
        this.With(Scrim(), Popup(_crest, _title.Sized(height: 76), _text, m_winPopup, Buttons(claimButton, _close)));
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
        _winnings = new Winnings(game.odds, game.betAmount);
        var team = game.player1User?.teamDetails;
        teamIcon.Sprite = team is null ? SpriteManager.GetDefaultTeamShirt() : SpriteManager.GetTeamShirtFromId(team.icon);
        teamname.DoEmojiText(team?.name);
        userImage.Picture = SpriteManager.GetAvatarFromId(CoreSessionPlayerPersistedData.Instance.GetAvatarId());
    }

    public void SetDefeat(TeamGame game) => Show(
        Icons.Resign, Tone.Bad, Localize("TEAM_GAME_DEFEAT_POPUP_VICTORY"),
        string.Format(Localize("TEAM_GAME_DEFEAT_DESCRIPTION_POPUP_VICTORY"), game.betAmount));

    /// <summary>The wager comes back.</summary>
    public void SetDraw(TeamGame game)
    {
        Show(Icons.Chips, Tone.Sky, Localize("IT'S A DRAW"), string.Format(Localize("TEAM_GAME_DRAW_DESCRIPTION_POPUP_VICTORY"), game.betAmount));
        Locator.FindReference<PurchaseAssistant>()
            ?.AddPurchaseOrder(PurchaseAssistant.ADD_ONE_CHIP, game.betAmount, PurchaseReason.TeamplayDrawMatch, null, isLocalOnly: false).Purchase();
    }

    public void ClaimPressed()
    {
        var won = _winnings!.Value.ForPlayer;
        ShowClaim("TEAM_GAME_WON_POPUP_CLAIMING", isReady: false);
        claimedAmountText.Text = $"+{Numbers.Text(won)}";
        claimedAmountText.SetActive(true);
        chipParticlesUser.Emit(16);
        Invoke(ClaimFinished, ClaimTime);
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
        m_ViewController.OnShown += OnShown;
    }

    private static PathParticleSystem Chips(Component target) =>
        new() { Sprite = new Sprite("Chip", 100, 100, static (canvas, size) => Chip.Draw(canvas, size.Width / 2, size.Height / 2, size.Width / 2)), target1 = target.Object };

    private static Card Share(Component picture, Component name, PlainLabel amount) => Card(
        picture.Centred(140, 140, y: 80),
        name.AlongTop(52, 186, 16),
        amount.AlongBottom(100, 16));

    private void Open() => m_NavigationManager.Push(m_ViewController);

    private void Show(Sprite icon, Tone tone, string title, string text)
    {
        _winnings = null;
        (_crest.Shape, _crest.Tone, _title.Text, _text.Text) = (icon, tone, title, text);
        _text.SetActive(text.Length > 0);
    }

    private void OnWillShow()
    {
        m_winPopup.SetActive(_winnings is not null);
        _close.SetActive(_winnings is null);
        claimButton.SetActive(_winnings is not null);
        ShowClaim("TEAM_GAME_WON_POPUP_CLAIM", isReady: false);
        claimedAmountText.SetActive(false);
        splittingWinningsText.SetActive(true);
        (totalEarningAmount.Text, teamEarningAmount.Text, userEarningAmount.Text) = ("0", "0", "0");
    }

    private void OnShown()
    {
        if (_winnings is { } winnings)
        {
            totalEarningAmount.Count(0, winnings.Total, Step);
            Invoke(AnimateSplittingTeam, Step);
        }
    }

    private void AnimateSplittingTeam()
    {
        var winnings = _winnings!.Value;
        chipParticlesTeam.Emit(12);
        teamEarningAmount.Count(0, winnings.ForTeam, Step);
        totalEarningAmount.Count(winnings.Total, winnings.ForPlayer, Step);
        Invoke(AnimateSplittingUser, Step);
    }

    private void AnimateSplittingUser()
    {
        var winnings = _winnings!.Value;
        chipParticlesUser.Emit(12);
        userEarningAmount.Count(0, winnings.ForPlayer, Step);
        totalEarningAmount.Count(winnings.ForPlayer, 0, Step);
        Invoke(SplittingFinished, Step);
    }

    private void SplittingFinished()
    {
        splittingWinningsText.SetActive(false);
        ShowClaim("TEAM_GAME_WON_POPUP_CLAIM", isReady: true);
    }

    private void ShowClaim(string key, bool isReady) => (claimButton.Face.Text, claimButton.IsInteractable) = (Localize(key), isReady);

    private void ClaimFinished()
    {
        var (commerce, won) = (CommerceMethodsExtended.Instance, _winnings!.Value.ForPlayer);
        commerce.AddToLocalWallet(CurrencyId.Chips, won);
        Tracking.TrackCurrencyEarned(CurrencyMethods.Chips, won, (int)commerce.AvailableChips, Object.Name, "Claim chips", "TeamPlay");
        m_NavigationManager.Pop();
    }
}
