namespace Worbix;

/// <summary>A card over the whole window in place of a publisher's service, such as an advertisement. It takes all keys, so that none reaches the game below.</summary>
public abstract class HouseCard : BehaviourBase, IKeyReceiver
{
    public required Action Closed { get; init; }

    protected virtual bool MayClose => true;

    protected override void OnStarted() => Object.FadeIn(Motion.Screen).With(Motion.Out);

    protected override void OnUpdate() => Host.Current.Keyboard.Focus = this;

    public bool KeyPressed(Key key, KeyModifiers modifiers)
    {
        if (key == Key.Escape && MayClose)
        {
            Close();
        }
        else if (key is Key.Enter or Key.Space)
        {
            // At its end, a card can become one large button that closes it.
            Get<Button>()?.Click();
        }
        return true;
    }

    protected virtual void OnClosing()
    {
    }

    protected void Close()
    {
        OnClosing();
        Host.Current.Keyboard.Focus = null;
        Object.Destroy();
        Closed();
    }
}
