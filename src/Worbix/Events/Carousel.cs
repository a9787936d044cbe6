namespace Worbix.Events;

/// <summary>The running events, side by side.</summary>
public sealed class Carousel : BehaviourBase
{
    public Carousel() => this.Sized(height: 0);
}
