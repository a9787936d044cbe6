/*
 * Checks in which order the game's own explanation and the platform's question appear, and which
 * events are tracked on the way. Each test puts an IdfaOptInConfig into the server's settings,
 * opens the question and then plays the platform's part by calling the callback that
 * AskingPlatform has kept. The tracked events are compared last, after the queue has run.
 */
using Newtonsoft.Json;
using Worbix.Help;

namespace Worbix.Tests.Help;

/// <summary>Tests for platforms that ask whether advertisers may recognise the device.</summary>
public sealed class TrackingPermissionTests : CentreTest
{
    private readonly AskingPlatform _platform = new();
    private readonly List<AuthorizationStatus> _answers = [];

    public TrackingPermissionTests()
    {
        Outside.TrackingPermission = _platform;
        // Tracked events leave in batches through this path, so every test needs an answer for it.
        Answer("game/common/registerCustomEventBatch", new Response());
    }

    [Fact]
    public void The_question_is_explained_before_the_platform_asks()
    {
        Set(new IdfaOptInConfig { enabled = true });
        TovCenter.Tracking.Open(Language.EN_US, _answers.Add);
        Host.Frame();
        Assert.True(Shows("Advertising that suits you"));
        // Null shows that the platform has not been asked while the explanation is still open;
        // only OK leads to its question.
        Assert.Null(_platform.Asked);

        Press("OK");
        _platform.Asked!(AuthorizationStatus.Denied);
        Assert.Equal([AuthorizationStatus.Denied], _answers);
        Assert.False(TovCenter.IsOpen);
        AssertTracked("IdfaUnityShow", "IdfaNativeShow", "IdfaNativeDeny");
    }

    [Fact]
    public void The_question_is_explained_while_the_platform_asks()
    {
        // With usePlate the explanation stays on screen beside the platform's question, so nothing
        // is pressed here and the platform's answer alone closes it.
        Set(new IdfaOptInConfig { enabled = true, usePlate = true });
        TovCenter.Tracking.Open(Language.EN_US, _answers.Add);
        Host.Frame();
        Assert.True(Shows("It is your choice"));
        _platform.Asked!(AuthorizationStatus.Authorized);
        Assert.False(TovCenter.IsOpen);
        AssertTracked("IdfaUnityPlateShow", "IdfaNativeShow", "IdfaNativeAccept");
    }

    [Fact]
    public void The_question_is_left_to_the_platform_alone()
    {
        Set(new IdfaOptInConfig { enabled = true, onlyOpenNativePopup = true });
        TovCenter.Tracking.Open(Language.EN_US, _answers.Add);
        Assert.False(TovCenter.IsOpen);
        _platform.Asked!(AuthorizationStatus.Restricted);
        AssertTracked("IdfaNativeShow", "IdfaNativeRestricted");
    }

    /// <summary>
    /// The level counts from 5 on, the limit included: 4 is refused and 5 is asked. The place must
    /// be allowed too, which is why a rewarded video is refused at the same level 5.
    /// </summary>
    [Theory]
    [InlineData(4, ATTPlacement.NewUser, false)]
    [InlineData(5, ATTPlacement.NewUser, true)]
    [InlineData(5, ATTPlacement.LevelUp, true)]
    [InlineData(5, ATTPlacement.WatchRewardedVideo, false)]
    public void The_server_says_from_which_level_on_and_where_players_are_asked(int level, ATTPlacement placement, bool isAsked)
    {
        Set(new IdfaOptInConfig { enabled = true, onlyOpenNativePopup = true });
        Centre.PrivacyManager.AcceptTermsOfService(null);
        Backend.Player.corePlayerData.SetUserLevel(level);
        Backend.Settings.Receive(new RemoteSettings
        {
            properties = [new() { key = "AdTrackingPermissionLevel", value = "5" }, new() { key = "ATTActivePlacement", value = "8" }],
        });
        var hasFinished = false;
        TrackingRequestManager.TryOpen(placement, () => hasFinished = true);
        // Whoever is not asked goes on at once. Whoever is asked waits, and the callback runs only
        // after the platform has answered.
        Assert.Equal((isAsked, !isAsked), (_platform.Asked is not null, hasFinished));

        // Asked is null in the rows without a question, so nothing is invoked there and tracking
        // must stay off.
        _platform.Asked?.Invoke(AuthorizationStatus.Authorized);
        Assert.Equal((true, isAsked), (hasFinished, Outside.DataCollection.AdvertiserTrackingEnabled));
    }

    /// <summary>
    /// The config travels as JSON text inside a property's value, as the server sends it. It is in
    /// force when this returns, because the queue has been run.
    /// </summary>
    private void Set(IdfaOptInConfig config)
    {
        Answer("game/clavor/settings", new Settings { properties = [new() { key = IdfaOptInConfig.Key, value = JsonConvert.SerializeObject(config) }] });
        Queue.QueueRequest(new RequestSettings());
        RunQueue();
    }

    /// <summary>
    /// Runs the queue first, since events are seen only once they are sent. The whole list is
    /// compared, so an extra event or another order fails as well.
    /// </summary>
    private void AssertTracked(params string[] names)
    {
        RunQueue();
        Assert.Equal(names, TrackedEvents);
    }

    /// <summary>
    /// Keeps the callback instead of answering, so that a test decides when the platform answers
    /// and can look at the screen before that.
    /// </summary>
    private sealed class AskingPlatform : ITrackingUtils
    {
        public AuthorizationEvent? Asked { get; private set; }

        public void RequestTrackingPermission(AuthorizationEvent? callback) => Asked = callback;

        /// <summary>
        /// The question is still open for this platform; a settled status would leave nothing to
        /// ask.
        /// </summary>
        public AuthorizationStatus GetStatus() => AuthorizationStatus.NotDetermined;
    }
}
