namespace Worbix.Scenes;

/// <summary>Changes the number in this object's label step by step, up or down.</summary>
public sealed class AnimateLabel : BehaviourBase
{
    /// <summary>Does nothing while the text can't be seen.</summary>
    public void Animate(long endAmount, int startAmount, float duration, float delay)
    {
        if (Get<Label>() is { IsActiveAndEnabled: true } label)
        {
            Host.Current.Tweens.Kill(label);
            label.Count(startAmount, endAmount, duration).After(delay);
        }
    }
}
