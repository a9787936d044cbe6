/*
 * Tests Completable, which passes values to its observers and keeps the latest for those who
 * subscribe later, and SignalBroker, which does the same for signals. The tests record deliveries
 * in a list or a counter and compare the result, including its order.
 */
namespace Worbix.Tests.Client;

public sealed class CompletableTests
{
    [Fact]
    public void A_late_subscriber_gets_the_held_value_until_it_is_cleared()
    {
        var holder = new Completable<int>();
        var seen = new List<string>();
        holder.OnNext(1);
        holder.OnNext(2);

        holder.Subscribe(value => seen.Add($"a{value}"));
        // Clear drops the held 2 but keeps the subscription: "b" gets nothing on subscribing, and
        // "a" still receives 3.
        holder.Clear();
        holder.Subscribe(value => seen.Add($"b{value}"));
        holder.OnCompleted();
        holder.OnNext(3);

        Assert.Equal(["a2", "a3", "b3"], seen);
    }

    [Fact]
    public void Unsubscribing_during_delivery_disturbs_nobody_and_a_throwing_observer_ends_the_delivery()
    {
        var holder = new Completable<int>();
        var seen = new List<string>();
        var subscriptions = new CompositeDisposable();
        // The first observer ends its own subscription and that of "a" while 1 is being delivered.
        // The delivery under way still reaches "a", but 2 reaches only "b".
        holder.Subscribe(_ => subscriptions.Dispose()).AddTo(subscriptions);
        holder.Subscribe(value => seen.Add($"a{value}")).AddTo(subscriptions);
        holder.Subscribe(value => seen.Add($"b{value}"));

        holder.OnNext(1);
        holder.OnNext(2);
        Assert.Equal(["a1", "b1", "b2"], seen);

        holder.Clear();
        holder.Subscribe(_ => throw new InvalidOperationException("oops"));
        holder.Subscribe(value => seen.Add($"c{value}"));
        // The value is stored before it is delivered, so GetValue gives 3 although the exception
        // kept it from "c".
        Assert.Throws<InvalidOperationException>(() => holder.OnNext(3));
        Assert.Equal(3, holder.GetValue());
        Assert.DoesNotContain("c3", seen);
    }

    [Fact]
    public void Clearing_the_signal_hub_forgets_signals_but_not_listeners()
    {
        var hub = new SignalBroker();
        var logins = 0;
        hub.Publish(new Signals.OnUserLogIn());
        hub.Listen<Signals.OnUserLogIn>(_ => logins++);
        Assert.Equal(1, logins);

        hub.Clear();
        hub.Listen<Signals.OnUserLogIn>(_ => logins++);
        Assert.Equal(1, logins);

        hub.Publish(new Signals.OnUserLogIn());
        // Both listeners outlived Clear, so one signal raises the count from 1 to 3.
        Assert.Equal(3, logins);
    }
}
