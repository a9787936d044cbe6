/*
 * Tests invitations by link against a running server, and the question module against a scripted
 * one. For the invitations, a nested class takes the place of the platform's link service and
 * delivers links on demand. The question module puts its requests into a queue that stands still
 * until Step runs it, and the tests read the last request's body to see what was sent.
 */
using SkylanceApi;
using Worbix.Engine;
using Worbix.Foundation;
using Worbix.GameServer;
using Worbix.Platform;
using Worbix.Services;
using Worbix.Tests.GameServer;
using Worbix.Wire;
using QuestionRecords = Worbix.Wire.QuestionResponse;

namespace Worbix.Tests.Backend;

public sealed class InvitationLinkTests : RealServer
{
    [Fact]
    public void Whoever_comes_by_a_link_becomes_a_friend_of_its_sender_once()
    {
        var (love, friends, links) = (new ShareTheLoveMethods { Link = new(new Uri("https://play.test/?a=b"), "", "", "") }, new FriendMethods(), new Links());
        StartGame(love, friends);
        // Must be in place before Init, so that the wrapper finds this source of links.
        Outside.DynamicLinks = links;
        DynamicLinksWrapper.Init();
        StartServer();
        var inviter = RegisterGuest();
        var link = Wait(love.RequestCreateFirebaseShareLink()).Address;
        // The base address has the query "a=b", which the invitation replaces instead of
        // extending.
        Assert.Equal($"?invitedby={love.PersistedData.GetOrCreateNew().LinkReference}", link.Query);

        // From here on the current player is anna, the invited one; the inviter is the guest
        // registered before.
        Wait(UserMethodsExtended.Instance.RegisterUser("anna", "secret", null, null));
        var invitedBy = new List<string>();
        love.OnInvitedBy += (reference, _) => invitedBy.Add(reference);
        links.Open(link, LinkMatchStrength.Weak);
        links.Open(link, LinkMatchStrength.Strong);
        Wait(() => invitedBy.Count == 1);
        links.Open(link, LinkMatchStrength.Perfect);
        Assert.Equal(inviter, Assert.Single(Wait(friends.GetFriendshipList()).Friends).UserId);
        // Asks the server again, after the third opening, to see that it hasn't added a second
        // friendship.
        Assert.Single(Wait(friends.GetFriendshipList()).Friends);
        Assert.Single(invitedBy);

        // Following someone who is already a friend still answers with that player.
        Assert.Equal(inviter, Wait(friends.Follow(inviter)).UserId);
        Assert.Equal("anna", UserMethodsExtended.Instance.corePlayerData.GetUsername());
    }

    private sealed class Links : IDynamicLinks
    {
        public event EventHandler<DynamicLink>? Received;

        public void Open(Uri address, LinkMatchStrength strength) => Received?.Invoke(this, new DynamicLink(address, strength));

        /// <summary>
        /// Gives the address back unshortened, so the test can read its query.
        /// </summary>
        public Task<ShortLink> Shorten(DynamicLinkComponents components) => Task.FromResult(new ShortLink(components.Address, []));
    }
}

public sealed class QuestionTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly ScriptedTransport _server = new();
    private readonly QueueExecutor _executor;
    private readonly QuestionMethods _questions = new();

    public QuestionTests()
    {
        _executor = new QueueExecutor("http://server/", 1, new MemoryPersistence(), _server, ScriptedTransport.Key) { UserId = 1, Session = "session" };
        _questions.Init(new SkylanceMethodsParams(
            _executor, new MemoryPersistence(), new SkylanceApi.Utils(SkylanceConfig.Instance), new TessaryCache(new MemoryPersistence()), new(),
            UserMethodsExtended.Instance));
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_latest_questions_of_a_category_are_not_asked_for_again()
    {
        _questions.SetBlacklistSize(3);
        _questions.GetQuestionsWithDifficulty("en", "animals", "text", 5, 0, 100);
        Answer(new QuestionsWithDifficultyResponse
        {
            Categories = [new QuestionRecords { categoryId = 7, Questions = [.. new[] { 1, 2, 1, 3, 4 }.Select(id => new QuestionWithDifficulty { RevisionId = id })] }],
        });

        // The first request named the category "animals", but its questions are remembered under
        // the id 7 from the answer. Category 8 has no history and sends an empty list.
        _questions.GetQuestionsWithDifficulty("en", [7, 8], "text", [1, 1], 0, 100);
        Step();
        // Of the ids 1, 2, 1, 3, 4 the last three different ones remain. The repeated 1 doesn't
        // count as newer, or the list would be 1, 3, 4.
        Assert.Equal(["2,3,4", ""], _server.LastBody["questionSpecs"]!.Select(wanted => string.Join(',', wanted["questionBlackList"]!)));
    }

    [Fact]
    public void Answers_are_reported_until_the_server_has_them()
    {
        _questions.AnswerQuestion(new QuestionWithDifficulty { RevisionId = 5 }, 2);
        _questions.ReportUserAnswersToQuestions();
        // This isn't a valid confirmation, so the answer stays stored and is part of the next
        // report.
        Answer("no");

        _questions.ReportUserAnswersToQuestions();
        Step();
        // Given while the second report is under way. The confirmation must remove answer 5 and
        // keep this one for the next report.
        _questions.AnswerQuestion(new QuestionWithDifficulty { RevisionId = 6 }, 0);
        // The question's id is followed by one flag for each choice; the chosen index 2 is the
        // third flag.
        Assert.Equal("5 False False True False", Reported());
        Answer(new Response { status = "OK" });

        _questions.ReportUserAnswersToQuestions();
        Step();
        Assert.Equal("6 True False False False", Reported());
    }

    private string Reported() => string.Join(';', _server.LastBody["questionData"]!.Select(answer => string.Join(' ', answer.Children().Select(value => $"{value.First}"))));

    private void Answer(object answer)
    {
        // The request must have left the queue before it can be answered, and the second step lets
        // the module process the answer.
        Step();
        _server.Answer(answer);
        Step();
    }

    private void Step()
    {
        // Several short rounds, because a request or an answer may need more than one update to
        // get through.
        for (var i = 0; i < 3; i++)
        {
            _host.Frame(0.05f);
            _executor.Update();
        }
    }
}
