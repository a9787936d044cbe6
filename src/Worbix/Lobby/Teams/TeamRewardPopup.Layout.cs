/*
 * Builds the popup as two pages in the same space, the ranking of the teams and the members of the
 * player's team, with one close button over both. ContinueFromTeamRanking slides from the first
 * page to the second, and OnWillShow puts them back. On the members' page, the reward and the note
 * about contributing share one place, as do the two buttons at the foot. OnWillShow shows one of
 * each pair, depending on whether there is a reward.
 */
using SkiaSharp;

namespace Worbix.Lobby;

public sealed partial class TeamRewardPopup
{
    private readonly Picture _glowBackground = new() { Sprite = Glow };
    private readonly Picture _leagueTrophyImage = new();
    private readonly PlainLabel _league = Title();
    /// <summary>
    /// The index is the place minus one, which lets SetupWithTeamLeague use the same index for the
    /// cells and the teams.
    /// </summary>
    private readonly TeamPodiumCell[] _podiumCells = [new(1), new(2), new(3)];
    private readonly Stack _scrollContent = Column(8);
    private readonly Area _ranking;

    private readonly Picture _teamIcon = new() { KeepsAspect = true };
    private readonly PlainLabel _teamNameText = Heading();
    private readonly PlainLabel _teamPlacementText = Text("", Styles.Count, Alignment.Centre);
    private readonly PlainLabel _earningAmount = Text("", Styles.Total, Alignment.Left);
    private readonly PlainLabel _youMustContributeLabel = Note(Localize("TEAM_REWARD_MUST_CONTRIBUTE"), Alignment.Centre);
    private readonly Stack _memberScrollContent = Column(8);
    private readonly PathParticleSystem _coinParticles;
    private readonly Area _reward;
    private readonly Button _claimButton;
    private readonly Button _continueNoClaimButton;
    private readonly Area _members;
    private readonly Button _closeDialogButton;

    public TeamRewardPopup()
    {
        // The 300 at the end leaves room to scroll the last rows clear of the button at the foot.
        _scrollContent.Padding = _memberScrollContent.Padding = new Insets(Metrics.Margin, 0, Metrics.Margin, 300);
        _claimButton = PrimaryButton(Localize("TOURNAMENT_CLAIM_PRICE_BUTTON"), ClaimPressed);
        _continueNoClaimButton = PrimaryButton(Localize("TUTORIAL_BUTTON_CONTINUE"), ContinueNoClaim);
        // Only closes the popup and claims nothing, unlike the buttons at the foot of the members'
        // page.
        _closeDialogButton = IconButton(Icons.Close, () => Navigation.Pop()).AtRight(48, 60, 96, 96).WideRight();
        // An area without size that marks where the coins fly to. The particle system needs its
        // object, so it is created first and gets its place in the layout further below.
        var target = Area().AtRight(200, 100, 0, 0);
        _coinParticles = new PathParticleSystem { Sprite = CoinSprite, target1 = target.Object };
        // The podium has the winner in the middle, the second on the left and the third on the
        // right. The cells are 300 wide and start at 72, 390 and 708, which leaves gaps of 18.
        _ranking = Area(
            Area(
                _glowBackground.Centred(1100, 1100, y: -65),
                _leagueTrophyImage.At(470, 28, 140, 140),
                _league.AlongTop(64, 170),
                _podiumCells[1].At(72, 270, 300, 440),
                _podiumCells[0].At(390, 270, 300, 440),
                _podiumCells[2].At(708, 270, 300, 440)).AlongTop(710).WideLeft(top: 420, height: 710),
            Scroll(_scrollContent).Fill(top: 742).WideRight(top: 380),
            Foot(PrimaryButton(Localize("TUTORIAL_BUTTON_CONTINUE"), ContinueFromTeamRanking)).WideLeft());
        // The reward and the note about contributing both lie at 448 with a height of 150, so they
        // would overlap if both were active.
        _members = Area(
            Area(
                _teamIcon.At(440, 80, 200, 200),
                _teamNameText.AlongTop(76, 296, Metrics.Margin),
                _teamPlacementText.AlongTop(52, 372, Metrics.Margin),
                _reward = Area(new Coin().At(330, 20, 110, 110), _earningAmount.At(464, 10, 400, 130), _coinParticles.At(385, 75, 0, 0), target).AlongTop(150, 448),
                _youMustContributeLabel.AlongTop(150, 448, 100)).AlongTop(600).WideLeft(top: 440, height: 600),
            Scroll(_memberScrollContent).Fill(top: 640).WideRight(top: 520),
            Foot(_claimButton).WideLeft(),
            Foot(_continueNoClaimButton).WideLeft());
        _youMustContributeLabel.Wraps = true;
        // The close button belongs to neither page, so it stays in place while the pages slide.
        this.With(Screen(_ranking.Fill(), _members.Fill(), _closeDialogButton));
    }

    /// <summary>
    /// Drawn by the same code as the Coin component, so the flying coins match the coin beside the
    /// amount.
    /// </summary>
    private static Sprite CoinSprite { get; } = new("Coin", 100, 100, static (canvas, size) => Coin.Draw(canvas, size.Width / 2, size.Height / 2, size.Width / 2));

    /// <summary>A light that is strongest in its middle.</summary>
    private static Sprite Glow { get; } = new("Glow", 100, 100, static (canvas, size) => canvas.Glow(new SKPoint(size.Width / 2, size.Height / 2), size.Width / 2, SKColors.White));
}
