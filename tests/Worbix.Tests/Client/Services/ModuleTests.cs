/*
 * Exercises client modules for invitation links, questions and payouts. InvitationLinkTests and
 * ModuleRoadTests run them in the game against a real server, so they show that both sides agree.
 * QuestionTests uses a scripted transport instead, to look into the request bodies and to send a
 * bad answer. There, Step must run before a request can be read or answered.
 */
using QuestionRecords = Worbix.Wire.QuestionResponse;

namespace Worbix.Tests.Client;

public sealed class InvitationLinkTests : RealServer
{
    [Fact]
    public void A_player_who_comes_by_a_link_becomes_a_friend_of_its_sender_once()
    {
        var (love, friends, links) = (new ShareTheLoveMethods { Link = new(new Uri("https://play.test/?a=b"), "", "", "") }, new FriendMethods(), new Links());
        StartGame(love, friends);
        // The fake source has to be in place before DynamicLinksWrapper.Init, which connects the
        // game to it.
        Outside.DynamicLinks = links;
        DynamicLinksWrapper.Init();
        StartServer();
        var inviter = RegisterGuest();
        var link = Wait(love.RequestCreateFirebaseShareLink()).Address;
        // The module's base link has the query "?a=b", but the shared link carries just the
        // inviter's reference.
        Assert.Equal($"?invitedby={love.PersistedData.GetOrCreateNew().LinkReference}", link.Query);

        // The same device now belongs to a new player, Anna, who opens the link that the guest
        // made before.
        Wait(Backend.Player.RegisterUser("anna", "secret", null, null));
        var invitedBy = new List<string>();
        love.OnInvitedBy += (reference, _) => invitedBy.Add(reference);
        links.Open(link, LinkMatchStrength.Weak);
        links.Open(link, LinkMatchStrength.Strong);
        Wait(() => invitedBy.Count == 1);
        // The link is opened three times with different match strengths, yet it is reported once
        // and makes one friendship. This last opening comes after the invitation was accepted and
        // must change nothing.
        links.Open(link, LinkMatchStrength.Perfect);
        Assert.Equal(inviter, Assert.Single(Wait(friends.GetFriendshipList()).Friends).UserId);
        Assert.Single(Wait(friends.GetFriendshipList()).Friends);
        Assert.Single(invitedBy);

        // Following somebody who is already a friend succeeds and returns that friend.
        Assert.Equal(inviter, Wait(friends.Follow(inviter)).UserId);
        Assert.Equal("anna", Backend.Player.corePlayerData.GetUsername());
    }

    private sealed class Links : DynamicLinks
    {
        public override event EventHandler<DynamicLink>? Received;

        public void Open(Uri address, LinkMatchStrength strength) => Received?.Invoke(this, new DynamicLink(address, strength));
    }
}

/// <summary>Parts of the client that no screen uses yet, with a real server.</summary>
public sealed class ModuleRoadTests : RealServer
{
    [Fact]
    public void Questions_come_once_and_tell_how_players_have_answered_them()
    {
        var questions = new QuestionMethods();
        Start(questions);
        var first = Ask();
        Assert.Equal(3, first.Count);
        // The same question is answered twice, first with choice 0, the correct one, and then with
        // choice 2, the second wrong one. The server's statistics below must show one of each, so
        // 1 of 2 is 50 percent.
        questions.AnswerQuestion(first[0], 0);
        questions.AnswerQuestion(first[0], 2);
        Wait(questions.ReportUserAnswersToQuestions());
        var others = Ask();
        // Questions that were handed out are on the blacklist, so the second set of three shares
        // none with the first.
        Assert.Empty(first.IntersectBy(others.Select(question => question.id), question => question.id));

        // The blacklist would hide the answered question. Clearing it and setting its size to 0
        // lets the next call bring back the whole category.
        questions.ClearBlacklist();
        questions.SetBlacklistSize(0);
        var all = Wait(questions.GetQuestionsWithDifficulty("en", 1, "text", 100, 0, 100)).Categories![0].Questions!;
        var answered = all.Find(question => question.id == first[0].id)!.Stats!;
        Assert.Equal((1, 1, 50), (answered.CorrectCount, answered.Wrong2Count, answered.PercentCorrect));
        Assert.True(Wait(questions.GetQuestionsWithDifficulty("en", "letters", "text", 100, 0, 100)).Categories!.Count > 1);

        List<QuestionWithDifficulty> Ask() => Assert.Single(Wait(questions.GetQuestionsWithDifficulty("en", 1, "text", 3, 0, 100)).Categories!).Questions!;
    }

    [Fact]
    public void The_players_link_leads_to_a_page_of_the_server()
    {
        var love = new ShareTheLoveMethods();
        Start(love);
        var link = Wait(love.RequestCreateAdjustShareLink()).Link!;
        // The client finds the reference in its link, and the server's own reader must find the
        // same one there.
        Assert.Equal(ShareTheLoveMethods.FindReference(link), Invitation.Read(link)!.Inviter);
        Assert.Equal(200, Wait(Web.Get(link)).Status);
    }

    [Fact]
    public void Nobody_is_told_that_money_is_on_its_way()
    {
        var payments = new PaymentMethods();
        Start(payments);
        var refusal = Assert.Throws<SkylanceRequestException>(() => Wait(payments.RequestStartFullPayout("Juniper", "Vale", "SE", "worbix")));
        Assert.Equal("nothing to pay out", refusal.ServerMessage);
    }

    /// <summary>
    /// The modules' requests need a player, so a guest is registered after the server and the game
    /// have started.
    /// </summary>
    private void Start(SkylanceMethods module)
    {
        StartServer();
        StartGame(module);
        RegisterGuest();
    }
}

public sealed class QuestionTests : GameTest
{
    private readonly ScriptedTransport _server = new();
    private readonly QueueExecutor _executor;
    private readonly QuestionMethods _questions = new();

    public QuestionTests()
    {
        _executor = new QueueExecutor("http://server/", 1, new MemoryPersistence(), _server, ScriptedTransport.Key) { UserId = 1, Session = "session" };
        _questions.Init(new SkylanceMethodsParams(
            _executor, new MemoryPersistence(), new Worbix.Client.Utils(SkylanceConfig.Instance), new TessaryCache(new MemoryPersistence()), new(),
            Backend.Player));
    }

    [Fact]
    public void The_latest_questions_of_a_category_are_not_asked_for_again()
    {
        // The category is asked for by name, but the list is kept under the id from the answer, 7.
        // The ids 1, 2, 1, 3, 4 are remembered as 1, 2, 3, 4, since the repeated 1 doesn't move to
        // the end, and a size of 3 drops the oldest. Category 8 has no list yet.
        _questions.SetBlacklistSize(3);
        _questions.GetQuestionsWithDifficulty("en", "animals", "text", 5, 0, 100);
        Answer(new QuestionsWithDifficultyResponse
        {
            Categories = [new QuestionRecords { categoryId = 7, Questions = [.. new[] { 1, 2, 1, 3, 4 }.Select(id => new QuestionWithDifficulty { RevisionId = id })] }],
        });

        _questions.GetQuestionsWithDifficulty("en", [7, 8], "text", [1, 1], 0, 100);
        Step();
        Assert.Equal(["2,3,4", ""], _server.LastBody["questionSpecs"]!.Select(wanted => string.Join(',', wanted["questionBlackList"]!)));
    }

    [Fact]
    public void Answers_are_reported_until_the_server_has_them()
    {
        _questions.AnswerQuestion(new QuestionWithDifficulty { RevisionId = 5 }, 2);
        _questions.ReportUserAnswersToQuestions();
        // This reply isn't a success, so the answer stays with the client and goes out again with
        // the next report.
        Answer("no");

        _questions.ReportUserAnswersToQuestions();
        Step();
        // Question 6 is answered while the report on 5 is on its way. The OK may remove just what
        // that report contained; otherwise 6 would be lost and missing from the next one.
        _questions.AnswerQuestion(new QuestionWithDifficulty { RevisionId = 6 }, 0);
        Assert.Equal("5 False False True False", Reported());
        Answer(new Response { status = "OK" });

        _questions.ReportUserAnswersToQuestions();
        Step();
        Assert.Equal("6 True False False False", Reported());
    }

    /// <summary>
    /// Joins the property values of each answer in their JSON order: the revision id, then one flag
    /// for each of four choices. Choice 2 sets the third flag.
    /// </summary>
    private string Reported() => string.Join(';', _server.LastBody["questionData"]!.Select(answer => string.Join(' ', answer.Children().Select(value => $"{value.First}"))));

    private void Answer(object answer)
    {
        Step();
        _server.Answer(answer);
        Step();
    }

    /// <summary>
    /// Runs three frames with an executor update after each, since one update need not be enough to
    /// send a request or deliver its answer.
    /// </summary>
    private void Step()
    {
        for (var i = 0; i < 3; i++)
        {
            Host.Frame(0.05f);
            _executor.Update();
        }
    }
}
