/*
 * Drives the consent flow by ending the tasks of FakeConsent by hand: Started gives the status,
 * Asked the answers of the player. The constructor collects the consent that is passed on in
 * _answers and counts finished flows in _completed. A frame has to run after each result before
 * either of them is checked.
 */
using Worbix.Help;

namespace Worbix.Tests.Help;

public sealed class ConsentTests : CentreTest
{
    /// <summary>
    /// Only the answer under this id may reach _answers.
    /// </summary>
    private const string Attribution = "Jy6PlrM3";
    private readonly List<bool> _answers = [];
    private int _completed;

    public ConsentTests()
    {
        Centre.ConsentEventSub!.SubscribeToAdjustConsentChanged(_answers.Add);
        TovCenter.OnConsentFlowCompleted += () => _completed++;
    }

    [Fact]
    public void Known_answers_are_applied_at_once()
    {
        Centre.StartCmp();
        // Asked is never ended here, so the flow has to finish from the stored answers. The true
        // of "another" must not be passed on.
        Consent.Started.SetResult(new ConsentStatus(ShouldCollect: false, [new("another", true), new(Attribution, false)]));
        Host.Frame();
        Assert.Equal([false], _answers);
        Assert.Equal((1, true), (_completed, Centre.IsConsentFlowCompleted));
        Assert.True(Outside.DataCollection.AnalyticsEnabled && Outside.DataCollection.CrashReportsEnabled);
    }

    [Fact]
    public void A_player_who_has_not_answered_is_waited_for()
    {
        Centre.StartCmp();
        Consent.Started.SetResult(new ConsentStatus(ShouldCollect: true, []));
        Host.Frame();
        Assert.Equal(0, _completed);
        Consent.Asked.SetResult([new(Attribution, true)]);
        Host.Frame();
        Assert.Equal([true], _answers);
        Assert.Equal(1, _completed);
    }

    /// <summary>
    /// Both rows say that consent should be collected. With variantA the flow waits for an answer
    /// that never comes, so the count stays 0, while the empty group finishes without a question.
    /// </summary>
    [Theory]
    [InlineData("variantA", 0)]
    [InlineData("", 1)]
    public void In_a_comparison_only_the_chosen_groups_are_asked(string variant, int completed)
    {
        Consent.Group = variant;
        Centre.ConsentApi.StartUsercentrics(abTesting: true);
        Consent.Started.SetResult(new ConsentStatus(ShouldCollect: true, []));
        Host.Frame();
        Assert.Equal(completed, _completed);
    }

    [Fact]
    public void A_service_that_fails_is_not_tried_again()
    {
        Centre.StartCmp();
        Consent.Started.SetException(new IOException("No connection"));
        Host.Frame();
        // A second start has to leave the state at Failed.
        Centre.StartCmp();
        Assert.Equal((CmpInitializationState.Failed, 0), (Centre.ConsentApi.CmpInitState, _completed));
    }
}
