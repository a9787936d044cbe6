/*
 * Tests how scene objects become active and inactive through their activators, and how a
 * UIAnimator brings in its elements. The tests start a change with CustomActivate, move the clock
 * on with Host, and then read the object's state and the callbacks written to the log that they
 * share.
 */
namespace Worbix.Tests.Ui;

public sealed class ActivationTests : GameTest
{
    private readonly Layer _layer;
    private readonly List<string> _log = [];

    public ActivationTests() => _layer = Host.Scenes.Active.Add(new Layer());

    public static TheoryData<CustomActivator?> Activators => [(CustomActivator?)null, new FadeInActivator(), new ScaleInActivator(), new DropInActivator(), new AlertActivator(), new AnimationActivator()];

    /// <summary>The navigation waits until an animation reports its end. Without this report, no other screen could open.</summary>
    [Theory]
    [MemberData(nameof(Activators))]
    public void Every_way_to_come_and_go_tells_its_end_once(CustomActivator? activator)
    {
        var view = new Area().Hidden();
        _layer.With(view);
        if (activator is not null)
        {
            // With null the object gets no activator, and both callbacks must still come, once
            // each.
            view.Object.Add(activator);
        }
        view.Object.CustomActivate(true, null, () => _log.Add("shown"));
        Host.Advance(1);
        Assert.True(view.Object.IsActive);
        view.Object.CustomActivate(false, null, () => _log.Add("hidden"));
        Host.Advance(1);

        Assert.Equal(["shown", "hidden"], _log);
        Assert.False(view.Object.IsActive);
    }

    [Fact]
    public void What_comes_back_while_it_leaves_stays()
    {
        var view = new Area();
        _layer.With(view);
        view.Object.Add(new FadeInActivator());
        view.Object.CustomActivate(false, null, () => _log.Add("hidden"));
        Host.Advance(0.1f);
        view.Object.CustomActivate(true, null, () => _log.Add("shown"));
        Host.Advance(1);

        // The return begins 0.1 seconds into the leaving, so the callback of the interrupted
        // leaving must not run, not even late. Otherwise "hidden" would stand in the list too.
        Assert.Equal(["shown"], _log);
        Assert.Equal((true, 1), (view.Object.IsActive, view.Get<Group>()!.Alpha));
    }

    [Theory]
    [InlineData(true, 0.1f)]
    [InlineData(false, 0.6f)]
    public void Elements_come_in_one_after_another(bool overlap, float interval)
    {
        var elements = Enumerable.Range(0, 3).Select(_ => new UIAnimatorElement { m_moveFromDistance = new(0, 100), m_duration = 0.5f }).ToArray();
        _layer.With(elements).With(new UIAnimator { m_elements = elements, m_overlapAnimations = overlap });

        for (var i = 0; i < 3; i++)
        {
            // Both resting values are passed over, the start at -100 and the end at 0, so the loop
            // ends on the first frame in which the element is on its way.
            while (elements[i].Box.Anchored.Y is -100 or 0)
            {
                Host.Frame();
            }
            // With overlap the elements set off at about 0.4, 0.5 and 0.6 seconds. Without it each
            // waits for the 0.5 seconds of the one before and 0.1 more, which gives 0.4, 1.0 and
            // 1.6.
            Assert.InRange(Host.Clock.Now, 0.4 + i * interval, 0.45 + i * interval);
        }
        Host.Advance(1);
        Assert.All(elements, static element => Assert.Equal(0, element.Box.Anchored.Y));
    }
}
