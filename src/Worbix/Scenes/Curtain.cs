using Worbix.Account;

namespace Worbix.Scenes;

/// <summary>Keeps the loading screen in view until the game's first screen is ready behind it.</summary>
internal sealed class Curtain : BehaviourBase
{
    public Curtain()
    {
        this.Fill().With(BootManager.Splash());
        Object.Add(new Group { BlocksPointer = false });
    }

    /// <summary>For new players the loading screen stays longer, because the introduction first has to cover the home screen.</summary>
    protected override void OnStarted() =>
        Object.FadeTo(0, Motion.Screen).After(ViewNavigationManager.FirstTimeUser ? Motion.Screen : 0).Then(Object.Destroy);
}
