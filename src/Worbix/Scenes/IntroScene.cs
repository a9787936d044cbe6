using Worbix.Account;
using Worbix.Ads;
using Worbix.Help;
using Worbix.Lobby;

namespace Worbix.Scenes;

/// <summary>The scene before the game, which also follows each logout: the player logs in, and the server's settings arrive.</summary>
public static class IntroScene
{
    public const string Name = "IntroScene";

    public static void Build(Scene scene)
    {
        Backstage.Open(scene);
        scene.Add(new FacebookIntegration());
        scene.Add(new TovCenter { StartsConsentByItself = false });
        scene.Add(new AlertViewManager());
        scene.Add(new AdjustInitializer());
        scene.Add(new Layer().With(new Stage(GameViews.Intro), new ForceUpdate()));
    }
}
