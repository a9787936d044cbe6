/*
 * Runs the help centre against a scripted server, consent service and player, and checks how it
 * opens, closes, reacts to the back key and names its events. CentreTest builds the queue and the
 * centre in its constructor. A derived test sets replies with Answer, acts on the screens and
 * calls RunQueue, which passes the waiting requests to the private Server and lets frames deliver
 * the outcome. Server notes the path of each request, so a test can also check what was sent.
 */
using Worbix.Help;

namespace Worbix.Tests.Help;

/// <summary>Tests the help centre without the rest of the game. The test itself answers the requests.</summary>
public abstract class CentreTest : GameTest
{
    private readonly Server _server = new();

    protected CentreTest()
    {
        // Property initialisers run before this body, so Consent and Player exist already.
        Outside.Consent = Consent;
        // The address and the key have to match those in Server.Request, which cuts the address
        // off by its length and reads and writes bodies with its own copy of the key.
        Queue = new QueueExecutor("http://server/api/", 1, new Worbix.Client.MemoryPersistence(), _server, new byte[32]) { UserId = 7, Session = "session" };
        // With StartsConsentByItself off, the consent flow waits until a test starts it, as
        // ConsentTests does.
        Centre = Host.Scenes.Active.Add(new TovCenter { StartsConsentByItself = false });
        TovCenter.OnInteraction += (_, args) => Events.Add(args);
        TovCenter.Init<RemoteSettingsRequest, RemoteSettings>(Queue, Player, Player, null);
        Host.Frame();
    }

    private protected FakeConsent Consent { get; } = new();

    private protected FakePlayer Player { get; } = new();

    protected QueueExecutor Queue { get; }

    protected TovCenter Centre { get; }

    protected List<TovCenterEventArgs> Events { get; } = [];

    /// <summary>The paths of all requests so far.</summary>
    protected List<string> Requests => _server.Requests;

    /// <summary>The names of the events that were reported to the server.</summary>
    protected List<string?> TrackedEvents => _server.TrackedEvents;

    /// <summary>
    /// A second call for the same path replaces the reply, which is how a test moves the server to
    /// a new state halfway. A path without a reply is refused with status 500.
    /// </summary>
    protected void Answer(string path, Response response) => _server.Answers[path] = response;

    /// <summary>
    /// Several rounds are needed because one reply can lead to the next request, and its effect may
    /// only show in a later frame.
    /// </summary>
    protected void RunQueue()
    {
        for (var i = 0; i < 10; i++)
        {
            Queue.Update();
            Host.Frame();
        }
    }

    private sealed class Server : HttpExecutor
    {
        public Dictionary<string, Response> Answers { get; } = [];

        public List<string> Requests { get; } = [];

        public List<string?> TrackedEvents { get; } = [];

        public HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers)
        {
            // What is left, such as game/common/registerCustomEventBatch, is the key in Answers
            // and the entry in Requests.
            var path = url["http://server/api/".Length..];
            Requests.Add(path);
            // The queue sends a vector with its request. The same one has to encrypt the reply, or
            // the queue couldn't read it.
            var vector = Encryption.StringToByteArray(headers["payload-session"]);
            // A batch is unpacked for TrackedEvents and then goes on to the lookup below, so it is
            // recorded even when it is refused.
            if (path == "game/common/registerCustomEventBatch")
            {
                var batch = Tessary.DeserializeRequest<RequestRegisterBatchedCustomEvent>(new byte[32], vector, body)!;
                TrackedEvents.AddRange(batch.batchedEvents!.Select(tracked => tracked.name));
            }
            return Answers.TryGetValue(path, out var answer)
                ? new MockHttpResponse { Done = true, Status = 200, Body = Tessary.SerializeBody(new byte[32], vector, answer) }
                : new MockHttpResponse { Done = true, Status = 500, Body = Tessary.SerializeBody(new byte[32], vector, new ServerErrorResponse { message = "REFUSED" }) };
        }
    }
}

/// <summary>
/// Stands in for both adapters in TovCenter.Init, so tags written through one are seen through the
/// other. Set keeps the given list itself, not a copy. The user id equals the one of the queue.
/// </summary>
internal sealed class FakePlayer : ICorePlayerPersistedDataAdapter, ISegmentationPersistedDataAdapter
{
    public List<string> Tags { get; private set; } = [];

    public long GetUserId() => 7;

    public string GetUsername() => "Juniper";

    public string GetEmail() => "juniper@example.com";

    public bool ContainsTag(string tag) => Tags.Contains(tag);

    public bool AnyTagEndsWith(string tagEnd) => Tags.Exists(tag => tag.EndsWith(tagEnd));

    public void Set(List<string> tags) => Tags = tags;
}

public sealed class CentreTests : CentreTest
{
    [Fact]
    public void The_centre_shows_from_the_first_screen_opened_to_the_last_one_closed()
    {
        // Read before anything opens, because the last close has to bring back this very value.
        var threshold = Host.Pointer.DragThreshold;
        Assert.False(TovCenter.IsOpen);
        TovCenter.TermsOfService.Open(Language.EN_US, null);
        // Licenses lies on top of the terms here. Its opening and closing may raise no centre
        // event, as the terms are still open.
        TovCenter.Licenses.Open(Language.EN_US);
        TovCenter.Licenses.Close();
        Assert.True(TovCenter.IsOpen);
        Assert.Equal((7, "Juniper"), (TovCenterSettings.UserId, TovCenterSettings.Username));
        TovCenter.TermsOfService.Close();
        Assert.False(TovCenter.IsOpen);
        Assert.Equal([TovCenterEventType.TovCenterOpen, TovCenterEventType.TovCenterClose], Events.Select(args => args.Type));
        Assert.Equal(threshold, Host.Pointer.DragThreshold);
    }

    [Fact]
    public void A_new_scene_finds_the_centre_that_is_there()
    {
        // The second centre has to give way: Instance stays the first one, and the scene holds no
        // other.
        Host.Scenes.Active.Add(new TovCenter());
        Assert.Same(Centre, TovCenter.Instance);
        Assert.Same(Centre, Host.Scenes.FindAll<TovCenter>().Single());
    }

    [Fact]
    public void The_back_key_closes_a_page_but_not_a_question()
    {
        TovCenter.TermsOfService.Open(Language.EN_US, null);
        TovCenter.Licenses.Open(Language.EN_US);
        // The first press closes Licenses. The second meets the terms, which have to stay.
        for (var i = 0; i < 2; i++)
        {
            Host.Keyboard.Press(Key.Escape);
            Host.Frame();
            Host.Keyboard.Release(Key.Escape);
            Host.Frame();
        }
        Assert.False(TovCenter.Licenses.Object.IsActive);
        Assert.True(TovCenter.TermsOfService.Object.IsActive);
    }

    /// <summary>
    /// The second row shows the rule for a search: the element is always "search", and the words
    /// become the value, in lower case with underscores for spaces and "and" for the ampersand. A
    /// toggle keeps its own name and has its state as the value.
    /// </summary>
    [Theory]
    [InlineData("Twitter", TovCenterEventType.Interaction, "twitter", null)]
    [InlineData("Daily Bonus & Coins", TovCenterEventType.Search, "search", "daily_bonus_and_coins")]
    [InlineData("Article_How", TovCenterEventType.ToggleOff, "article_how", "close")]
    public void Events_name_what_was_used(string element, TovCenterEventType type, string name, string? value)
    {
        var args = new TovCenterEventArgs(element, type);
        Assert.Equal(("tov_center", name, value), (args.Screen, args.Element, args.Value));
    }
}
