using Worbix.Account;

namespace Worbix.Scenes;

/// <summary>What the player saw while the game was loading, until its first screen stands behind it.</summary>
internal sealed class Curtain : BehaviourBase
{
    public Curtain()
    {
        this.Fill().With(BootManager.Splash());
        Object.Add(new Group { BlocksPointer = false });
    }

    /// <summary>The welcome has yet to cover the home screen.</summary>
    protected override void OnStarted() =>
        Object.FadeTo(0, Motion.Screen).After(ViewNavigationManager.FirstTimeUser ? Motion.Screen : 0).Then(Object.Destroy);
}
