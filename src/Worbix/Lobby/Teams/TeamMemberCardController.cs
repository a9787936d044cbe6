/*
 * Draws one player as a card with a picture, a shirt, two names and three skill bars that fill up
 * by animation. Both public setup methods unpack their argument into a user and statistics and
 * hand these to Show, which replaces the texts and pictures and starts the bars through Fill. The
 * card doesn't remember its player, so it can be set up again for another one at any time, and
 * each setup restarts the bars from zero.
 */
namespace Worbix.Lobby;

/// <summary>A player of a team: the picture, the team's shirt, and how well they play.</summary>
public sealed class TeamMemberCardController : BehaviourBase
{
    public const float Width = 640;
    public const float Height = 760;

    /// <summary>How many seconds a bar takes to fill completely.</summary>
    private const float SliderAnimationSpeed = 1;

    private readonly AvatarImage _avatarImage = new() { ShowsLevel = true };
    private readonly Picture _teamIcon = new() { KeepsAspect = true };
    private readonly PlainLabel _username = Heading();
    private readonly PlainLabel _teamName = Note(alignment: Alignment.Centre);
    private readonly ProgressBar _speed = Progress();
    private readonly ProgressBar _accuracy = Progress();
    private readonly ProgressBar _creativity = Progress();

    public TeamMemberCardController() => this.With(
        _avatarImage.Centred(220, 220, y: 226),
        _teamIcon.Centred(120, 120, -160, 176),
        _username.AlongTop(76, 284, 40),
        _teamName.AlongTop(48, 356, 40),
        Bar(Icons.Speed, "TEAM_MEMBER_SPEED", _speed).AlongTop(84, 440, 56),
        Bar(Icons.Accuracy, "GAME_OVER_ACCURACY", _accuracy).AlongTop(84, 540, 56),
        Bar(Icons.Hint, "TEAM_MEMBER_CREATIVITY", _creativity).AlongTop(84, 640, 56));

    public void SetupWithTeamMember(TeamMember teamMember, float sliderAnimationDelay) =>
        Show(teamMember.user, teamMember.memberStatistics, sliderAnimationDelay);

    /// <summary>Shows the player of the other team.</summary>
    public void SetupWithTeamGame(TeamGame teamGame, float sliderAnimationDelay) =>
        Show(teamGame.player2User, teamGame.statistics, sliderAnimationDelay);

    private void Show(WorbixUser? user, UserStatistic? statistics, float delay)
    {
        // A blank user stands in for a missing one, so the lines below can read it without checks.
        user ??= new WorbixUser();
        _avatarImage.SetAvatar(new WxUserWrapper(user), 0, -1);
        _username.DoEmojiText(user.usernameStripped);
        _teamName.DoEmojiText(user.teamDetails?.name);
        // Without a team the sprite becomes null, which takes away the shirt of a player shown
        // before.
        _teamIcon.Sprite = user.teamDetails is { } team ? SpriteManager.GetTeamShirtFromId(team.icon) : null;
        Fill(_speed, statistics?.speed, delay);
        Fill(_accuracy, statistics?.accuracy, delay);
        Fill(_creativity, statistics?.creativity, delay);
    }

    private static void Fill(ProgressBar bar, double? skill, float delay)
    {
        // An unknown skill counts as 0.5, so its bar fills to the middle.
        var value = (float)(skill ?? 0.5);
        // Ends an animation that still runs for this bar. Otherwise it would go on writing Value
        // together with the new one.
        Host.Current.Tweens.Kill(bar);
        bar.Value = 0;
        // The duration grows with the value, so the bars move equally fast and stop at different
        // times: 0.8 takes 0.8 seconds, 0.4 takes 0.4 seconds, both counted from the end of the
        // delay.
        Tweens.Value(bar, () => bar.Value, part => bar.Value = part, value, value * SliderAnimationSpeed).After(delay);
    }

    private static Area Bar(Sprite icon, string name, ProgressBar bar) => Engine.Ui.Area(
        Icon(icon).At(0, 2, 44, 44),
        Text(Localize(name), Styles.Unit).AlongTop(48, 0, 60),
        bar.AlongBottom(18, 4));
}
