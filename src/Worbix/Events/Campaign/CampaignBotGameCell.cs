using Worbix.Round;

namespace Worbix.Events;

public sealed class CampaignBotGameCell : ScreenBase
{
    private readonly Avatar _avatarImage = new();
    private readonly PlainLabel _playingAgainstText = Name();
    private readonly PlainLabel _readyToPlayRoundText = Note();
    private readonly Button _play;
    private readonly Card _card;
    private int _weekIndex;
    private CampaignData _campaignData = null!;

    public CampaignBotGameCell()
    {
        _play = RoundButton(Icons.Play, OpenGameView, ButtonKind.Primary);
        _card = LiveCard(
            _avatarImage.At(28, 24, 108, 108),
            _playingAgainstText.Fill(188, 28, 144, 84),
            _readyToPlayRoundText.Fill(188, 84, 144, 36),
            _play.AtRight(28, 36, 88, 88)).Fill().OnClick(OpenGameView);
        this.Sized(height: 168).With(_card);
    }

    /// <param name="weekIndex">The index of the week in the campaign. The week's running game must be in the cache.</param>
    public void Initialize(CampaignData campaign, int weekIndex)
    {
        (_campaignData, _weekIndex) = (campaign, weekIndex);
        var game = Backend.Games.GetGameFromCache(campaign.Weeks[weekIndex].BotGameId)!;
        _avatarImage.Picture = SpriteManager.GetAvatarFromId(game.Opponent!.avatarId);
        _playingAgainstText.Text = DescribeOpponent(game);
        _readyToPlayRoundText.Text = BaseGameSummaryController.DescribeNextStep(game);
        // Highlights the card while the player has something to do: to see the result of a finished game, or to play the current round.
        _card.IsLive = game.ParsedState == GameState.FINISHED || !game.CurrentRound.MeDone;
        _play.SetActive(_card.IsLive);
    }

    public void OpenGameView() => Locator.Get<CampaignManager>().OpenWeek(_campaignData, _weekIndex).LogFailure();

    internal static string DescribeOpponent(Game game) =>
        Localize("Playing with X", Locator.FindReference<CampaignManager>()?.GetBotName(game.Opponent!.userId) ?? game.Opponent?.usernameStripped);
}
