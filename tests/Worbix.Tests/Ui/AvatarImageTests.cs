/*
 * Tests what an AvatarImage shows when one widget serves several players in turn, and when a badge
 * chosen in a BadgeView is stored. SetAvatar is called repeatedly on the same widget, so anything
 * left over from an earlier player becomes visible. SlowNetwork holds back each profile picture
 * until the test completes its task, which lets an answer arrive after the player has changed.
 */
using Worbix.Lobby;

namespace Worbix.Tests.Ui;

public sealed class AvatarImageTests : GameTest
{
    private const string Badge = "TournamentBadgeGoldRookie";
    private readonly AvatarImage _avatar = new() { ShowsBadge = true, ShowsLevel = true };

    public AvatarImageTests() => Open(_avatar);

    private Picture? ShownBadge => _avatar.GetInChildren<Picture>();

    [Fact]
    public void A_widget_used_again_keeps_nothing_of_the_last_player()
    {
        // The raw string has two dollar signs, so single braces belong to the JSON and double ones
        // insert the badge.
        _avatar.SetAvatar(new WxUserWrapper(new WorbixUser { userId = 5, avatarId = 3, publicClientReadWriteState = $$"""{"m_BadgeProductId":"{{Badge}}"}""" }), 0, 0);
        Assert.Same(BadgeUtils.GetBadgeDataById(Badge).icon, ShownBadge?.Sprite);
        Assert.Equal(1, _avatar.GetInChildren<Avatar>()!.Level);

        _avatar.SetAvatar(new WxUserWrapper(new WorbixUser { userId = -1, avatarId = 3 }), 0, 0);
        Assert.Null(ShownBadge);
        Assert.Equal(0, _avatar.GetInChildren<Avatar>()!.Level);
        // The user number -1 wins over avatarId 3: the picture for a random opponent is shown.
        Assert.Same(SpriteManager.GetRandomOpponentAvatar(), _avatar.Sprite);
    }

    [Fact]
    public void A_late_profile_picture_goes_only_to_the_player_it_is_of()
    {
        AvatarImage.PictureSource = FacebookTools.FetchProfilePicture;
        var network = new SlowNetwork();
        Outside.SocialNetwork = network;
        var (anna, bert) = (Friend(5, "anna"), Friend(6, "bert"));
        _avatar.SetAvatar(Friend(-3, "bot"), 0, 0);
        _avatar.SetAvatar(anna, 0, 0);
        _avatar.SetAvatar(bert, 0, 0);
        // The user with the negative number causes no request, although useFacebookImage is set
        // for it too.
        Assert.Equal(["anna", "bert"], network.Asked.Keys);

        var photo = Characters.Of(9);
        network.Asked["anna"].SetResult(new SocialPicture(photo));
        Host.Frame();
        // The picture of anna arrives while bert is shown, so the widget must keep the picture of
        // avatar 2.
        Assert.Same(SpriteManager.GetAvatarFromId(2), _avatar.Sprite);

        _avatar.SetAvatar(anna, 0, 0);
        // The late picture was not lost: it is kept for anna and shows at once, without another
        // frame.
        Assert.Same(photo, _avatar.Sprite);
        Assert.Equal(2, network.Asked.Count);
        network.Asked["bert"].SetResult(new SocialPicture(null));
    }

    [Fact]
    public void The_chosen_badge_is_worn_once_the_screen_closes()
    {
        var view = new BadgeView();
        var screen = view.Object.Add(new RectViewController());
        Host.Scenes.Active.Add(new ViewNavigationManager { rootViewController = screen });
        Open(screen);
        view.UpdateView(WxCoreUserWrapper.Default, isPlayer: true);

        screen.TriggerOnWillHide();
        // Hiding the screen without a choice stores nothing, so the badge stays null.
        Assert.Null(WxCoreUserWrapper.Default.GetBadgeId());
        view.SelectBadge(Badge);
        screen.TriggerOnWillHide();
        Assert.Equal(Badge, WxCoreUserWrapper.Default.GetBadgeId());
        // Choosing the badge that is already worn takes it off. This is stored as an empty text,
        // unlike the null of a player who has never chosen.
        view.SelectBadge(Badge);
        screen.TriggerOnWillHide();
        Assert.Equal("", WxCoreUserWrapper.Default.GetBadgeId());
    }

    private static WxUserWrapper Friend(long id, string facebookId) =>
        new(new WorbixUser { userId = id, avatarId = 2, facebookId = facebookId, useFacebookImage = true });

    private sealed class SlowNetwork : SocialNetwork
    {
        public Dictionary<string, TaskCompletionSource<SocialPicture>> Asked { get; } = [];

        public override bool IsInitialized => true;

        /// <summary>
        /// Each request leaves an open task under its user, which the test completes when it wants
        /// the answer to arrive.
        /// </summary>
        public override Task<SocialPicture> GetProfilePicture(string userId) => (Asked[userId] = new()).Task;
    }
}
