using SkiaSharp;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

public sealed partial class TeamRewardPopup
{
    private const float PageWidth = 1080;

    private readonly Picture m_GlowBackground = new() { Sprite = Glow };
    private readonly Picture m_LeagueTrophyImage = new();
    private readonly PlainLabel _league = Title();
    private readonly TeamPodiumCell[] m_PodiumCells = [new(1), new(2), new(3)];
    private readonly Stack m_ScrollContent = Column(8);
    private readonly Area _ranking;

    private readonly Picture m_TeamIcon = new() { KeepsAspect = true };
    private readonly PlainLabel m_TeamNameText = Heading();
    private readonly PlainLabel m_TeamPlacementText = Text("", Styles.Count, Alignment.Centre);
    private readonly PlainLabel m_EarningAmount = Text("", Styles.Total, Alignment.Left);
    private readonly PlainLabel m_YouMustContributeLabel = Note(Localize("TEAM_REWARD_MUST_CONTRIBUTE"), Alignment.Centre);
    private readonly Stack m_MemberScrollContent = Column(8);
    private readonly PathParticleSystem m_CoinParticles;
    private readonly Area _reward;
    private readonly Button m_ClaimButton;
    private readonly Button m_ContinueNoClaimButton;
    private readonly Area _members;
    private readonly Button m_CloseDialogButton;

    public TeamRewardPopup()
    {
        m_ScrollContent.Padding = m_MemberScrollContent.Padding = new Insets(Metrics.Margin, 0, Metrics.Margin, 300);
        m_ClaimButton = PrimaryButton(Localize("TOURNAMENT_CLAIM_PRICE_BUTTON"), ClaimPressed);
        m_ContinueNoClaimButton = PrimaryButton(Localize("TUTORIAL_BUTTON_CONTINUE"), ContinueNoClaim);
        m_CloseDialogButton = IconButton(Icons.Close, () => m_NavigationManager.Pop()).AtRight(48, 60, 96, 96);
        var target = Area().AtRight(200, 100, 0, 0);
        m_CoinParticles = new PathParticleSystem { Sprite = CoinSprite, target1 = target.Object };
        _ranking = Area(
            m_GlowBackground.Centred(1100, 1100, y: 520),
            m_LeagueTrophyImage.At(470, 64, 140, 140),
            _league.AlongTop(64, 206),
            m_PodiumCells[1].At(72, 310, 300, 440),
            m_PodiumCells[0].At(390, 310, 300, 440),
            m_PodiumCells[2].At(708, 310, 300, 440),
            Scroll(m_ScrollContent).Fill(top: 790),
            Foot(PrimaryButton(Localize("TUTORIAL_BUTTON_CONTINUE"), ContinueFromTeamRanking)));
        _members = Area(
            m_TeamIcon.At(440, 80, 200, 200),
            m_TeamNameText.AlongTop(76, 296, Metrics.Margin),
            m_TeamPlacementText.AlongTop(52, 372, Metrics.Margin),
            _reward = Area(new Coin().At(330, 20, 110, 110), m_EarningAmount.At(464, 10, 400, 130), m_CoinParticles.At(385, 75, 0, 0), target).AlongTop(150, 448),
            m_YouMustContributeLabel.AlongTop(150, 448, 100),
            Scroll(m_MemberScrollContent).Fill(top: 640),
            Foot(m_ClaimButton),
            Foot(m_ContinueNoClaimButton));
        m_YouMustContributeLabel.Wraps = true;
        this.With(Screen(_ranking.Fill(), _members.Fill(), m_CloseDialogButton));
    }

    private static Sprite CoinSprite { get; } = new("Coin", 100, 100, static (canvas, size) => Coin.Draw(canvas, size.Width / 2, size.Height / 2, size.Width / 2));

    /// <summary>A light that is strongest in its middle.</summary>
    private static Sprite Glow { get; } = new("Glow", 100, 100, static (canvas, size) => canvas.Glow(new SKPoint(size.Width / 2, size.Height / 2), size.Width / 2, SKColors.White));
}
